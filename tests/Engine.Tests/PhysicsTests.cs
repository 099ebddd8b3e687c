/*
 * Tests ray casts, sphere casts, overlaps and triggers against small scenes with distances that
 * can be worked out by hand. Colliders are made by At, which puts them on the Monster layer, and
 * the queries pass m_monster to find them. Queries answer at once from the current poses, whereas
 * Entered and Left are told in the course of Step.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class PhysicsTests : TestHost
{
    readonly int m_monster = Layers.Mask("Monster");

    [Fact]
    public void RaysFindTheNearestAndAllFromBehind()
    {
        Collider box = At<BoxCollider>("box", new(0, 0, 10), c => c.Size = new(2, 2, 2));
        box.Node.LocalAngles = new(0, 45, 0);
        Collider ball = At<CapsuleCollider>("ball", new(0, 0, 20), c => (c.Radius, c.Height) = (1, 2));
        Collider capsule = At<CapsuleCollider>("capsule", new(0, 0.5f, 30), c => c.Height = 3);
        // The direction has length 2, but the distances below are expected in world units and not
        // in multiples of it.
        Ray ray = new(default, new(0, 0, 2));
        Assert.True(Physics.Cast(ray, 100, m_monster, out Hit hit));
        Assert.Equal(box, hit.Collider);
        // Turned by 45 degrees, the box shows an edge to the ray. Half its diagonal is the root of
        // 2, so the hit lies at about 8.59, and a reach of 8 falls short of it.
        Assert.Equal(10 - MathF.Sqrt(2), hit.Distance, 1e-3f);
        // CastAll lists the farthest first, the opposite of what CastSphere does with its array.
        Assert.Equal([capsule, ball, box], Physics.CastAll(ray, 100, m_monster).Select(h => h.Collider));
        Assert.Equal([29.5f, 19f], Physics.CastAll(ray, 100, m_monster).Take(2).Select(h => MathF.Round(h.Distance, 3)));
        Assert.False(Physics.Cast(ray, 8, m_monster, out _));
        Assert.False(Physics.Cast(ray, 100, Layers.Mask("player"), out _));

        box.Node.LocalPosition = new(50, 0, 10); // a moved collider counts at once, before the next frame
        Assert.True(Physics.Cast(ray, 100, m_monster, out hit));
        Assert.Equal(ball, hit.Collider);
        ball.Node.Active = false;
        Assert.True(Physics.Cast(ray, 100, m_monster, out hit));
        Assert.Equal(capsule, hit.Collider);
    }

    [Fact]
    public void ABallFillsTheCallersRoomWithTheNearest()
    {
        // The boxes are made from far to near, so that the order of creation can't pass for the
        // order by distance. Their sides begin at x = 0.3, which a radius of 0.5 reaches and one
        // of 0.25 doesn't.
        for (int i = 5; i > 0; i--)
            At<BoxCollider>($"{i}", new(1.3f, 0, i * 3), c => c.Size = new(2, 2, 1));
        Hit[] hits = new Hit[3];
        Assert.Equal(3, Physics.CastSphere(new(default, Vector3.UnitZ), 0.5f, 50, m_monster, hits));
        Assert.Equal("123", hits[0].Collider.Node.Name + hits[1].Collider.Node.Name + hits[2].Collider.Node.Name);
        // The front face is at 2.5. The ball meets its edge 0.3 off the middle, and so 0.4 ahead
        // of its own centre: at about 2.1.
        Assert.InRange(hits[0].Distance, 2, 2.2f);
        Assert.Equal(0, Physics.CastSphere(new(default, Vector3.UnitZ), 0.25f, 50, m_monster, hits));
    }

    [Fact]
    public void ASphereMeetsWhatItTouches()
    {
        Collider ball = At<CapsuleCollider>("ball", new(3, 0, 3), c => (c.Radius, c.Height) = (0.5f, 1));
        At<BoxCollider>("box", new(-3, 0, 0), c => c.Size = new(1, 1, 1));
        // The ball's centre is 3 away, within 2.6 plus its radius of 0.5. The box begins 5.5 away.
        Assert.Equal([ball], Physics.InSphere(new(3, 0, 0), 2.6f, m_monster));
    }

    [Fact]
    public void MeshesAreMetOnTheirFrontFaces()
    {
        Vector3[] corners = [new(-50, 0, -50), new(-50, 0, 50), new(50, 5, 50), new(50, 5, -50)];
        MeshCollider ground = At<MeshCollider>("ground", new(0, 1, 0), c => c.Mesh = new() { Vertices = corners, Triangles = [0, 1, 2, 0, 2, 3] });
        Assert.True(Physics.Cast(new(new(10, 100, 7), -Vector3.UnitY), 200, m_monster, out Hit hit));
        // The ground climbs from 0 to 5 over 100 m, so it is 3 high at x = 10, and the node adds
        // 1. The ray from below meets the back of the triangles and passes through.
        Assert.Equal((ground, 4f), (hit.Collider, MathF.Round(hit.Point.Y, 3)));
        Assert.False(Physics.Cast(new(new(10, -100, 7), Vector3.UnitY), 200, m_monster, out _));
        // At x = 0 the surface is 3.5 high: half a metre from the first centre, but 1.5 from the
        // second.
        Assert.Single(Physics.InSphere(new(0, 3, 0), 0.6f, m_monster));
        Assert.Empty(Physics.InSphere(new(0, 5, 0), 0.6f, m_monster));
    }

    /// <summary>
    /// The places are a corner inside the grid, two points on edges between squares, and the grid's
    /// outermost corner. A ray must not slip through between neighbouring triangles.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 3)]
    [InlineData(-5, 2.5f)]
    [InlineData(10, -10)]
    public void GroundIsFoundWhereItsTrianglesMeetToo(float x, float z)
    {
        // Squares of 5 m, as terrain meshes have them.
        Vector3[] corners = [.. Enumerable.Range(0, 25).Select(i => new Vector3((i % 5 - 2) * 5, 0, (i / 5 - 2) * 5))];
        // Maps 16 squares to their first corners in rows of five, leaving out the last corner of a
        // row. Square 5 begins at corner 6 and gives the triangles 6, 11, 12 and 6, 12, 7.
        int[] faces = [.. Enumerable.Range(0, 16).Select(i => i % 4 + i / 4 * 5).SelectMany(i => (int[])[i, i + 5, i + 6, i, i + 6, i + 1])];
        At<MeshCollider>("ground", default, c => c.Mesh = new() { Vertices = corners, Triangles = faces });
        Assert.True(Physics.Cast(new(new(x, 1, z), -Vector3.UnitY), 10, m_monster, out Hit hit));
        Assert.Equal(1, hit.Distance, 1e-4f);
    }

    [Fact]
    public void TriggersTellWhoComesAndLeaves()
    {
        List<string> told = [];
        CapsuleCollider trigger = At<CapsuleCollider>("talk", default, c => (c.Radius, c.Height, c.IsTrigger) = (2, 4, true));
        trigger.Entered.Add(other => told.Add($"+{other.Node.Name}"));
        trigger.Left.Add(other => told.Add($"-{other.Node.Name}"));
        Collider player = At<CapsuleCollider>("player", new(10, 0, 0));
        foreach (float x in (float[])[10, 2, 1, 5])
        {
            player.Node.LocalPosition = new(x, 0, 0);
            Step();
        }
        // The player touches the trigger at x = 2 and still does at 1, which must not be told
        // again. It is out at 5.
        Assert.Equal(["+player", "-player"], told);
        player.Node.LocalPosition = default;
        Step();
        // Being destroyed inside the trigger counts as leaving, so that entries and exits stay in
        // pairs.
        player.Node.Destroy();
        Step();
        Step();
        Assert.Equal(["+player", "-player", "+player", "-player"], told);
        // The ray runs right through the trigger, which shows that casts pass over triggers.
        Assert.False(Physics.Cast(new(new(0, 0, -9), Vector3.UnitZ), 100, m_monster, out _));
    }

    static T At<T>(string name, Vector3 place, Action<T>? set = null) where T : Collider, new()
    {
        T collider = new Node(name) { LocalPosition = place, Layer = Layers.Index("Monster") }.Add<T>();
        set?.Invoke(collider);
        return collider;
    }
}
