namespace Ardo.Builder.World;

/// <summary>The path of a road with given heights: "x,y,z" for each point. The road doesn't tilt sideways, and the terrain is adjusted to its height.</summary>
public sealed class RoadPath(float[] numbers)
{
    readonly Curve line = new([.. numbers.Chunk(3).SelectMany(p => new[] { p[0], p[2] })]);

    /// <summary>The heights as a second curve, smoothed in the same way as the path. Its x coordinate only counts the points.</summary>
    readonly Curve heights = new([.. numbers.Chunk(3).SelectMany((p, i) => new[] { i * 10f, p[1] })]);

    public IReadOnlyList<Vector2> Points => line.Points;

    public float HeightAt(int point) => heights.Points[point].Y;

    /// <summary>
    /// Returns the distance of a position from the path, and the height of the nearest point of the path. If the distance is "most" or more, the result is
    /// ("most", 0).
    /// </summary>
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
