namespace Ardo.Builder.World;

/// <summary>The shape of the head, used to place faces and hair on its surface.</summary>
public static class HeadShape
{
    /// <summary>The rings of the head from bottom to top: height, half the width, half the depth, and the forward offset.</summary>
    public static readonly (float Y, float X, float Z, float Forward)[] Rings =
    [
        (1.262f, .040f, .045f, .030f), (1.278f, .072f, .080f, .026f), (1.312f, .106f, .116f, .018f), (1.360f, .136f, .143f, .010f),
        (1.420f, .153f, .158f, .003f), (1.480f, .158f, .163f, -.002f), (1.540f, .150f, .156f, -.006f), (1.590f, .122f, .128f, -.008f),
        (1.622f, .078f, .082f, -.008f), (1.637f, .030f, .032f, -.008f),
    ];

    /// <summary>Enlarges the head, hair and hat by 11 %, with the chin as the fixed point.</summary>
    public static readonly Matrix4x4 Grown =
        Matrix4x4.CreateTranslation(0, -1.262f, 0) * Matrix4x4.CreateScale(1.11f) * Matrix4x4.CreateTranslation(0, 1.262f, 0);

    public static (float X, float Z, float Forward) At(float y)
    {
        int next = Array.FindIndex(Rings, r => r.Y >= y);
        if (next <= 0)
        {
            var end = next == 0 ? Rings[0] : Rings[^1];
            return (end.X, end.Z, end.Forward);
        }
        var (a, b) = (Rings[next - 1], Rings[next]);
        float t = (y - a.Y) / (b.Y - a.Y);
        return (Lerp(a.X, b.X, t), Lerp(a.Z, b.Z, t), Lerp(a.Forward, b.Forward, t));
    }

    /// <summary>Returns a point on the front of the head, at the distance "lift" from the skin.</summary>
    public static Vector3 Face(float x, float y, float lift = 0)
    {
        var (radiusX, radiusZ, forward) = At(y);
        float depth = radiusZ * MathF.Sqrt(Clamp01(1 - x * x / (radiusX * radiusX)));
        return new Vector3(x, y, forward + depth) + Unit(new(x / (radiusX * radiusX), 0, depth / (radiusZ * radiusZ))) * lift;
    }

    /// <summary>Returns a point around the head. 0 degrees is the front.</summary>
    public static Vector3 Around(float degrees, float height, float lift)
    {
        var (radiusX, radiusZ, forward) = At(MathF.Min(height, 1.636f));
        float a = degrees * Degree;
        return new(MathF.Sin(a) * (radiusX + lift), height, forward + MathF.Cos(a) * (radiusZ + lift));
    }
}
