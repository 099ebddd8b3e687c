using HarfBuzzSharp;
using StbTrueTypeSharp;

namespace Ardo.Engine;

/// <summary>A loaded font file. Shapes text into glyphs and renders glyphs.</summary>
sealed class FontFile : IDisposable
{
    readonly Blob m_blob;
    readonly Face m_face;
    readonly Font m_font;
    readonly StbTrueType.stbtt_fontinfo m_outlines;
    readonly Feature[] m_features;
    ShapedRuns? m_runs;

    /// <param name="high">Height to which capital letters are scaled, as a share of the font size; 0 keeps the font's own height.</param>
    public unsafe FontFile(int id, string path, Feature[] features, float high = 0)
    {
        Id = id;
        m_features = features;
        byte[] file = File.ReadAllBytes(path);
        m_outlines = StbTrueType.CreateFont(file, 0) ?? throw new InvalidDataException("not a TrueType font");
        // Shares the copy in m_outlines, which the garbage collector doesn't move. On Windows, Blob.FromFile doesn't find every path.
        m_blob = new((nint)m_outlines.data, file.Length, MemoryMode.ReadOnly);
        m_face = new(m_blob, 0);
        m_font = new(m_face);
        int units = m_face.UnitsPerEm;
        m_font.SetScale(units, units);
        m_font.SetFunctionsOpenType();
        Unit = 1f / units;
        CapHeight = m_font.OpenTypeMetrics.TryGetPosition(OpenTypeMetricsTag.CapHeight, out int caps) && caps > 0 ? caps * Unit : 0.7f;
        if (high > 0) (Unit, CapHeight) = (Unit * high / CapHeight, high);
    }

    public int Id { get; }

    /// <summary>Size of a font unit as a share of the font size.</summary>
    public float Unit { get; }

    /// <summary>Height of capital letters as a share of the font size.</summary>
    public float CapHeight { get; }

    public bool Has(int codePoint) => m_font.TryGetNominalGlyph(codePoint, out _);

    /// <summary>Returns the glyphs of a text that consists of characters of this font only. The span is valid until the next call.</summary>
    public ReadOnlySpan<ShapedGlyph> Shape(ReadOnlySpan<char> text, HarfBuzzSharp.Buffer buffer)
    {
        m_runs ??= new();
        if (m_runs.TryFind(text, out ReadOnlySpan<ShapedGlyph> known)) return known;
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        m_font.Shape(buffer, m_features);
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> places = buffer.GetGlyphPositionSpan();
        Span<ShapedGlyph> run = m_runs.Add(text, infos.Length);
        for (int i = 0; i < run.Length; i++)
        {
            run[i] = new((ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                places[i].XAdvance * Unit, places[i].XOffset * Unit, places[i].YOffset * Unit);
        }
        return run;
    }

    /// <summary>
    /// Renders a glyph at a size in pixels as one coverage byte per pixel; null if it is blank. left and top are relative to the pen position, y points down.
    /// </summary>
    public unsafe byte[]? Draw(int glyph, float size, out int width, out int height, out int left, out int top)
    {
        float scale = size * Unit;
        int right, bottom, x, y;
        StbTrueType.stbtt_GetGlyphBitmapBox(m_outlines, glyph, scale, scale, &x, &y, &right, &bottom);
        (left, top, width, height) = (x, y, right - x, bottom - y);
        if (width <= 0 || height <= 0) return null;
        byte[] coverage = new byte[width * height];
        fixed (byte* first = coverage) StbTrueType.stbtt_MakeGlyphBitmap(m_outlines, first, width, height, width, scale, scale, glyph);
        return coverage;
    }

    public void Dispose()
    {
        m_font.Dispose();
        m_face.Dispose();
        m_blob.Dispose();
        m_outlines.Dispose();
    }
}
