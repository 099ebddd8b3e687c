using System.Globalization;
using ardo_define;

namespace Ardo.Core;

/// <summary>Converts the protocol's vectors and colours to those of the engine and back, and calculates directions and distances on the ground.</summary>
public static class LogicFunc
{
    /// <summary>Returns the horizontal direction from vFrom to vTo.</summary>
    public static Vector3 GetTargetDir(Vector3 vTo, Vector3 vFrom) => SpaceMath.Normalize(OnGround(vTo) - OnGround(vFrom));

    public static float GetTargetDistance(Vector3 vTo, Vector3 vFrom) => Vector3.Distance(OnGround(vTo), OnGround(vFrom));

    public static bool isEqualVectors(Vector3 a, Vector3 b, float allowable_error) =>
        (a - b).LengthSquared() < allowable_error * allowable_error;

    public static Vector3 toVector3(UnitPosition UnitPos) => new((float)UnitPos.X, (float)UnitPos.Y, (float)UnitPos.Z);

    public static Vector3 toVector3(Float4 value) => new((float)value.X, (float)value.Y, (float)value.Z);

    public static Vector4 toVector4(Float4 value) => new((float)value.X, (float)value.Y, (float)value.Z, (float)value.W);

    public static Vector3 MF3toVec3(Float3 value) => new((float)value.X, (float)value.Y, (float)value.Z);

    public static Vector2 MF2toVec2(Float2 value) => new((float)value.X, (float)value.Y);

    public static Color MF3toColor(Float3 value) => new((float)value.X, (float)value.Y, (float)value.Z);

    public static UnitPosition toUnitPosition(Vector3 vPos) => new() { X = vPos.X, Y = vPos.Y, Z = vPos.Z };

    public static Float3 Vec3toMF3(Vector3 value) => new() { X = value.X, Y = value.Y, Z = value.Z };

    public static Float2 Vec2toMF2(Vector2 value) => new() { X = value.X, Y = value.Y };

    public static Float3 ColortoMF3(Color value) => new() { X = value.R, Y = value.G, Z = value.B };

    public static Float3 CloneMF3(Float3 value) => new() { X = value.X, Y = value.Y, Z = value.Z };

    public static bool IsZero(Float2 value) => value is { X: 0, Y: 0 };

    public static bool IsZero(Float3 value) => value is { X: 0, Y: 0, Z: 0 };

    public static bool IsZero(Float4 value) => value is { X: 0, Y: 0, Z: 0, W: 0 };

    /// <summary>
    /// Converts eight hexadecimal digits for red, green, blue and alpha to a colour whose channels go from 0 to 255. Text of another length gives opaque black.
    /// </summary>
    /// <exception cref="FormatException">The text contains other characters.</exception>
    public static Color ConvertToColor(string strHexColor)
    {
        if (strHexColor.Length != 8) return new(0, 0, 0);
        return new(Channel(0, NumberStyles.HexNumber), Channel(2), Channel(4), Channel(6));

        byte Channel(int place, NumberStyles style = NumberStyles.AllowHexSpecifier) =>
            byte.Parse(strHexColor.AsSpan(place, 2), style, CultureInfo.InvariantCulture);
    }

    static Vector3 OnGround(Vector3 point) => point with { Y = 0 };
}
