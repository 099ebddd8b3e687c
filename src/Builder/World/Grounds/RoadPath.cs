namespace Ardo.Builder.World;

/// <summary>A road whose heights are given: "x,y,z" for each of its points. It lies level across, and the land comes up to it or down.</summary>
public sealed class RoadPath(float[] numbers)
{
    readonly Curve line = new([.. numbers.Chunk(3).SelectMany(p => new[] { p[0], p[2] })]);

    /// <summary>The same curve once more, over how far one has got and how high one is then.</summary>
    readonly Curve heights = new([.. numbers.Chunk(3).SelectMany((p, i) => new[] { i * 10f, p[1] })]);

    public IReadOnlyList<Vector2> Points => line.Points;

    /// <summary>The height at each of the line's points.</summary>
    public float HeightAt(int point) => heights.Points[point].Y;

    /// <summary>How far a place lies from the line, and the height of the line there.</summary>
    public (float Distance, float Height) Nearest(float x, float z, float most)
    {
        if (line.Distance(x, z, most) >= most)
            return (most, 0);
        var p = new Vector2(x, z);
        var best = (Distance: most, Height: 0f);
        for (int i = 0; i + 1 < Points.Count; i++)
        {
            var along = Points[i + 1] - Points[i];
            float t = Math.Clamp(Vector2.Dot(p - Points[i], along) / along.LengthSquared(), 0, 1);
            float distance = Vector2.Distance(p, Points[i] + along * t);
            if (distance < best.Distance)
                best = (distance, Lerp(HeightAt(i), HeightAt(i + 1), t));
        }
        return best;
    }
}
