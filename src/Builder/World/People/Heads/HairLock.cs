/*
 * Turns a path of at least two points into a tapered lock of mesh. Section makes a four-cornered
 * ring for each point; Add lofts the rings, then tests the first triangle and turns the faces if
 * they point inward. The mesh's own Bind is replaced while the rings are made and put back
 * afterwards.
 */
namespace Ardo.Builder.World;

/// <summary>
/// Builds a lock of hair: pointed, with four sides, widest at a third of its length, and lighter at the tip. Feathers, tusks and vines use the same shape.
/// </summary>
public static class HairLock
{
    public static void Add(
        MeshBuilder mesh, Vector3[] path, float width, float thickness, Vector3 root, Vector3 tip, Vector3 outwards = default,
        Func<float, BoneWeights>? bind = null)
    {
        int part = mesh.VertexCount;
        var old = mesh.Bind;
        var rings = path.Select((_, i) => Section(path, i, width, thickness, outwards)).ToArray();
        mesh.Loft(
            rings, [.. path.Select((_, i) => Mix(root, tip, i / (path.Length - 1f)))], true, false,
            i => mesh.Bind = bind?.Invoke(path[i].Y) ?? old);
        mesh.Bind = old;
        var (a, b, c) = (mesh.Vertices[part].Position, mesh.Vertices[part + 1].Position, mesh.Vertices[part + 2].Position);
        // Stored vertices are already transformed, so the middle of the ring must be too before
        // the two are compared.
        var middle = Vector3.Transform((rings[0][0] + rings[0][2]) / 2, mesh.Transform);
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), a - middle) < 0)
            mesh.FlipTriangles(part);
        mesh.Smooth(part, 62);
    }

    static Vector3[] Section(Vector3[] path, int i, float width, float thickness, Vector3 outwards)
    {
        int last = path.Length - 1;
        float t = i / (float)last;
        var along = Unit(path[Math.Min(i + 1, last)] - path[Math.Max(i - 1, 0)]);
        var up = Unit(outwards + (path[i] - new Vector3(0, 1.44f, 0)) * 2);
        up = Unit(up - along * Vector3.Dot(up, along));
        var side = Vector3.Cross(along, up);
        // With four points, t is 0, .33, .67 and 1: the factor starts at .72, reaches about .99,
        // then falls to .61, and the last ring is forced to .002.
        float wide = width * (t < .35f ? Lerp(.72f, 1, t / .35f) : MathF.Pow(Clamp01(1 - (t - .35f) / .65f), .75f));
        float thick = thickness * (t < .3f ? 1 : Clamp01(1 - (t - .3f) / .7f * .85f));
        if (i == last)
            wide = thick = .002f;
        return [path[i] + up * thick, path[i] - side * wide, path[i] - up * thick * .45f, path[i] + side * wide];
    }
}
