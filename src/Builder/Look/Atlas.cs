using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>Packs many sprites into one image, with a table of their positions.</summary>
public sealed class Atlas
{
    const int Width = 4096;
    // Pixels around each sprite that repeat its edge, so that texture filtering doesn't mix neighbouring sprites. One pixel of this gap is left when the image
    // is scaled down to a quarter.
    const int Gap = 4;

    readonly List<(SpriteImage Sprite, int X, int Y)> m_places = [];
    int m_height;

    Atlas() { }

    public static Atlas Pack(IEnumerable<SpriteImage> sprites)
    {
        var atlas = new Atlas();
        var drawn = new Dictionary<string, (int X, int Y)>();
        int x = 0, y = 0, row = 0;
        foreach (SpriteImage sprite in sprites.OrderByDescending(s => s.Bitmap.Height).ThenBy(s => s.Recipe.Name, StringComparer.Ordinal))
        {
            // Sprites that look the same share one position in the image.
            string look = $"{sprite.Bitmap.Width}x{sprite.Bitmap.Height}" + Convert.ToHexString(SHA256.HashData(sprite.Bitmap.GetPixelSpan()));
            if (drawn.TryGetValue(look, out (int X, int Y) twin))
            {
                atlas.m_places.Add((sprite, twin.X, twin.Y));
                continue;
            }
            int width = Whole(sprite.Bitmap.Width + 2 * Gap), height = Whole(sprite.Bitmap.Height + 2 * Gap);
            if (x + width > Width) (x, y, row) = (0, y + row, 0);
            atlas.m_places.Add((sprite, x + Gap, y + Gap));
            drawn.Add(look, (x + Gap, y + Gap));
            x += width;
            row = Math.Max(row, height);
        }
        atlas.m_height = y + row;
        return atlas;

        // Rounds up to a multiple of the gap, so that every pixel of a scaled-down image belongs to a single sprite.
        static int Whole(int size) => (size + Gap - 1) / Gap * Gap;
    }

    /// <summary>
    /// Returns the table as text. The first line holds the pixels per unit, each other line a sprite: name, position, size, borders (left, right, top, bottom)
    /// and overhang.
    /// </summary>
    public string Table()
    {
        const int Pixels = AtlasStep.PixelsPerUnit;
        var text = new StringBuilder().Append("pixels ").Append(Pixels).Append('\n');
        foreach ((SpriteImage sprite, int x, int y) in m_places.OrderBy(p => p.Sprite.Recipe.Name, StringComparer.Ordinal))
        {
            SpriteRecipe r = sprite.Recipe;
            float borderX = r.BorderX * Pixels, borderY = r.BorderY * Pixels;
            text.Append(CultureInfo.InvariantCulture,
                $"{r.Name} {x} {y} {sprite.Bitmap.Width} {sprite.Bitmap.Height} {borderX} {borderX} {borderY} {borderY} {r.Overhang * Pixels}\n");
        }
        return text.ToString();
    }

    public byte[] Png()
    {
        byte[] pixels = new byte[Width * m_height * 4];
        Parallel.ForEach(m_places, place => Copy(place.Sprite.Bitmap, pixels, place.X, place.Y));
        return PngFile.Encode(pixels, Width, m_height);
    }

    static void Copy(SKBitmap bitmap, byte[] to, int left, int top)
    {
        byte[] from = StraightAlpha.Of(bitmap);
        for (int y = -Gap; y < bitmap.Height + Gap; y++)
            for (int x = -Gap; x < bitmap.Width + Gap; x++)
            {
                int source = (Math.Clamp(y, 0, bitmap.Height - 1) * bitmap.Width + Math.Clamp(x, 0, bitmap.Width - 1)) * 4;
                from.AsSpan(source, 4).CopyTo(to.AsSpan(((top + y) * Width + left + x) * 4));
            }
    }
}
