/*
 * Builds a tree and the round seat that encloses it. Trunk and Branch add the wood, and Branch
 * also records where leaves and lanterns go; Build then smooths and shades the wood, grows the
 * foliage from the recorded balls and hangs lanterns at the recorded tips. This order matters,
 * because the smoothing and shading start at vertex 0: they expect an empty mesh at the start and
 * must run before anything but wood is added. One random sequence serves all steps, so a changed
 * draw alters what follows.
 */
namespace Ardo.Builder.World;

/// <summary>A landmark of the town: a large old tree full of lanterns, in a ring of stones.</summary>
public sealed class GreatTree
{
    const float RingRadius = 4.3f;
    const int RingStones = 26;

    static readonly Vector3 Bark = Hex(0x8C5E56);
    static readonly Vector3 BrightBark = Hex(0xC79070);

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom = new(77);
    /// <summary>
    /// Centre and radius of each ball of leaves, filled by Branch and Build and read when the
    /// foliage grows.
    /// </summary>
    readonly List<(Vector3, float)> balls = [];
    /// <summary>
    /// Points from which lanterns hang. Branch adds three at a time, and Lanterns relies on that
    /// grouping for its sizes.
    /// </summary>
    readonly List<Vector3> tips = [];

    GreatTree(MeshBuilder mesh) => this.mesh = mesh;

    public static void Build(MeshBuilder mesh)
    {
        var tree = new GreatTree(mesh);
        tree.Trunk();
        for (int i = 0; i < 9; i++)
            tree.Branch(i);
        // Two more balls fill the middle of the crown, which the branches leave open.
        tree.balls.Add((new(0, 12.3f, 0), 3));
        tree.balls.Add((new(.4f, 9.6f, .3f), 2.9f));
        mesh.Smooth(0, 60);
        // The wood darkens from full brightness at height 5 to .55 at 8.5, where the leaves
        // surround it.
        mesh.Each(0, (ref Vertex v) => v.Shade = Lerp(1, .55f, SmoothStep(5, 8.5f, v.Position.Y)));
        Foliage.Grow(mesh, tree.seededRandom, tree.balls, LeafColors.Blossom, .62f, 27, .05f, .80f);
        tree.Lanterns();
        tree.Seat();
        tree.Garden();
    }

    /// <summary>Adds the trunk, which consists of three twisted strands, and the roots.</summary>
    void Trunk()
    {
        float[] steps = [.. Enumerable.Range(0, 11).Select(i => i / 10f)];
        for (int k = 0; k < 3; k++)
        {
            Vector3 At(float t)
            {
                float a = k * MathF.Tau / 3 + t * 2.6f;
                // The strands draw together from .95 to .42 by mid-height, then spread to 1.92 at
                // the top, where the branches take over.
                float radius = Lerp(.95f, .42f, SmoothStep(0, .5f, t)) + SmoothStep(.55f, 1, t) * 1.5f;
                return new(MathF.Cos(a) * radius, -.6f + t * 7.8f, MathF.Sin(a) * radius);
            }
            mesh.Tube([.. steps.Select(At)], [.. steps.Select(t => Lerp(.95f, .36f, MathF.Pow(t, .7f)))], 8,
                [.. steps.Select(t => Mix(Bark * .9f, BrightBark, t * .8f))], false);
        }
        for (int i = 0; i < 9; i++)
        {
            // Roots are 40 degrees apart and stray by up to 11, so neighbours keep at least 18
            // degrees between them. Their greatest length, 3.4, stays inside the stone ring.
            var d = Direction(i * 40 + seededRandom.Range(-11, 11), 0);
            float length = seededRandom.Range(2.4f, 3.4f);
            mesh.Tube(
                [
                    d * .7f + new Vector3(0, 1.5f, 0), d * 1.45f + new Vector3(0, .62f, 0), d * length * .8f + new Vector3(0, .28f, 0),
                    d * length - new Vector3(0, .15f, 0),
                ],
                [.42f, .34f, .2f, .08f], 6, [Bark, Bark * .95f, Bark * .9f, Bark * .85f]);
        }
    }

    /// <summary>Adds a branch with a ball of leaves and three lanterns.</summary>
    void Branch(int i)
    {
        // Even branches are low and long, odd ones high and short, which fills the crown at two
        // levels.
        bool low = i % 2 == 0;
        float reach = low ? 4.9f : 3.5f;
        float y = (low ? 8.2f : 10.2f) + seededRandom.Range(-.5f, .65f);
        var d = Direction(i * 40 + 17, 0);
        var end = d * reach + new Vector3(0, y, 0);
        balls.Add((end, low ? seededRandom.Range(2.1f, 2.5f) : seededRandom.Range(2.3f, 2.7f)));
        mesh.Tube(
            [d * .5f + new Vector3(0, 5.2f, 0), d * reach * .45f + new Vector3(0, y * .83f, 0), d * reach * .8f + new Vector3(0, y * .95f, 0), end],
            [.36f, .26f, .18f, .08f], 6, [BrightBark, BrightBark, BrightBark, BrightBark]);
        tips.Add(d * reach + new Vector3(0, y - 1.9f, 0));
        // (d.Z, -d.X) is at right angles to the branch, so this lantern hangs to one side of it
        // and the next one to the other.
        tips.Add(d * reach * 1.22f + new Vector3(d.Z, y - 1.3f, -d.X));
        tips.Add(d * reach * .72f + new Vector3(-d.Z * .9f, y - 1.9f, d.X * .9f));
    }

    void Lanterns()
    {
        for (int i = 0; i < tips.Count; i++)
        {
            var end = tips[i] - new Vector3(0, seededRandom.Range(.5f, 1.9f), 0);
            int part = mesh.VertexCount;
            // The cord starts .8 above the tip. For the first tip of a branch that is 1.1 below
            // the centre of a ball with a radius of at least 2.1, so its upper end is hidden in
            // leaves.
            mesh.Rod(tips[i] + new Vector3(0, .8f, 0), end, .014f, 3, WoodDark, false);
            mesh.Smooth(part, 180);
            // The three lanterns of a branch get the scales 1.15, 1.40 and 1.65.
            Trim.Lantern(mesh, end - new Vector3(0, .28f, 0), 1.15f + .25f * (i % 3));
        }
    }

    static Vector3 Round(float a, float radius, float y) => new(MathF.Cos(a) * radius, y, MathF.Sin(a) * radius);

    /// <summary>Adds the ring of stones on which characters can sit, with diamonds on its outside.</summary>
    void Seat()
    {
        int part = mesh.VertexCount;
        Vector3[] Core(float y, float wider) => Ring(new(0, y, 0), RingRadius + wider, RingRadius + wider, RingStones);
        // A dark core lies just behind the faces of the stones, so that the joints between them
        // look dark instead of open.
        mesh.Loft([Core(-.3f, .36f), Core(.49f, .31f), Core(.49f, -.22f)], [StoneDark * .8f, StoneDark * .9f, StoneDark * .9f], false, false);
        for (int i = 0; i < RingStones; i++)
        {
            float a = i * MathF.Tau / RingStones + .012f;
            float b = (i + 1) * MathF.Tau / RingStones - .012f;
            var color = Mix(Stone, Plaster, seededRandom.Next() * .35f) * seededRandom.Range(.95f, 1.08f);
            // The tops vary a little but stay at .505 or higher, above the core at .49.
            float top = .52f + seededRandom.Range(-.015f, .015f);
            void Side(float r0, float y0, float r1, float y1, Vector3 low, Vector3 high) =>
                mesh.Quad(Round(b, RingRadius + r0, y0), Round(a, RingRadius + r0, y0), Round(a, RingRadius + r1, y1), Round(b, RingRadius + r1, y1),
                    low, low, high, high);
            // Outer face, top and inner face; the underside is left out.
            Side(.40f, -.3f, .34f, top, color * .72f, color);
            Side(.34f, top, -.25f, top, color * 1.1f, color * 1.1f);
            Side(-.25f, top, -.28f, 0, color * .8f, color * .8f);
        }
        mesh.Smooth(part, 25);
        for (int i = 0; i < RingStones; i++)
        {
            float a = i * MathF.Tau / RingStones;
            float b = a + MathF.Tau / RingStones;
            // The small upward part matches the outer face of the stones, which leans inwards
            // towards the top.
            var outwards = Unit(Round((a + b) / 2, 1, .08f));
            Trim.Diamonds(mesh, Round(b, RingRadius + .375f, .2f), Round(a, RingRadius + .375f, .2f), outwards, .20f, Coral, Gold, 2);
        }
    }

    /// <summary>Adds grass and flowers inside the ring.</summary>
    void Garden()
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < RingStones; i++)
        {
            float a = i * MathF.Tau / RingStones;
            // The lawn's edge, at radius 4.1, reaches slightly into the stones, whose inner face
            // is at about 4.04, so no slit shows.
            mesh.Triangle(new(0, .42f, 0), Round(a + MathF.Tau / RingStones, RingRadius - .2f, .36f), Round(a, RingRadius - .2f, .36f), Hex(0x6E9A4C),
                Hex(0x86AC50), Hex(0x86AC50));
        }
        mesh.Smooth(part, 60);
        for (int i = 0; i < 46; i++)
        {
            // Plants keep between 2.7 and 3.9 from the centre, clear of the trunk and inside the
            // lawn's edge.
            var p = Direction(seededRandom.Range(0, 360), 0) * seededRandom.Range(2.7f, 3.9f) + new Vector3(0, .40f, 0);
            if (i % 3 == 0)
                Greenery.Tuft(mesh, seededRandom, p, .42f, Hex(0x5E8F48), Hex(0xB6CC5C));
            else
                Greenery.Flower(mesh, p + new Vector3(0, .16f, 0), Unit(new(seededRandom.Range(-.4f, .4f), 1, seededRandom.Range(-.4f, .4f))), .11f,
                    i % 2 == 0 ? Ivory : CoralLight);
        }
    }
}
