namespace Ardo.Engine;

/// <summary>Shows the text of an input field with selection and caret. Text that is longer than the field is scrolled and clipped.</summary>
sealed class FieldText : Label
{
    const float CaretWidth = 2;

    /// <summary>The number of lines that a field must have room for to wrap its text. A field with less height has a single line that scrolls.</summary>
    const int LinesToWrap = 3;

    static readonly Color s_selection = new(219 / 255f, 120 / 255f, 64 / 255f, 0.55f);

    float m_scroll;
    int m_caret = -1, m_from, m_to;

    public FieldText() => (Markup, Align) = (false, TextAlign.Left);

    /// <summary>
    /// Selects a range of characters and sets the caret; −1 hides the caret. Scrolls so that the character at the index <paramref name="visible"/> is in view.
    /// </summary>
    public void Mark(int caret, int from, int to, int visible)
    {
        (m_caret, m_from, m_to) = (caret, from, to);
        Follow(visible);
        Redraw();
    }

    /// <summary>Returns the index of the character whose left edge is closest to a point in local space.</summary>
    public int LetterNear(Vector3 point)
    {
        TextLayout layout = Layout;
        if (layout.Lines.Length == 0) return 0;
        int index = Math.Clamp((int)((LineStart(0).Y - point.Y) / layout.Style.LineStep), 0, layout.Lines.Length - 1);
        TextLine line = layout.Lines[index];
        float x = point.X - LineStart(index).X;
        foreach (PlacedGlyph glyph in layout.Glyphs[line.FirstGlyph..line.EndGlyph])
        {
            if (x < glyph.X + (glyph.Advance / 2)) return glyph.Letter;
        }
        return index == layout.Lines.Length - 1 ? layout.Text.Length : Math.Max(line.EndLetter - 1, line.FirstLetter);
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
        for (int i = 0; i < Math.Max(Layout.Lines.Length, 1); i++) AddMarks(i, verts, uvs, cols, selection: true);
        base.OnFill(verts, uvs, cols);
        for (int i = 0; i < Math.Max(Layout.Lines.Length, 1); i++) AddMarks(i, verts, uvs, cols, selection: false);
        CutAtEdges(verts, uvs);
    }

    internal override Vector2 LineStart(int line) => base.LineStart(line) - new Vector2(m_scroll, 0);

    private protected override void SetLayout(TextLayout layout, TextStyle style)
    {
        layout.Set(Text, style);
        if (layout.LinesWithin(Height) >= LinesToWrap) layout.Set(style, Width);
    }

    void Follow(int letter)
    {
        if (letter < 0 || Layout.Lines.Length == 0)
        {
            m_scroll = 0;
            return;
        }
        float x = Layout.LetterX(Layout.Lines[Layout.LineOf(letter)], letter), room = Width - CaretWidth;
        m_scroll = Math.Clamp(m_scroll, x - room, x);
        m_scroll = Math.Clamp(m_scroll, 0, Math.Max(Layout.Width - room, 0));
    }

    void AddMarks(int index, List<Vector3> verts, List<Vector2> uvs, List<Color> cols, bool selection)
    {
        TextLayout layout = Layout;
        TextLine line = index < layout.Lines.Length ? layout.Lines[index] : default;
        Vector2 start = LineStart(index);
        float height = layout.Style.LineStep;
        if (selection && m_from < m_to && m_from < line.EndLetter && m_to > line.FirstLetter)
        {
            Add(layout.LetterX(line, m_from), layout.LetterX(line, m_to), s_selection);
        }
        if (!selection && m_caret >= 0 && (layout.Lines.Length == 0 || layout.LineOf(m_caret) == index))
        {
            float x = layout.LetterX(line, m_caret);
            Add(x, x + CaretWidth, Color);
        }

        void Add(float from, float to, Color color)
        {
            verts.Add(new(start.X + from, start.Y - height, 0));
            verts.Add(new(start.X + from, start.Y, 0));
            verts.Add(new(start.X + to, start.Y, 0));
            verts.Add(new(start.X + to, start.Y - height, 0));
            GlyphImage solid = App.System<GlyphAtlas>().Solid;
            for (int i = 0; i < 4; i++)
            {
                uvs.Add(new(solid.U0, solid.V0));
                cols.Add(color);
            }
        }
    }

    /// <summary>Clips all quads at the field's edges. Their sides are vertical, so only x and u have to be adjusted.</summary>
    void CutAtEdges(List<Vector3> verts, List<Vector2> uvs)
    {
        Rect area = Area;
        for (int i = 0; i + 3 < verts.Count; i += 4)
        {
            float from = verts[i].X, to = verts[i + 2].X, width = to - from;
            float left = Math.Clamp(from, area.X, area.X + area.Width), right = Math.Clamp(to, area.X, area.X + area.Width);
            if (width <= 0 || (left == from && right == to)) continue;
            float u = uvs[i].X, share = (uvs[i + 2].X - u) / width;
            for (int corner = 0; corner < 4; corner++)
            {
                float x = corner < 2 ? left : right;
                verts[i + corner] = verts[i + corner] with { X = x };
                uvs[i + corner] = uvs[i + corner] with { X = u + ((x - from) * share) };
            }
        }
    }
}
