/*
 * Builds a tree from one content line. Grow first lets Trunk fill the joints and bark colours,
 * then gets the balls of the crown from OnBranches or AlongTheTrunk, which both read those joints.
 * It smooths and shades the wood before Foliage adds the leaves, because these steps work on the
 * whole mesh from vertex 0. The mesh must therefore be empty at the start.
 */
namespace Ardo.Builder.World;

/// <summary>A tree with a bent trunk and six balls of leaves in one crown. Tall trees have five balls along the trunk.</summary>
public sealed class Tree
{
    /// <summary>
    /// Other methods use fixed indices into the joints: with seven of them, joint 2 is at a third
    /// of the trunk and joint 4 at two thirds. A different number would move the forks and the
    /// lowest balls.
    /// </summary>
    const int Joints = 7;

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom;
    readonly float height;
    readonly float thickness;
    readonly Vector3[] trunk = new Vector3[Joints];
    readonly Vector3[] bark = new Vector3[Joints];

    Tree(MeshBuilder mesh, int seed, float height)
    {
        this.mesh = mesh;
        this.height = height;
        seededRandom = new SeededRandom(seed);
        thickness = height * .036f;
    }

    /// <summary>Whether this is the lowest level of detail, in which only the crown and the trunk are distinguishable.</summary>
    bool IsFarthest => mesh.Detail > 2;

    public static void Grow(MeshBuilder mesh, ContentLine line)
    {
        int seed = (int)line.Number("seed", 1);
        float height = line.Number("high", 7.5f);
        var tree = new Tree(mesh, seed, height);
        tree.Trunk(seed, line.Has("tall") ? height * .75f : height * .52f);
        var balls = line.Has("tall") ? tree.AlongTheTrunk(seed) : tree.OnBranches();
        float length = tree.trunk[^1].Y;
        mesh.Smooth(0, 60);
        // Darkens the trunk towards the crown: the shade is .95 up to 45% of its length and falls
        // to .5 at the top.
        mesh.Each(0, (ref Vertex v) => v.Shade = Lerp(.95f, .5f, SmoothStep(length * .45f, length, v.Position.Y)));
        // The balls grow with the height, so the density falls with its square to keep the number
        // of leaves about equal. At a height of 15 it is 14.4 instead of 57.5, on four times the
        // surface.
        float leaves = 57.5f / (height / 7.5f) / (height / 7.5f);
        Foliage.Grow(mesh, tree.seededRandom, balls, LeafColors.Named(line), height * .052f + .06f, leaves, .035f);
    }

    void Trunk(int seed, float length)
    {
        var leaning = Direction(seededRandom.Range(0, 360), 0) * seededRandom.Range(-.5f, .5f);
        var radii = new float[Joints];
        for (int i = 0; i < Joints; i++)
        {
            float t = i / (Joints - 1f);
            var bend = new Vector3(MathF.Sin(t * 4 + seed), 0, MathF.Cos(t * 3.3f + seed)) * t * height * .016f;
            // The trunk starts .25 below the ground and ends exactly at "length". Leaning and bend
            // are 0 at the foot, so the tree stays on its place.
            trunk[i] = new Vector3(0, -.25f + t * (length + .25f), 0) + leaning * t * t * 1.1f + bend;
            radii[i] = thickness * (i == 0 ? 2.3f : i == 1 ? 1.25f : 1.05f - .55f * t);
            bark[i] = Mix(Hex(0x6A4548), Hex(0xA87450), t);
        }
        if (IsFarthest)
            mesh.Tube([trunk[0], trunk[2], trunk[^1]], [radii[0], radii[2], radii[^1]], 4, [bark[0], bark[2], bark[^1]], false);
        else
            mesh.Tube(trunk, radii, 8, bark, false);
        for (int i = 0; i < (mesh.Detail == 0 ? 5 : 0); i++)
        {
            var d = Direction(i * 72 + seededRandom.Range(-14, 14), 0) * thickness;
            // Each root starts inside the trunk and ends .12 below the ground, which hides both of
            // its ends.
            mesh.Tube(
                [new Vector3(0, thickness * 3.2f, 0) + d * .5f, d * 2 + new Vector3(0, thickness * .9f, 0), d * 3.9f - new Vector3(0, .12f, 0)],
                [thickness * .55f, thickness * .5f, thickness * .22f], 5, [bark[2], bark[1], bark[0]]);
        }
    }

    List<(Vector3, float)> OnBranches()
    {
        float size = height * .235f;
        var top = trunk[^1];
        // The squash of Foliage, .86, puts the underside of this ball at .95 - 1.12 * .86 = -.01
        // of "size", so it just covers the end of the trunk.
        var balls = new List<(Vector3, float)> { (top + new Vector3(0, size * .95f, 0), size * 1.12f) };
        for (int i = 0; i < 5; i++)
        {
            var end = top + Direction(i * 72 + seededRandom.Range(-20, 20), 0) * size * 1.12f + new Vector3(0, seededRandom.Range(-.22f, .42f) * size, 0);
            balls.Add((end, size * seededRandom.Range(.68f, .92f)));
            // Far away the branches are left out, but their balls are still needed for the crown.
            if (IsFarthest)
                continue;
            var fork = trunk[4];
            mesh.Tube(
                [fork, Vector3.Lerp(fork, end, .55f) - new Vector3(0, .12f * size, 0), end],
                [thickness * .42f, thickness * .3f, thickness * .14f], 5, [bark[4], bark[5], bark[5]]);
        }
        return balls;
    }

    List<(Vector3, float)> AlongTheTrunk(int seed)
    {
        float size = height * .15f;
        var top = trunk[^1] + new Vector3(0, size * .9f, 0);
        return [.. Enumerable.Range(0, 5).Select(i =>
        {
            float t = i / 4f;
            float a = i * 2.4f + seed;
            // Successive balls turn by 2.4 radians, about 137 degrees, around the trunk. The
            // offset shrinks to 0, so the last ball sits centred above the top.
            var aside = new Vector3(MathF.Cos(a), 0, MathF.Sin(a)) * size * .42f * (1 - t);
            return (Vector3.Lerp(trunk[2], top, t) + aside, size * Lerp(1.18f, .66f, t));
        })];
    }
}
