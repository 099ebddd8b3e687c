using System.Globalization;
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Lays out a text: shapes and measures it and breaks it into lines. Works without a window. Instances are reused for other texts.</summary>
sealed class TextLayout(Fonts fonts)
{
    const char Keycap = '\u20E3';

    readonly List<PlacedGlyph> m_glyphs = [];
    readonly List<TextLine> m_lines = [];
    TextStyle m_style;
    float m_limit;
    float m_pen;
    int m_firstGlyph, m_firstLetter;

    public MarkupText Text { get; } = new();
    public ReadOnlySpan<PlacedGlyph> Glyphs => CollectionsMarshal.AsSpan(m_glyphs);
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(m_lines);
    public TextStyle Style => m_style;
    public float Width { get; private set; }
    public float Height => m_lines.Count == 0 ? 0 : (m_lines.Count * m_style.LineStep) - m_style.LineSpacing;

    /// <summary>Whether a word had to be broken, in a script that separates words by spaces.</summary>
    public bool BrokeWord { get; private set; }

    /// <summary>Distance from the top of a line to its baseline. Capital letters are vertically centred in the line.</summary>
    public float Baseline => m_style.Size * (m_style.LineHeight + m_style.Face.Main.CapHeight) / 2;

    /// <summary>Lays out a text. <paramref name="limit"/> is the maximum width of a line; 0 never wraps.</summary>
    public void Set(ReadOnlySpan<char> source, in TextStyle style, float limit = 0)
    {
        Text.Read(source, style.Markup);
        Set(style, limit);
    }

    /// <summary>Lays out the same text again with another style or width.</summary>
    public void Set(in TextStyle style, float limit)
    {
        m_glyphs.Clear();
        m_lines.Clear();
        m_style = style;
        m_limit = limit > 0 ? limit + 0.01f : float.MaxValue;
        m_pen = Width = 0;
        BrokeWord = false;
        m_firstGlyph = m_firstLetter = 0;
        ReadOnlySpan<char> letters = Text.Letters;
        int at = 0;
        while (at < letters.Length)
        {
            if (letters[at] == '\n')
            {
                EndLine(m_glyphs.Count, ++at);
                continue;
            }
            int end = at;
            while (end < letters.Length && letters[end] != '\n' && !LineBreaks.IsSpace(letters[end])) end++;
            if (end > at) AddWord(letters, at, end);
            at = end;
            while (at < letters.Length && LineBreaks.IsSpace(letters[at])) AddSpace(letters, at++);
        }
        if (letters.Length > 0) EndLine(m_glyphs.Count, letters.Length);
    }

    /// <summary>
    /// Returns how many lines fit into a height, at least 1. The empty space above the first and below the last line's letters may extend beyond that height.
    /// </summary>
    public int LinesWithin(float height)
    {
        float air = Math.Max(m_style.LineHeight - 1, 0) * m_style.Size;
        return Math.Max(1, (int)((height + m_style.LineSpacing + air + 0.5f) / m_style.LineStep));
    }

    /// <summary>Cuts the text at a number of lines and a width, and ends it with "…".</summary>
    public void Cut(int lines, float width)
    {
        if (m_lines.Count == 0 || (m_lines.Count <= lines && m_lines[^1].Width <= width + 0.5f)) return;
        if (m_lines.Count > lines) m_lines.RemoveRange(lines, m_lines.Count - lines);
        TextLine last = m_lines[^1];
        ShapedGlyph dots = Shape("\u2026", m_style.Face.Main)[0];
        float room = width - (dots.Advance * m_style.Size);
        int end = last.EndGlyph;
        while (end > last.FirstGlyph && (m_glyphs[end - 1].X + m_glyphs[end - 1].Advance > room || LineBreaks.IsSpace(Text.Letters[m_glyphs[end - 1].Letter])))
            end--;
        // Removes combining marks together with their letter.
        while (end > last.FirstGlyph && end < m_glyphs.Count && m_glyphs[end].Letter == m_glyphs[end - 1].Letter) end--;
        int letter = end < m_glyphs.Count ? m_glyphs[end].Letter : last.EndLetter - 1;
        float pen = end > last.FirstGlyph ? m_glyphs[end - 1].X + m_glyphs[end - 1].Advance : 0;
        m_glyphs.RemoveRange(end, m_glyphs.Count - end);
        m_glyphs.Add(new()
        {
            File = m_style.Face.Main, Glyph = dots.Glyph, Letter = letter, X = pen, Y = (m_lines.Count - 1) * m_style.LineStep,
            Advance = dots.Advance * m_style.Size,
        });
        m_lines[^1] = last with { EndGlyph = m_glyphs.Count, EndLetter = letter, Width = pen + (dots.Advance * m_style.Size) };
        Width = m_lines.Max(line => line.Width);
    }

    /// <summary>Returns the distance of a character's left edge from the left end of its line.</summary>
    public float LetterX(in TextLine line, int letter)
    {
        float x = 0;
        for (int i = line.FirstGlyph; i < line.EndGlyph; i++)
        {
            if (m_glyphs[i].Letter >= letter) return m_glyphs[i].X;
            x = m_glyphs[i].X + m_glyphs[i].Advance;
        }
        return x;
    }

    public int LineOf(int letter)
    {
        for (int i = 0; i < m_lines.Count - 1; i++) if (letter < m_lines[i].EndLetter) return i;
        return m_lines.Count - 1;
    }

    void AddSpace(ReadOnlySpan<char> letters, int at)
    {
        float advance = letters[at] == '\u200B' ? 0 : Advance(Shape(" ", m_style.Face.Main)) * (letters[at] == '\t' ? 4 : 1);
        Place(new() { File = m_style.Face.Main, Letter = at, Advance = advance });
    }

    void AddWord(ReadOnlySpan<char> letters, int start, int end)
    {
        int first = m_glyphs.Count;
        float left = m_pen;
        while (start < end)
        {
            (int stop, FontFile file) = Run(letters, start, end);
            foreach (ShapedGlyph glyph in Shape(letters[start..stop], file))
            {
                Place(new() { File = file, Glyph = glyph.Glyph, Letter = start + glyph.Cluster, Advance = glyph.Advance * m_style.Size }, glyph);
            }
            start = stop;
        }
        if (m_pen - m_style.LetterSpacing <= m_limit) return;
        bool fillsLine = LineBreaks.IsThai(letters[m_glyphs[first].Letter]) || LineBreaks.IsHangul(letters[m_glyphs[first].Letter]);
        if (first > m_firstGlyph && (m_pen - left <= m_limit || !fillsLine)) Wrap(first);
        if (m_pen <= m_limit) return;
        BrokeWord |= !fillsLine;
        BreakWord(letters, Math.Max(first, m_firstGlyph));
    }

    /// <summary>Breaks the last word of the line, at positions that its script allows, until all parts fit.</summary>
    void BreakWord(ReadOnlySpan<char> letters, int first)
    {
        for (int i = first; i < m_glyphs.Count; i++)
        {
            PlacedGlyph glyph = m_glyphs[i];
            if (glyph.X + glyph.Advance <= m_limit) continue;
            int at = i;
            while (at > m_firstGlyph && !IsBreak(letters, at)) at--;
            if (at == m_firstGlyph)
            {
                // Not even one cluster fits, so it gets a line of its own.
                at = i;
                do at++; while (at < m_glyphs.Count && !IsBreak(letters, at));
                if (at >= m_glyphs.Count) return;
            }
            Wrap(at);
            i = at - 1;
        }
    }

    bool IsBreak(ReadOnlySpan<char> letters, int glyph)
    {
        int letter = m_glyphs[glyph].Letter;
        return letter > 0 && letter != m_glyphs[glyph - 1].Letter && LineBreaks.Allowed(letters[letter - 1], letters[letter]);
    }

    /// <summary>Ends the line before a glyph and moves the following glyphs to the next line.</summary>
    void Wrap(int glyph)
    {
        float shift = m_glyphs[glyph].X;
        float pen = m_pen;
        EndLine(glyph, m_glyphs[glyph].Letter);
        m_pen = pen - shift;
        foreach (ref PlacedGlyph moved in CollectionsMarshal.AsSpan(m_glyphs)[glyph..])
        {
            moved.X -= shift;
            moved.Y += m_style.LineStep;
        }
    }

    void EndLine(int endGlyph, int endLetter)
    {
        int last = endGlyph;
        while (last > m_firstGlyph && LineBreaks.IsSpace(Text.Letters[m_glyphs[last - 1].Letter])) last--;
        float width = last > m_firstGlyph ? m_glyphs[last - 1].X + m_glyphs[last - 1].Advance : 0;
        m_lines.Add(new(m_firstGlyph, endGlyph, m_firstLetter, endLetter, width));
        Width = Math.Max(Width, width);
        (m_firstGlyph, m_firstLetter, m_pen) = (endGlyph, endLetter, 0);
    }

    void Place(PlacedGlyph glyph, ShapedGlyph shaped = default)
    {
        glyph.X = m_pen;
        glyph.ShiftX = shaped.X * m_style.Size;
        glyph.Y = (m_lines.Count * m_style.LineStep) - (shaped.Y * m_style.Size);
        m_glyphs.Add(glyph);
        m_pen += glyph.Advance + (glyph.Advance > 0 ? m_style.LetterSpacing : 0);
    }

    /// <summary>
    /// Finds the part from the start position on that has a single style and can be rendered with a single font file. Returns the part's end and that font
    /// file.
    /// </summary>
    (int End, FontFile File) Run(ReadOnlySpan<char> letters, int start, int end)
    {
        FontFile? file = null;
        int at = start;
        while (at < end && (at == start || LookAt(at) == LookAt(start)))
        {
            int length = letters[at] < 0x80 && (at + 1 == end || letters[at + 1] < 0x80) ? 1 : StringInfo.GetNextTextElementLength(letters[at..end]);
            // A keycap symbol is drawn around its digit, so both must come from the same font file.
            FontFile wanted = FaceAt(at).For(letters[at + length - 1] == Keycap ? Keycap : CodePoint(letters, at));
            if (file != null && wanted != file) break;
            file = wanted;
            at += length;
        }
        return (at, file!);
    }

    TextLook LookAt(int letter) => Text.Format(letter).Look & TextLook.Bold;

    FontFace FaceAt(int letter) => LookAt(letter) == 0 ? m_style.Face : fonts.Face(m_style.Face.Bold);

    static int CodePoint(ReadOnlySpan<char> letters, int at) =>
        char.IsHighSurrogate(letters[at]) && at + 1 < letters.Length && char.IsLowSurrogate(letters[at + 1])
            ? char.ConvertToUtf32(letters[at], letters[at + 1]) : letters[at];

    ReadOnlySpan<ShapedGlyph> Shape(ReadOnlySpan<char> text, FontFile file) => file.Shape(text, fonts.Buffer);

    float Advance(ReadOnlySpan<ShapedGlyph> glyphs) => glyphs.Length == 0 ? 0 : glyphs[0].Advance * m_style.Size;
}
