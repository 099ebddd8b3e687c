/*
 * Turns colour text into parallel arrays of colours and stops. A defined name takes precedence
 * over the notation and yields that same instance; a result of false leaves the gradient null.
 */
using System.Globalization;
using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>A single colour, or a vertical gradient from top to bottom: "A", "A>B" or, with the position of a stop, "A>B@.4>C".</summary>
public sealed record Gradient(SKColor[] Colors, float[] Stops)
{
    public static bool TryParse(string text, IReadOnlyDictionary<string, Gradient> named, out Gradient gradient)
    {
        if (named.TryGetValue(text, out gradient!)) return true;
        string[] parts = text.Split('>');
        var colors = new SKColor[parts.Length];
        float[] stops = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            string[] part = parts[i].Split('@');
            // Without a position, colours are spread evenly: three get 0, .5 and 1. A single
            // colour gets 0, as 0 / 0 would be NaN.
            stops[i] = parts.Length == 1 ? 0 : i / (parts.Length - 1f);
            if (part[0].Length != 6 || !uint.TryParse(part[0], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgb)) return false;
            if (part.Length > 1 && !float.TryParse(part[1], CultureInfo.InvariantCulture, out stops[i])) return false;
            colors[i] = new SKColor(rgb | 0xFF000000);
        }
        gradient = new Gradient(colors, stops);
        return true;
    }
}
