namespace Ardo.Engine;

/// <summary>A widget that shows text. Its size is up to date as soon as the text is set, even without a window.</summary>
public class Label : Widget
{
    /// <summary>Font size down to which a single-line label shrinks before it wraps, and the smallest font size for any label.</summary>
    const float Readable = 14, Smallest = 10;

    readonly TextLayout m_layout = new(App.System<Fonts>());
    readonly GlyphAtlas m_atlas = App.System<GlyphAtlas>();
    string m_text = "", m_face = "text";
    int m_fontSize = 16, m_shown = int.MaxValue, m_atlasVersion;
    float m_letterSpacing, m_lineSpacing, m_lineHeight = 1.3f, m_effectDistance = 1.5f;
    bool m_markup = true, m_oneLine, m_gradient, m_stale = true, m_fitting;
    LabelFit m_fit;
    LabelEffect m_effect;
    TextAlign m_align;
    Color m_effectColor = new(8 / 255f, 16 / 255f, 15 / 255f, 0.75f), m_top = Color.White, m_bottom = Color.White;

    public string Text { get => m_text; set => Change(ref m_text, value ?? ""); }

    /// <summary>Whether tags in square brackets set colours and styles.</summary>
    public bool Markup { get => m_markup; set => Change(ref m_markup, value); }

    /// <summary>Name of the font face: "text", "strong", "title" or "damage".</summary>
    public string Face { get => m_face; set => Change(ref m_face, value); }
    public int FontSize { get => m_fontSize; set => Change(ref m_fontSize, Math.Max(value, 1)); }
    public LabelFit Fit { get => m_fit; set => Change(ref m_fit, value); }

    /// <summary>Whether the text shrinks before it wraps, down to font size 14, as for captions.</summary>
    public bool OneLine { get => m_oneLine; set => Change(ref m_oneLine, value); }
    public float LetterSpacing { get => m_letterSpacing; set => Change(ref m_letterSpacing, value); }

    /// <summary>Additional space between lines, in canvas units.</summary>
    public float LineSpacing { get => m_lineSpacing; set => Change(ref m_lineSpacing, value); }

    /// <summary>Line height as a multiple of the font size.</summary>
    public float LineHeight { get => m_lineHeight; set => Change(ref m_lineHeight, value); }

    public TextAlign Align { get => m_align; set => Paint(ref m_align, value); }
    public LabelEffect Effect { get => m_effect; set => Paint(ref m_effect, value); }
    public Color EffectColor { get => m_effectColor; set => Paint(ref m_effectColor, value); }

    /// <summary>Distance of the shadow, or thickness of the outline, in canvas units.</summary>
    public float EffectDistance { get => m_effectDistance; set => Paint(ref m_effectDistance, value); }

    /// <summary>Whether each letter has a colour gradient from <see cref="GradientTop"/> to <see cref="GradientBottom"/>.</summary>
    public bool Gradient { get => m_gradient; set => Paint(ref m_gradient, value); }
    public Color GradientTop { get => m_top; set => Paint(ref m_top, value); }
    public Color GradientBottom { get => m_bottom; set => Paint(ref m_bottom, value); }

    /// <summary>Number of characters that are drawn. The layout is that of the whole text, so shown characters don't move.</summary>
    public int ShownLetters { get => m_shown; set => Paint(ref m_shown, value); }

    /// <summary>Returns the opacity of a character, 0 to 1. The label must be redrawn when the result changes. Null draws all fully opaque.</summary>
    internal Func<int, float>? Presence { get; set; }

    /// <summary>Size of the text in canvas units.</summary>
    public Vector2 TextSize => new(MathF.Ceiling(Layout.Width - 0.01f), MathF.Ceiling(Layout.Height - 0.01f));

    public override Texture? mainTexture { get => m_atlas.Texture; set { } }

    internal TextLayout Layout
    {
        get
        {
            if (m_stale) Arrange();
            return m_layout;
        }
    }

    /// <summary>Returns the text with its square brackets escaped, so that a label doesn't take them for markup.</summary>
    public static string Escape(string text) => text.Replace("[", "[" + MarkupText.Joiner);

    /// <summary>Returns how many characters of a text fit into the label at its full font size, at least 1.</summary>
    public int Fitting(string text)
    {
        if (m_fit is LabelFit.Grow or LabelFit.GrowDown) return Math.Max(text.Length, 1);
        TextLayout layout = App.System<Fonts>().Scratch;
        layout.Set(text, Style(m_fontSize), Width);
        int lines = layout.LinesWithin(Height);
        return lines >= layout.Lines.Length ? Math.Max(text.Length, 1) : Math.Max(layout.Text.Source(layout.Lines[lines - 1].EndLetter), 1);
    }

    /// <summary>Returns the index in <see cref="Text"/> of the character at a point in local space; −1 if there is none.</summary>
    public int CharacterAt(Vector3 point)
    {
        TextLayout layout = Layout;
        int line = (int)MathF.Floor((LineStart(0).Y - point.Y) / layout.Style.LineStep);
        if (line < 0 || line >= layout.Lines.Length) return -1;
        float x = point.X - LineStart(line).X;
        foreach (PlacedGlyph glyph in layout.Glyphs[layout.Lines[line].FirstGlyph..layout.Lines[line].EndGlyph])
            if (glyph.X <= x && x < glyph.X + glyph.Advance) return layout.Text.Source(glyph.Letter);
        return -1;
    }

    /// <summary>Returns the width of a text on a single line at the label's full font size.</summary>
    public float WidthOf(string text)
    {
        TextLayout layout = App.System<Fonts>().Scratch;
        layout.Set(text, Style(m_fontSize));
        return layout.Width;
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols) => Print(verts, uvs, cols, m_effect);

    /// <summary>Adds quads for the text with an effect: first those of the effect, then those of the letters.</summary>
    protected void Print(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, LabelEffect effect)
    {
        m_atlasVersion = m_atlas.Version;
        new LabelPainter(this, m_atlas, verts, uvs, cols).Paint(effect);
    }

    /// <summary>Returns the left end and the top of a line in local space.</summary>
    internal virtual Vector2 LineStart(int line)
    {
        TextLayout layout = Layout;
        Rect area = Area;
        Vector2 pivot = Pivot.Offset();
        float across = m_align switch { TextAlign.Left => 0, TextAlign.Center => 0.5f, TextAlign.Right => 1, _ => pivot.X };
        float width = line < layout.Lines.Length ? layout.Lines[line].Width : 0;
        float top = area.Y + area.Height - ((1 - pivot.Y) * (area.Height - Math.Max(layout.Height, layout.Style.LineStep)));
        return new(area.X + (across * (area.Width - width)), top - (line * layout.Style.LineStep));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_atlas.Add(this);
        if (m_atlasVersion != m_atlas.Version) Redraw();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_atlas.Remove(this);
    }

    protected override void OnResized()
    {
        base.OnResized();
        if (!m_fitting) Restart();
    }

    TextStyle Style(float size) => new(App.System<Fonts>().Face(m_face), size, m_markup, m_letterSpacing, m_lineSpacing, m_lineHeight);

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Restart();
    }

    void Paint<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    void Restart()
    {
        m_stale = true;
        Redraw();
        // These two modes change the widget's own size, so the text must be laid out now and not only when its layout is next read.
        if (m_fit is LabelFit.Grow or LabelFit.GrowDown && Node != null) Arrange();
    }

    void Arrange()
    {
        m_stale = false;
        SetLayout(m_layout, Style(m_fontSize));
    }

    private protected virtual void SetLayout(TextLayout layout, TextStyle style)
    {
        switch (m_fit)
        {
            case LabelFit.Shrink:
                Shrink(style);
                break;
            case LabelFit.Cut:
                layout.Set(m_text, style);
                int lines = layout.LinesWithin(Height);
                if (lines > 1) layout.Set(style, Width);
                layout.Cut(lines, Width);
                break;
            case LabelFit.Grow:
                layout.Set(m_text, style);
                TakeSize((int)TextSize.X, Math.Max((int)TextSize.Y, OneLineHeight(style)));
                break;
            case LabelFit.GrowDown:
                layout.Set(m_text, style, Width);
                TakeSize(Width, Math.Max((int)TextSize.Y, OneLineHeight(style)));
                break;
        }
    }

    void Shrink(TextStyle style)
    {
        m_layout.Set(m_text, style, Width);
        while (style.Size > Smallest && !Fits(style.Size))
        {
            style = style with { Size = style.Size - 1 };
            m_layout.Set(style, Width);
        }
    }

    bool Fits(float size)
    {
        if (m_oneLine && size > Readable && m_layout.Lines.Length > 1 && !m_text.Contains('\n')) return false;
        return m_layout.Lines.Length <= m_layout.LinesWithin(Height) && m_layout.Width <= Width + 0.5f && !m_layout.BrokeWord;
    }

    // Minimum height of a label that grows. An empty label has the height of one line, so that widgets anchored to it don't move when it gets a text.
    static int OneLineHeight(in TextStyle style) => (int)MathF.Ceiling((style.Size * style.LineHeight) - 0.01f);

    void TakeSize(int width, int height)
    {
        m_fitting = true;
        Width = width;
        Height = height;
        m_fitting = false;
    }
}
