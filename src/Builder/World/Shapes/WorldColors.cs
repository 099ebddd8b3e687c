/*
 * Keeps shared colours as vectors of red, green and blue that may be scaled beyond 1 while a model
 * is built, because only Pack limits them to what a byte can hold.
 */
namespace Ardo.Builder.World;

/// <summary>Colours that many models share, and functions to mix them.</summary>
public static class WorldColors
{
    public static readonly Vector3 Plaster = Hex(0xF1DDB8);
    public static readonly Vector3 Wood = Hex(0x8A5638);
    public static readonly Vector3 WoodDark = Hex(0x5B3A33);
    public static readonly Vector3 WoodLight = Hex(0xB98252);
    public static readonly Vector3 Stone = Hex(0xAFA39C);
    public static readonly Vector3 StoneDark = Hex(0x7D7480);
    public static readonly Vector3 Teal = Hex(0x2E8C88);
    public static readonly Vector3 Coral = Hex(0xD9603F);
    public static readonly Vector3 CoralLight = Hex(0xF08F5F);
    public static readonly Vector3 Gold = Hex(0xE9B44A);
    public static readonly Vector3 Plum = Hex(0x6E4472);
    public static readonly Vector3 Ivory = Hex(0xFFF3DA);
    public static readonly Vector3 Glass = Hex(0x4C7F8C);
    public static readonly Vector3 Navy = Hex(0x34507E);

    /// <summary>
    /// Red is the highest of the three bytes, so 0xFFF3DA becomes about (1, .953, .855). Bits above
    /// the lowest 24 are ignored.
    /// </summary>
    public static Vector3 Hex(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>
    /// A share outside 0 to 1 isn't clamped and leads beyond a or b.
    /// </summary>
    public static Vector3 Mix(Vector3 a, Vector3 b, float t) => a + (b - a) * t;

    /// <summary>Packs a colour and the baked shade into one number in the format of the vertex buffer.</summary>
    public static uint Pack(Vector3 color, float shade)
    {
        // The clamp keeps a brightened colour from spilling into the next byte, and .5 rounds to
        // the nearest number.
        static uint Byte(float x) => (uint)(Math.Clamp(x, 0, 1) * 255 + .5f);
        // Red goes into the lowest byte, the reverse of Hex: Ivory with a shade of 1 becomes
        // 0xFFDAF3FF.
        return Byte(color.X) | Byte(color.Y) << 8 | Byte(color.Z) << 16 | Byte(shade) << 24;
    }
}
