namespace Ardo.Engine;

/// <summary>Image operations on the coverage of a rendered glyph.</summary>
static class GlyphEffects
{
    /// <summary>Widens the glyph by a radius in pixels on all sides.</summary>
    public static byte[] Fatten(byte[] from, float radius, ref int width, ref int height, ref int left, ref int top)
    {
        int reach = (int)MathF.Ceiling(radius);
        (int oldWidth, int oldHeight) = (width, height);
        width += 2 * reach;
        height += 2 * reach;
        left -= reach;
        top -= reach;
        byte[] to = new byte[width * height];
        for (int dy = -reach; dy <= reach; dy++)
        {
            for (int dx = -reach; dx <= reach; dx++)
            {
                int strength = (int)(Math.Clamp(radius + 0.5f - MathF.Sqrt((dx * dx) + (dy * dy)), 0, 1) * 256);
                if (strength == 0) continue;
                for (int y = 0; y < oldHeight; y++)
                {
                    ReadOnlySpan<byte> source = from.AsSpan(y * oldWidth, oldWidth);
                    Span<byte> target = to.AsSpan(((y + dy + reach) * width) + dx + reach, oldWidth);
                    for (int x = 0; x < source.Length; x++) target[x] = Math.Max(target[x], (byte)(source[x] * strength >> 8));
                }
            }
        }
        return to;
    }

    /// <summary>Replaces each pixel by the average of four neighbours. The result has one more column and row.</summary>
    public static byte[] Average(byte[] from, ref int width, ref int height)
    {
        (int oldWidth, int oldHeight) = (width, height);
        width++;
        height++;
        byte[] to = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++) to[(y * width) + x] = (byte)((At(x - 1, y - 1) + At(x, y - 1) + At(x - 1, y) + At(x, y) + 2) / 4);
        }
        return to;

        int At(int x, int y) => x < 0 || y < 0 || x >= oldWidth || y >= oldHeight ? 0 : from[(y * oldWidth) + x];
    }
}
