namespace Ardo.Engine;

/// <summary>The glyphs of texts that were shaped lately, in room that is used again and again: a new text allocates nothing.</summary>
sealed class ShapedRuns
{
    const int Places = 1 << 13, Room = 1 << 15;

    /// <summary>A text has one place, by its hash; a later one with the same place pushes it out.</summary>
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

    /// <summary>Room for the glyphs of a text; when there is none left, all texts are forgotten.</summary>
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
