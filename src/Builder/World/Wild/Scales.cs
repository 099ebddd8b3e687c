/*
 * Lays rows of overlapping plates over a surface that the caller describes with two functions. Lay
 * picks place and colour of each plate, and Scale builds it from five triangles around a raised
 * ridge point.
 */
namespace Ardo.Builder.World;

/// <summary>
/// Covers a surface with pointed plates, like the shingles of a roof. "Surface" and "Normal" take an angle around the surface in degrees, and a position along
/// it from 0 to 1.
/// </summary>
public sealed record Scales(Func<float, float, Vector3> Surface, Func<float, float, Vector3> Normal)
{
    public int Rows { get; init; } = 6;
    public int Columns { get; init; } = 6;
    public float HalfAngle { get; init; } = 78;
    public float Lift { get; init; } = .075f;
    public float Overlap { get; init; } = 1.7f;

    public void Lay(MeshBuilder mesh, Vector3 from, Vector3 to)
    {
        // The fixed seed gives the same shades in every build.
        var seededRandom = new SeededRandom(4);
        for (int row = 0; row < Rows; row++)
        {
            for (int i = 0; i < Columns; i++)
                Scale(mesh, row, (i + row % 2 * .5f) / Columns, Mix(from, to, row / (float)Rows) * seededRandom.Range(.88f, 1.1f));
        }
    }

    void Scale(MeshBuilder mesh, int row, float at, Vector3 color)
    {
        float u0 = Lerp(-HalfAngle, HalfAngle, at);
        float u1 = Lerp(-HalfAngle, HalfAngle, at + 1f / Columns);
        float middle = (u0 + u1) / 2;
        // With the defaults, row 0 runs from 0 to .283 while row 1 starts at .167. The last row is
        // cut at 1.05, and On then keeps the position within 1.
        var (v0, v1) = (row / (float)Rows, MathF.Min(1.05f, (row + Overlap) / Rows));
        float wide = Lerp(v0, v1, .6f);
        Vector3 On(float u, float v, float lift) => Surface(u, MathF.Min(v, 1)) + Normal(u, MathF.Min(v, 1)) * lift;
        // The base lies on the surface and the plate rises towards its tip, which leaves room for
        // the next row's base underneath.
        var (a, b, c, d) = (On(u0, v0, 0), On(u1, v0, 0), On(u1, wide, Lift * .7f), On(u0, wide, Lift * .7f));
        var (tip, ridge) = (On(middle, v1, Lift * 1.5f), On(middle, wide, Lift * 1.25f));
        int part = mesh.VertexCount;
        mesh.Triangle(a, b, ridge, color * .7f, color * .7f, color);
        mesh.Triangle(a, ridge, d, color * .7f, color, color * .95f);
        mesh.Triangle(b, c, ridge, color * .7f, color * .95f, color);
        mesh.Triangle(d, ridge, tip, color * .95f, color, color * 1.2f);
        mesh.Triangle(ridge, c, tip, color, color * .95f, color * 1.2f);
        mesh.FaceTowards(part, Vector3.TransformNormal(Normal(middle, wide), mesh.Transform));
        mesh.Smooth(part, 20);
    }
}
