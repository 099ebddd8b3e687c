/*
 * Adds spheres, deformed spheres and octahedra to the mesh as separate triangles. Ball calls Blob,
 * which takes unit directions from Icosphere and turns each into a position and a colour. Gem
 * makes its eight faces itself. Blob leaves smoothing to its callers, while Gem does its own.
 */
namespace Ardo.Builder.World;

public sealed partial class MeshBuilder
{
    static readonly Vector3[] IcoCorners = MakeIcoCorners();

    /// <summary>
    /// Three corner indices for each of the twenty faces, in the same order of rotation seen from
    /// outside. Blob does not turn its triangles, so a face listed the other way would point
    /// inwards.
    /// </summary>
    static readonly int[] IcoFaces =
    [
        0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
        3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
    ];

    /// <summary>Adds a deformed sphere: "place" and "color" return the position and the colour for each direction from its centre.</summary>
    public void Blob(int steps, Func<Vector3, Vector3> place, Func<Vector3, Vector3> color)
    {
        // Corners shared by several triangles are calculated again for each, so "place" must
        // return the same point for the same direction, or gaps appear.
        foreach (var (a, b, c) in Icosphere(steps))
            Triangle(place(a), place(b), place(c), color(a), color(b), color(c));
    }

    /// <summary>
    /// Radii apply per axis, so unequal ones give an ellipsoid. Without a colour, the builder's
    /// current one is used.
    /// </summary>
    public void Ball(Vector3 center, Vector3 radii, int steps = 1, Vector3? color = null)
    {
        var paint = color ?? Color;
        Blob(steps, direction => center + direction * radii, _ => paint);
    }

    /// <summary>Adds an octahedron, used for gems and small lights.</summary>
    public void Gem(Vector3 center, Vector3 radii, Vector3 side, Vector3 top, Vector3 front)
    {
        int part = VertexCount;
        foreach (int x in Signs)
        {
            foreach (int y in Signs)
            {
                foreach (int z in Signs)
                {
                    Triangle(
                        center + new Vector3(x * radii.X, 0, 0), center + new Vector3(0, y * radii.Y, 0), center + new Vector3(0, 0, z * radii.Z),
                        side, top, front);
                }
            }
        }
        // The vertices are stored with Transform applied, so the centre needs it too before the
        // faces can be turned away from it. That is necessary because half of the sign
        // combinations reverse the order of the corners.
        var middle = Vector3.Transform(center, Transform);
        FaceTowards(part, p => p - middle);
        Smooth(part, 10);
    }

    /// <summary>The two sides of a symmetric object, as factors for the x coordinate.</summary>
    public static readonly int[] Signs = [1, -1];

    static Vector3[] MakeIcoCorners()
    {
        float t = (1 + MathF.Sqrt(5)) / 2;
        Vector3[] corners =
        [
            new(-1, t, 0), new(1, t, 0), new(-1, -t, 0), new(1, -t, 0), new(0, -1, t), new(0, 1, t),
            new(0, -1, -t), new(0, 1, -t), new(t, 0, -1), new(t, 0, 1), new(-t, 0, -1), new(-t, 0, 1),
        ];
        // Shortened to length 1, as Icosphere and Blob work with directions.
        return [.. corners.Select(Unit)];
    }

    /// <summary>
    /// Each step divides a triangle into four: 0 steps give 20 triangles, 1 gives 80 and 2 give
    /// 320.
    /// </summary>
    static List<(Vector3, Vector3, Vector3)> Icosphere(int steps)
    {
        var faces = new List<(Vector3 A, Vector3 B, Vector3 C)>();
        for (int i = 0; i < 60; i += 3)
            faces.Add((IcoCorners[IcoFaces[i]], IcoCorners[IcoFaces[i + 1]], IcoCorners[IcoFaces[i + 2]]));
        for (int step = 0; step < steps; step++)
        {
            faces = [.. faces.SelectMany(f =>
            {
                // The midpoints are pushed out to the sphere. Neighbours add the same two corners,
                // so they get identical points and the surface stays closed.
                var (ab, bc, ca) = (Unit(f.A + f.B), Unit(f.B + f.C), Unit(f.C + f.A));
                return new[] { (f.A, ab, ca), (ab, f.B, bc), (ca, bc, f.C), (ab, bc, ca) };
            })];
        }
        return faces;
    }
}
