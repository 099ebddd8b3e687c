namespace Ardo.Engine;

/// <summary>A texture with all glyphs in use. They are rendered when first needed, at the window's resolution.</summary>
sealed class GlyphAtlas : EngineSystem
{
    const int FirstSize = 1024, LargestSize = 4096, Gap = 1, Blank = 8;

    // Up to this height in pixels, glyphs are rendered at twice their size and averaged. Otherwise strokes at fractional pixel positions would look uneven.
    const float SmallPixels = 44;

    // Increases the coverage of a glyph's edges. Otherwise light text on a dark background would look too thin, since blending isn't linear.
    static readonly byte[] s_weight = [.. Enumerable.Range(0, 256).Select(coverage => (byte)MathF.Round(255 * MathF.Pow(coverage / 255f, 0.82f)))];

    readonly Dictionary<long, GlyphImage> m_images = [];
    readonly List<Label> m_labels = [];
    Texture? m_texture;
    float m_pixels = 1;
    int m_version;
    int m_x, m_y, m_row;
    bool m_moved;

    public Texture Texture => m_texture ?? Begin(FirstSize);

    /// <summary>Window pixels per canvas unit.</summary>
    public float Pixels => m_pixels;

    /// <summary>Increased when the atlas is rebuilt. Texture coordinates from earlier versions are invalid.</summary>
    public int Version => m_version;

    /// <summary>A filled area, for underlines and other shapes without a texture.</summary>
    public GlyphImage Solid => new(0, 0, 1, 1, U(Blank / 2f), V(Blank / 2f), U(Blank / 2f), V(Blank / 2f));

    public void Add(Label label) => m_labels.Add(label);

    public void Remove(Label label) => m_labels.Remove(label);

    public override void Run(Phase phase)
    {
        if (phase != Phase.Layout) return;
        float pixels = Math.Max(Device.ScreenSize.Y / Canvas.Height, 0.25f);
        if (pixels != m_pixels && Device.ScreenSize.Y >= 1)
        {
            m_pixels = pixels;
            Begin(FirstSize);
        }
        if (!m_moved) return;
        m_moved = false;
        foreach (Label label in m_labels) label.Redraw();
    }

    /// <summary>Returns the pixels per canvas unit at which a glyph of this font size is rendered. Small glyphs are rendered at twice their size.</summary>
    public float DrawnScale(float size) => size * m_pixels <= SmallPixels ? m_pixels * 2 : m_pixels;

    /// <summary>Returns the image of a glyph. rim widens it on all sides by this many canvas units, for outlines.</summary>
    public GlyphImage Get(FontFile file, ushort glyph, float size, float rim)
    {
        float scale = DrawnScale(size);
        int pixels = (int)MathF.Round(size * scale * 4), fat = (int)MathF.Round(rim * scale * 4);
        long key = glyph | (long)file.Id << 16 | (long)pixels << 24 | (long)fat << 44;
        if (m_images.TryGetValue(key, out GlyphImage image)) return image;
        image = Draw(file, glyph, pixels / 4f, fat / 4f, scale > m_pixels);
        return m_images[key] = image;
    }

    GlyphImage Draw(FontFile file, ushort glyph, float size, float rim, bool average)
    {
        byte[]? coverage = file.Draw(glyph, size, out int width, out int height, out int left, out int top);
        if (coverage == null) return default;
        if (rim > 0) coverage = GlyphEffects.Fatten(coverage, rim, ref width, ref height, ref left, ref top);
        if (average) coverage = GlyphEffects.Average(coverage, ref width, ref height);
        if (!Reserve(width, height, out int x, out int y)) return default;
        byte[] rgba = new byte[width * height * 4];
        Array.Fill(rgba, (byte)255);
        for (int i = 0; i < coverage.Length; i++) rgba[(i * 4) + 3] = s_weight[coverage[i]];
        Texture.Write(x, y, width, height, rgba);
        // Averaging moves the image by half a rendered pixel to the right and down.
        float shift = average ? -0.5f : 0;
        return new(left + shift, top + shift, width, height, U(x), V(y), U(x + width), V(y + height));
    }

    bool Reserve(int width, int height, out int x, out int y)
    {
        int size = Texture.Width;
        if (m_x + width + Gap > size) (m_x, m_y, m_row) = (Gap, m_y + m_row + Gap, 0);
        if (m_y + height + Gap > size || width + (2 * Gap) > size)
        {
            // Continues in a new texture. Labels that were drawn earlier in this frame still use the old one; all labels are drawn again in the next frame.
            Begin(Math.Min(size * 2, LargestSize));
            (x, y) = (0, 0);
            if (width + (2 * Gap) > Texture.Width || height + Blank + (2 * Gap) > Texture.Height) return false;
        }
        (x, y) = (m_x, m_y);
        m_x += width + Gap;
        m_row = Math.Max(m_row, height);
        return true;
    }

    Texture Begin(int size)
    {
        m_images.Clear();
        m_texture = new(size, size) { Name = "glyphs" };
        (m_x, m_y, m_row) = (Blank + Gap, Gap, Blank);
        byte[] white = new byte[Blank * Blank * 4];
        Array.Fill(white, (byte)255);
        m_texture.Write(0, 0, Blank, Blank, white);
        m_version++;
        m_moved = true;
        return m_texture;
    }

    float U(float x) => x / Texture.Width;

    float V(float y) => 1 - (y / Texture.Height);
}
