namespace Ardo.Builder.World;

/// <summary>Uses rays to calculate the shade of each vertex, and to find the triangles that are never visible.</summary>
public static class AmbientOcclusion
{
    /// <summary>Calculates the baked shade of the vertices. The more rays hit something within "reach" metres, the darker a vertex is.</summary>
    public static void Bake(MeshBuilder mesh, float reach, float power = 1, bool ground = true, int rays = 48, float push = .02f)
    {
        var tree = new RayTree(mesh.Vertices);
        var directions = RayTree.Directions(rays);
        var shades = new float[mesh.Vertices.Count];
        Parallel.For(0, shades.Length, i =>
        {
            var v = mesh.Vertices[i];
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
            var d = weight < 0 ? -direction : direction;
            weight = MathF.Abs(weight);
            total += weight;
            float hit = tree.Hit(from, d, reach, false);
            float floor = ground && d.Y < 0 ? from.Y / -d.Y : -1;
            if (floor >= 0 && floor < reach && (hit < 0 || floor < hit))
                hit = floor;
            if (hit >= 0)
                shaded += weight * (1 - hit / reach);
        }
        return 1 - shaded / total;
    }

    /// <summary>
    /// Returns the mesh without the triangles that are hidden from all sides, such as inner layers of clothes, or the scalp under the hair. "moments" are
    /// additional poses to check, since a triangle that is hidden at rest may be visible during a clip.
    /// </summary>
    public static MeshBuilder WithoutHidden(MeshBuilder mesh, float need = .04f, float reach = .6f, IEnumerable<Matrix4x4[]>? moments = null)
    {
        var all = mesh.Vertices;
        var keep = new bool[all.Count / 3];
        Look(all, keep, 40, need, reach);
        foreach (var places in moments ?? [])
            Look([.. all.Select(v => v with { Position = ClipSampler.Moved(v, places) })], keep, 20, need, reach);
        return mesh.With([.. all.Where((_, i) => keep[i / 3])]);
    }

    /// <summary>Marks the triangles that are visible in one pose.</summary>
    static void Look(List<Vertex> all, bool[] keep, int rays, float need, float reach)
    {
        var tree = new RayTree(all);
        var directions = RayTree.Directions(rays);
        Parallel.For(0, keep.Length, i =>
            keep[i] = keep[i] || IsSeen(tree, all[i * 3].Position, all[i * 3 + 1].Position, all[i * 3 + 2].Position, directions, need * 4, reach));
    }

    /// <summary>
    /// Whether a triangle is visible from enough directions at one of several points. Some points are close to its corners: if only a corner is visible,
    /// removing the triangle would leave a hole.
    /// </summary>
    static bool IsSeen(RayTree tree, Vector3 a, Vector3 b, Vector3 c, Vector3[] directions, float need, float reach)
    {
        var face = Unit(Vector3.Cross(b - a, c - a));
        ReadOnlySpan<Vector3> weights =
        [
            new(.34f, .33f, .33f), new(.8f, .1f, .1f), new(.1f, .8f, .1f), new(.1f, .1f, .8f), new(.48f, .48f, .04f), new(.04f, .48f, .48f),
            new(.48f, .04f, .48f), new(.95f, .025f, .025f), new(.025f, .95f, .025f), new(.025f, .025f, .95f),
        ];
        foreach (var w in weights)
        {
            var p = a * w.X + b * w.Y + c * w.Z + face * .0015f;
            int free = 0;
            int total = 0;
            foreach (var d in directions)
            {
                if (Vector3.Dot(d, face) <= .05f)
                    continue;
                total++;
                if (tree.Hit(p, d, reach) < 0)
                    free++;
            }
            if (free > total * need)
                return true;
        }
        return false;
    }
}
