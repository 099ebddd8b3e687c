namespace Ardo.Builder.World;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// Connects rings with equal numbers of points by a surface. "ring" is called before each ring, for example to change the bone of its vertices.
    /// </summary>
    public void Loft(
        IReadOnlyList<Vector3[]> rings, IReadOnlyList<Vector3>? colors = null,
        bool capStart = true, bool capEnd = true, Action<int>? ring = null)
    {
        int points = rings[0].Length;
        for (int i = 0; i + 1 < rings.Count; i++)
        {
            var color = colors?[i] ?? Color;
            var next = colors == null ? Color : Crisp ? color * 1.05f : colors[i + 1];
            for (int k = 0; k < points; k++)
            {
                int l = (k + 1) % points;
                ring?.Invoke(i);
                var a = Corner(rings[i][k], color);
                var d = Corner(rings[i][l], color);
                ring?.Invoke(i + 1);
                var b = Corner(rings[i + 1][k], next);
                var c = Corner(rings[i + 1][l], next);
                Vertices.AddRange([a, b, c, a, c, d]);
            }
        }
        if (capStart)
        {
            ring?.Invoke(0);
            Cap(rings[0], colors?[0], false);
        }
        if (capEnd)
        {
            ring?.Invoke(rings.Count - 1);
            Cap(rings[^1], colors?[rings.Count - 1], true);
        }
    }

    void Cap(Vector3[] ring, Vector3? color, bool end)
    {
        var center = Average(ring);
        for (int k = 0; k < ring.Length; k++)
        {
            var (a, b) = (ring[k], ring[(k + 1) % ring.Length]);
            Triangle(center, end ? b : a, end ? a : b, color);
        }
    }

    /// <summary>Adds a tube along a path, with a radius for each point of the path.</summary>
    public void Tube(
        IReadOnlyList<Vector3> path, IReadOnlyList<float> radii, int points, IReadOnlyList<Vector3>? colors = null,
        bool capStart = true, bool capEnd = true, Vector3? up = null, Action<int>? ring = null)
    {
        var rings = new List<Vector3[]>();
        var side = up ?? (MathF.Abs(Unit(path[1] - path[0]).Y) > .9f ? Vector3.UnitX : Vector3.UnitY);
        for (int i = 0; i < path.Count; i++)
        {
            var along = Unit(path[Math.Min(i + 1, path.Count - 1)] - path[Math.Max(i - 1, 0)]);
            side = Unit(side - along * Vector3.Dot(side, along));
            var other = Vector3.Cross(along, side);
            var ringPoints = new Vector3[points];
            for (int k = 0; k < points; k++)
            {
                float a = k * MathF.Tau / points;
                ringPoints[k] = path[i] + (side * MathF.Cos(a) - other * MathF.Sin(a)) * radii[i];
            }
            rings.Add(ringPoints);
        }
        Loft(rings, colors, capStart, capEnd, ring);
    }

    /// <summary>Adds a straight tube with a single radius and colour.</summary>
    public void Rod(Vector3 a, Vector3 b, float radius, int points, Vector3 color, bool caps = true) =>
        Tube([a, b], [radius, radius], points, [color, color], caps, caps);

    /// <summary>
    /// Adds a box, given by its centre and half its size. "topX" and "topZ" scale its top, "low" and "high" are the colours of bottom and top.
    /// </summary>
    public void Box(Vector3 center, Vector3 half, float topX = 1, float topZ = 1, Vector3? low = null, Vector3? high = null)
    {
        Vector3[] Square(float x, float y, float z) =>
            [center + new Vector3(x, y, z), center + new Vector3(-x, y, z), center + new Vector3(-x, y, -z), center + new Vector3(x, y, -z)];
        Loft(
            [Square(half.X, -half.Y, half.Z), Square(half.X * topX, half.Y, half.Z * topZ)],
            [low ?? Color, high ?? low ?? Color]);
    }

    /// <summary>Adds a beam between two points. Its edges are bevelled in the highest level of detail.</summary>
    public void Beam(Vector3 a, Vector3 b, float halfX, float halfZ, Vector3 up, Vector3? colorA = null, Vector3? colorB = null, float bevel = .2f)
    {
        var along = Unit(b - a);
        var front = Unit(up - along * Vector3.Dot(up, along));
        var side = Vector3.Cross(along, front);
        float e = MathF.Min(halfX, halfZ) * bevel;
        (float X, float Z)[] outline = Detail > 0
            ? [(halfX, -halfZ), (-halfX, -halfZ), (-halfX, halfZ), (halfX, halfZ)]
            :
            [
                (halfX, -halfZ + e), (halfX - e, -halfZ), (-halfX + e, -halfZ), (-halfX, -halfZ + e),
                (-halfX, halfZ - e), (-halfX + e, halfZ), (halfX - e, halfZ), (halfX, halfZ - e),
            ];
        Vector3[] End(Vector3 center) => [.. outline.Select(p => center - side * p.X + front * p.Z)];
        Loft([End(a), End(b)], [colorA ?? Color, colorB ?? colorA ?? Color], Detail < 2, Detail < 2);
    }
}
