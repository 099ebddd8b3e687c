namespace Ardo.Builder.World;

/// <summary>Mathematical functions for shapes. Angles are in degrees.</summary>
public static class ShapeMath
{
    public const float Degree = MathF.PI / 180;

    public static float Lerp(float a, float b, float t) => a + (b - a) * t;

    public static float Clamp01(float x) => Math.Clamp(x, 0, 1);

    /// <summary>Maps 0 to 1 onto itself, with a slow start and a slow end.</summary>
    public static float EaseInOut(float t) => t * t * (3 - 2 * t);

    /// <summary>Returns 0 at a, 1 at b, and a smooth transition between them. "a" may be greater than "b".</summary>
    public static float SmoothStep(float a, float b, float x) => EaseInOut(Clamp01((x - a) / (b - a)));

    /// <summary>Returns the vector with length 1, or zero for the zero vector.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        float length = v.Length();
        return length > 1e-9f ? v / length : Vector3.Zero;
    }

    public static Quaternion Turned(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>Returns the direction with a yaw (0 is forward, 90 right) and an angle above the horizon.</summary>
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
