namespace Ardo.Builder.World;

/// <summary>A smooth curve through some points on the ground, such as a path or a river.</summary>
public sealed class Curve
{
    const int StepsBetween = 6;

    readonly List<Vector2> points = [];
    public IReadOnlyList<Vector2> Points => points;

    readonly Vector2 min;
    readonly Vector2 max;

    /// <param name="numbers">The points: x, z, x, z …</param>
    public Curve(float[] numbers)
    {
        Vector2[] given = [.. numbers.Chunk(2).Select(p => new Vector2(p[0], p[1]))];
        for (int i = 0; i + 1 < given.Length; i++)
        {
            var (a, b, c, d) = (given[Math.Max(0, i - 1)], given[i], given[i + 1], given[Math.Min(given.Length - 1, i + 2)]);
            for (int k = 0; k < StepsBetween; k++)
            {
                float t = k / (float)StepsBetween;
                points.Add(.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        }
        points.Add(given[^1]);
        min = points.Aggregate(Vector2.Min);
        max = points.Aggregate(Vector2.Max);
    }

    /// <summary>Returns the distance of a position from the curve. Distances above "most" are returned as "most".</summary>
    public float Distance(float x, float z, float most)
    {
        var p = new Vector2(x, z);
        if (Vector2.Distance(p, Vector2.Clamp(p, min, max)) > most)
            return most;
        float nearest = most;
        for (int i = 0; i + 1 < points.Count; i++)
        {
            var along = points[i + 1] - points[i];
            float t = Math.Clamp(Vector2.Dot(p - points[i], along) / along.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(p, points[i] + along * t));
        }
        return nearest;
    }
}
