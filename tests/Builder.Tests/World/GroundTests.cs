/*
 * Tests the ground of a place: its mesh at several levels of detail, the painted edge of a path
 * and the picture on the map. Each test writes a small place to a temporary file, reads it and
 * deletes it at once, since the parsed lines are all that is needed afterwards.
 */
using System.Numerics;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

public sealed class GroundTests
{
    [Fact]
    public void Pieces_get_simpler_with_distance_and_meet_without_gaps()
    {
        const int SIZE = 64, PIECE = SIZE / 2;
        string file = Path.GetTempFileName();
        File.WriteAllText(file,
            "place hills size=64\n  swell high=1 scale=.07 seed=3\n  hills from=10 to=40 high=6 rough=10 seed=8\n  path line=-30,-34,-3,-4,20,30 wide=3\n");
        var cloth = new GroundMesh(new Terrain(ContentLine.Read(file)[0]), PIECE);
        File.Delete(file);
        // Walks the four quarters of the place, whose corners are at -32 or 0 in both directions:
        // i = 1 gives (0, -32) and i = 2 gives (-32, 0).
        for (int i = 0; i < 4; i++)
        {
            var versions = cloth.Piece(i % 2 * PIECE - PIECE, i / 2 * PIECE - PIECE);
            Assert.True(versions[^1].Vertices.Count < versions[0].Vertices.Count * .8);
            // Neighbouring pieces may be drawn at different levels of detail. They meet without
            // gaps only if the vertices on the border, heights included, are identical in all
            // versions.
            Assert.All(versions[1..], version => Assert.Equal(Edge(versions[0]), Edge(version)));
        }

        // A set ignores how many triangles share a vertex, which differs between versions.
        static HashSet<Vector3> Edge(MeshBuilder mesh) => [.. mesh.Vertices.Select(v => v.Position).Where(p => p.X % PIECE == 0 || p.Z % PIECE == 0)];
    }

    [Fact]
    public void The_edge_of_a_path_is_a_smooth_line()
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, "place hills size=64\n  path line=-30,-18,0,0,30,18 wide=2\n");
        var terrain = new Terrain(ContentLine.Read(file)[0]);
        File.Delete(file);
        // The second vector is at right angles to the path, as -18 * 30 + 30 * 18 = 0.
        var (along, aside) = (Vector2.Normalize(new(30, 18)), Vector2.Normalize(new(-18, 30)));
        // Goes along the path from -6 m to 5.9 m in steps of 10 cm and at each step looks
        // sideways, centimetre by centimetre, for the first point that no longer counts as path.
        // First throws if there is none within 3 m.
        float[] edges = [.. Enumerable.Range(-60, 120)
            .Select(i => Enumerable.Range(0, 300).First(d => Drawn(along * i * .1f + aside * d * .01f) < .47f) * .01f)];
        Assert.True(edges.Max() - edges.Min() < .1f);

        // Interpolates between corners that are a metre apart, as the ground is rendered.
        float Drawn(Vector2 p)
        {
            // For the point (1.25, 2.5) the corners are (1, 2) to (2, 3), mixed by .25 and .5.
            // Crisp is applied to the mixture; applied to the corners it would give another edge.
            var (x, z) = (MathF.Floor(p.X), MathF.Floor(p.Y));
            return Terrain.Crisp(Vector3.Lerp(Vector3.Lerp(terrain.Paint(x, z), terrain.Paint(x + 1, z), p.X - x),
                Vector3.Lerp(terrain.Paint(x, z + 1), terrain.Paint(x + 1, z + 1), p.X - x), p.Y - z)).X;
        }
    }

    /// <summary>
    /// The walls stand 8 m from the middle, so a start at 0 is under the roof and one at 20 is
    /// outside.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(20, false)]
    public void The_map_of_a_cellar_shows_the_floor_and_that_of_a_town_its_roofs(int start, bool floor)
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, $"place hall size=64\n  put hall 0 0\n  zone 1 Field\n    start {start} 0\n");
        var text = PlaceReader.Read(file);
        File.Delete(file);
        MeshBuilder mesh = new();
        mesh.Box(new(0, 6, 0), new(8, .2f, 8), low: Vector3.UnitX);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Box(new(side * 8, 3, 0), new(.3f, 3, 8));
            mesh.Box(new(0, 3, side * 8), new(8, 3, .3f));
        }
        // Cuts out the first three of the four bytes of the middle pixel. With a size of 4 the
        // index is 5 * 4 / 2 = 10, which is row 2 and column 2, at byte 40.
        byte[] Middle(Prop prop) => MapPicture.Paint(new Place(text, (_, _) => prop), text)[((MapPicture.Size + 1) * MapPicture.Size / 2 * 4)..][..3];
        // Without a prop the middle shows bare ground. The same colour with the hall in place
        // means that its roof was left out.
        Assert.Equal(floor, Middle(new("hall", mesh, mesh, mesh)).SequenceEqual(Middle(Prop.None)));
    }
}
