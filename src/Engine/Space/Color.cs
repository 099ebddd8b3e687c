using System.Globalization;
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Red, green, blue and alpha, each from 0 to 1.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Color
{
    public float R, G, B, A;

    public Color(float r, float g, float b, float a = 1) => (R, G, B, A) = (r, g, b, a);

    public static Color White => new(1, 1, 1);

    public static Color Black => new(0, 0, 0);

    public static Color Clear => new(0, 0, 0, 0);

    public static implicit operator Color(Vector4 parts) => new(parts.X, parts.Y, parts.Z, parts.W);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    /// <summary>Parses "RGB", "RGBA", "RRGGBB" or "RRGGBBAA" in hexadecimal digits, with or without "#". c is white if that fails.</summary>
    public static bool TryParse(string? text, out Color c)
    {
        c = White;
        ReadOnlySpan<char> digits = text.AsSpan().Trim();
        if (digits.StartsWith("#"))
            digits = digits[1..];
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;
        switch (digits.Length)
        {
            case 3: c = new(Short(value >> 8), Short(value >> 4), Short(value)); return true;
            case 4: c = new(Short(value >> 12), Short(value >> 8), Short(value >> 4), Short(value)); return true;
            case 6: c = new(Part(value >> 16), Part(value >> 8), Part(value)); return true;
            case 8: c = new(Part(value >> 24), Part(value >> 16), Part(value >> 8), Part(value)); return true;
            default: return false;
        }

        static float Short(uint value) => (value & 15) / 15f;
        static float Part(uint value) => (value & 255) / 255f;
    }

    /// <summary>Returns the colour as four bytes in the order red, green, blue, alpha in memory.</summary>
    public readonly uint ToRgba() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
