namespace Ardo.Engine;

/// <summary>A cache for the glyphs of shaped texts. It uses fixed buffers, so that adding a text allocates nothing.</summary>
sealed class ShapedRuns
{
    const int Places = 1 << 13, Room = 1 << 15;

    /// <summary>The cached texts by hash. A text replaces an earlier one with the same index.</summary>
    readonly Run[] m_runs = new Run[Places];

    char[] m_letters = new char[Room];
    ShapedGlyph[] m_glyphs = new ShapedGlyph[Room];
    int m_usedLetters, m_usedGlyphs;

    public bool TryFind(ReadOnlySpan<char> text, out ReadOnlySpan<ShapedGlyph> glyphs)
    {
        Run run = m_runs[PlaceOf(text)];
        glyphs = m_glyphs.AsSpan(run.FirstGlyph, run.Glyphs);
        return text.SequenceEqual(m_letters.AsSpan(run.FirstLetter, run.Letters));
    }

    /// <summary>Adds a text and returns the span for its glyphs. If the buffers are full, the whole cache is cleared first.</summary>
    public Span<ShapedGlyph> Add(ReadOnlySpan<char> text, int glyphs)
    {
        if (m_usedLetters + text.Length > m_letters.Length || m_usedGlyphs + glyphs > m_glyphs.Length)
        {
            Array.Clear(m_runs);
            m_usedLetters = m_usedGlyphs = 0;
            if (text.Length > m_letters.Length) m_letters = new char[text.Length];
            if (glyphs > m_glyphs.Length) m_glyphs = new ShapedGlyph[glyphs];
        }
        Run run = m_runs[PlaceOf(text)] = new(m_usedLetters, text.Length, m_usedGlyphs, glyphs);
        text.CopyTo(m_letters.AsSpan(m_usedLetters));
        m_usedLetters += text.Length;
        m_usedGlyphs += glyphs;
        return m_glyphs.AsSpan(run.FirstGlyph, glyphs);
    }

    static int PlaceOf(ReadOnlySpan<char> text) => string.GetHashCode(text) & (Places - 1);

    readonly record struct Run(int FirstLetter, int Letters, int FirstGlyph, int Glyphs);
}
