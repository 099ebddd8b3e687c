/*
 * Casts rays from the surface of a mesh against a RayTree of the same mesh. Bake needs finished
 * normals, because Openness sends its rays to the side they point to, and it writes the result to
 * Shade. WithoutHidden takes the front of a triangle from its winding instead, and returns a new
 * builder without the triangles whose FreeShare is too small.
 */
namespace Ardo.Builder.World;

/// <summary>What rays find out about a finished mesh: how open each corner stands, and which triangles nobody ever sees.</summary>
public static class Shading
{
    /// <summary>Bakes shade into every corner: the part of the rays that something nearer than "reach" stops.</summary>
    public static void Bake(MeshBuilder mesh, float reach, float power = 1, bool ground = true, int rays = 48, float push = .02f)
    {
        var tree = new RayTree(mesh.Vertices);
        var directions = RayTree.Directions(rays);
        var shades = new float[mesh.Vertices.Count];
        Parallel.For(0, shades.Length, i =>
        {
            var v = mesh.Vertices[i];
            // Glowing corners keep their shade. A power above 1 darkens: with 2, an openness of .5
            // becomes .25.
            shades[i] = v.Glow > .5f ? v.Shade : MathF.Pow(Openness(tree, v, directions, reach, ground, push), power);
        });
        int next = 0;
        mesh.Each(0, (ref Vertex v) => v.Shade = shades[next++]);
    }

    static float Openness(RayTree tree, Vertex v, Vector3[] directions, float reach, bool ground, float push)
    {
        float shaded = 0;
        float total = 0;
        var from = v.Position + v.Normal * push;
        foreach (var direction in directions)
        {
            float weight = Vector3.Dot(direction, v.Normal);
            // Directions behind the surface are mirrored to its front, so that they add to the
            // result too.
            var d = weight < 0 ? -direction : direction;
            weight = MathF.Abs(weight);
            total += weight;
            float hit = tree.Hit(from, d, reach, false);
            // The ground is the plane at height 0. From a height of 1, a ray with d.Y = -.5
            // reaches it after a distance of 2.
            float floor = ground && d.Y < 0 ? from.Y / -d.Y : -1;
            if (floor >= 0 && floor < reach && (hit < 0 || floor < hit))
                hit = floor;
            // Nearer hits shade more: one at half of "reach" counts with half its weight.
            if (hit >= 0)
                shaded += weight * (1 - hit / reach);
        }
        return 1 - shaded / total;
    }

    /// <summary>Drops triangles that no direction sees: inner layers of clothes, the scalp under hair.</summary>
    public static MeshBuilder WithoutHidden(MeshBuilder mesh, float need = .04f, float reach = .6f)
    {
        var tree = new RayTree(mesh.Vertices);
        var directions = RayTree.Directions(40);
        var all = mesh.Vertices;
        var keep = new bool[all.Count / 3];
        Parallel.For(0, keep.Length, i =>
            keep[i] = FreeShare(tree, all[i * 3].Position, all[i * 3 + 1].Position, all[i * 3 + 2].Position, directions, reach) > need);
        return mesh.With([.. all.Where((_, i) => keep[i / 3])]);
    }

    static float FreeShare(RayTree tree, Vector3 a, Vector3 b, Vector3 c, Vector3[] directions, float reach)
    {
        var face = Unit(Vector3.Cross(b - a, c - a));
        // Besides the centre, a point near each corner is tested, so that a partly covered
        // triangle can still be found visible.
        ReadOnlySpan<Vector3> samples = [(a + b + c) / 3, a * .8f + (b + c) * .1f, b * .8f + (a + c) * .1f, c * .8f + (a + b) * .1f];
        int free = 0;
        int total = 0;
        foreach (var p in samples)
        {
            foreach (var d in directions)
            {
                // A triangle without area has a zero normal, so no ray gets past this test and its
                // share is 0.
                if (Vector3.Dot(d, face) <= .05f)
                    continue;
                total++;
                if (tree.Hit(p + face * .0015f, d, reach) < 0)
                    free++;
            }
        }
        return total == 0 ? 0 : free / (float)total;
    }
}
