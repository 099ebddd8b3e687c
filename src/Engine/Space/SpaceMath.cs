namespace Ardo.Engine;

/// <summary>Vector and rotation functions. The world is left-handed: x right, y up, z forward, in metres and degrees.</summary>
public static class SpaceMath
{
    const float ToRadians = MathF.PI / 180;

    /// <summary>Returns the rotation for pitch x (positive looks down), yaw y and roll z, in degrees.</summary>
    public static Quaternion Euler(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(y * ToRadians, x * ToRadians, z * ToRadians);

    /// <summary>Returns pitch, yaw and roll of a rotation, each from 0 up to 360 degrees.</summary>
    public static Vector3 Angles(Quaternion q)
    {
        Vector3 right = Vector3.Transform(Vector3.UnitX, q), up = Vector3.Transform(Vector3.UnitY, q), forward = Vector3.Transform(Vector3.UnitZ, q);
        float level = MathF.Sqrt(right.Y * right.Y + up.Y * up.Y);
        float x = MathF.Atan2(-forward.Y, level);
        if (level < 1e-5f) // Looking straight up or down, yaw and roll are the same rotation.
            return new(Turn360(x), Turn360(MathF.Atan2(-right.Z, right.X)), 0);
        return new(Turn360(x), Turn360(MathF.Atan2(forward.X, forward.Z)), Turn360(MathF.Atan2(right.Y, up.Y)));
    }

    /// <summary>Returns the rotation that looks in a direction without roll; no rotation for a zero vector.</summary>
    public static Quaternion Look(Vector3 d)
    {
        if (Normalize(d) == Vector3.Zero)
            return Quaternion.Identity;
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(d.X, d.Z), MathF.Atan2(-d.Y, MathF.Sqrt(d.X * d.X + d.Z * d.Z)), 0);
    }

    /// <summary>Returns the vector with length 1; zero stays zero.</summary>
    public static Vector3 Normalize(Vector3 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    /// <summary>Whether two positions are practically equal.</summary>
    public static bool IsNear(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    /// <summary>Eases a progress from 0 to 1: slow at the start and the end.</summary>
    public static float SmoothStep(float t) => t * t * (3 - 2 * t);

    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    /// <summary>Interpolates between two rotations along the shorter way.</summary>
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, Math.Clamp(t, 0, 1));

    /// <summary>Rounds to the nearest integer. A value halfway between two integers is rounded to the even one.</summary>
    public static int Round(float v) => (int)MathF.Round(v, MidpointRounding.ToEven);

    static float Turn360(float radians)
    {
        float degrees = radians / ToRadians;
        if (degrees < 0)
            degrees += 360;
        return degrees >= 359.9999f ? 0 : degrees; // Values just below 360 are rounding errors of 0.
    }
}
