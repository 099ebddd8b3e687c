namespace Ardo.Builder.World;

/// <summary>Makes flat rings of points, the cross-sections of lofts.</summary>
public static class Rings
{
    /// <summary>Returns a ring. With an exponent of 2 it is an ellipse, with 4 nearly a rectangle.</summary>
    public static Vector3[] Ring(Vector3 center, float radiusX, float radiusZ, int points, float exponent = 2, float turn = 0)
    {
        static float Bulge(float x, float power) => MathF.Sign(x) * MathF.Pow(MathF.Abs(x), power);
        var ring = new Vector3[points];
        for (int i = 0; i < points; i++)
        {
            float a = turn + i * MathF.Tau / points;
            float x = Bulge(MathF.Cos(a), 2 / exponent);
            float z = Bulge(MathF.Sin(a), 2 / exponent);
            ring[i] = center + new Vector3(x * radiusX, 0, z * radiusZ);
        }
        return ring;
    }

    /// <summary>Returns a rectangle with rounded corners. "sidePoints" adds points along its sides, which allow bending or shading them.</summary>
    public static Vector3[] RoundedRect(Vector3 center, float halfX, float halfZ, float radius, int cornerSteps = 2, int sidePoints = 0)
    {
        (float X, float Z)[] corners = [(1, 1), (-1, 1), (-1, -1), (1, -1)];
        Vector3 Round(int corner, float turn)
        {
            var (x, z) = corners[corner % 4];
            float a = (corner % 4 * 90 + turn) * Degree;
            return center + new Vector3(x * (halfX - radius) + MathF.Cos(a) * radius, 0, z * (halfZ - radius) + MathF.Sin(a) * radius);
        }
        var points = new List<Vector3>();
        for (int corner = 0; corner < 4; corner++)
        {
            for (int i = 0; i <= cornerSteps; i++)
                points.Add(Round(corner, 90f * i / cornerSteps));
            var (from, to) = (points[^1], Round(corner + 1, 0));
            for (int i = 1; i <= sidePoints; i++)
                points.Add(Vector3.Lerp(from, to, i / (sidePoints + 1f)));
        }
        return [.. points];
    }
}
