namespace Ardo.Builder.World;

/// <summary>Small helpers for shapes; angles are in degrees.</summary>
public static class ShapeMath
{
    public const float Degree = MathF.PI / 180;

    public static float Lerp(float a, float b, float t) => a + (b - a) * t;

    public static float Clamp01(float x) => Math.Clamp(x, 0, 1);

    /// <summary>A share of a way as whoever begins and ends it gently has gone it.</summary>
    public static float EaseInOut(float t) => t * t * (3 - 2 * t);

    /// <summary>0 at a, 1 at b and smooth between them; a may be the larger one.</summary>
    public static float SmoothStep(float a, float b, float x) => EaseInOut(Clamp01((x - a) / (b - a)));

    /// <summary>The vector at length 1; zero stays zero.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        float length = v.Length();
        return length > 1e-9f ? v / length : Vector3.Zero;
    }

    public static Quaternion Turned(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>The direction with this compass angle (0 is forward, 90 right) and height above the horizon.</summary>
    public static Vector3 Direction(float yaw, float height)
    {
        float level = MathF.Cos(height * Degree);
        return new(MathF.Sin(yaw * Degree) * level, MathF.Sin(height * Degree), MathF.Cos(yaw * Degree) * level);
    }

    public static Matrix4x4 Placed(Vector3 position, float yaw = 0, float scale = 1) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * Degree) * Matrix4x4.CreateTranslation(position);

    public static Vector3 Average(IReadOnlyList<Vector3> points)
    {
        var sum = Vector3.Zero;
        foreach (var p in points)
            sum += p;
        return sum / points.Count;
    }
}
