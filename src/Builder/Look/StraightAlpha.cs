using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>Converts drawn bitmaps, whose colours are multiplied by alpha, to the plain colours that the game expects.</summary>
public static class StraightAlpha
{
    /// <summary>
    /// Returns the pixels as red, green, blue and alpha. Transparent pixels get the colour of their neighbours, because texture filtering would otherwise draw
    /// dark edges.
    /// </summary>
    public static byte[] Of(SKBitmap bitmap)
    {
        int width = bitmap.Width, height = bitmap.Height;
        byte[] p = bitmap.Bytes;
        for (int i = 0; i < p.Length; i += 4)
            if (p[i + 3] is > 0 and < 255)
                for (int c = 0; c < 3; c++) p[i + c] = (byte)Math.Min(255, (p[i + c] * 255 + p[i + 3] / 2) / p[i + 3]);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                if (p[(y * width + x) * 4 + 3] == 0) Spread(p, width, height, x, y);
        return p;
    }

    static void Spread(byte[] p, int width, int height, int x, int y)
    {
        int red = 0, green = 0, blue = 0, count = 0;
        for (int v = Math.Max(0, y - 1); v <= Math.Min(height - 1, y + 1); v++)
            for (int u = Math.Max(0, x - 1); u <= Math.Min(width - 1, x + 1); u++)
            {
                int i = (v * width + u) * 4;
                if (p[i + 3] == 0) continue;
                red += p[i];
                green += p[i + 1];
                blue += p[i + 2];
                count++;
            }
        if (count == 0) return;
        int at = (y * width + x) * 4;
        (p[at], p[at + 1], p[at + 2]) = ((byte)(red / count), (byte)(green / count), (byte)(blue / count));
    }
}
