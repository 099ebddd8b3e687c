/*
 * Turns a label's laid-out text into quads by appending to the vertex, UV and colour lists passed
 * in. Paint runs Letters once for the effect, if there is one, and once for the text itself, so
 * the effect's quads come first in the lists. For each shown glyph, Letters works out colour and
 * pen position, then Letter adds the image from the atlas and Rules adds any lines. All of them
 * end in Quad, which keeps the three lists in step.
 */
namespace Ardo.Engine;

/// <summary>Creates the quads for a label's text: first its effect, then its letters, underlines and strike-through lines.</summary>
readonly ref struct LabelPainter(Label label, GlyphAtlas atlas, List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
{
    const float Slant = 0.2f;

    /// <summary>
    /// Reading Layout arranges the text first if it is stale, so the painter starts from current
    /// lines and glyphs.
    /// </summary>
    readonly TextLayout m_layout = label.Layout;

    public void Paint(LabelEffect effect)
    {
        if (m_layout.Lines.Length == 0) return;
        float distance = label.EffectDistance;
        switch (effect)
        {
            case LabelEffect.Shadow:
                // Y points up in local space, so the negative distance puts the shadow below the
                // text.
                Letters(label.EffectColor, new(0, -distance), 0);
                break;
            case LabelEffect.Outline or LabelEffect.Outline8:
                Letters(label.EffectColor, default, distance);
                break;
        }
        Letters(null, default, 0);
    }

    void Letters(Color? effect, Vector2 move, float rim)
    {
        for (int i = 0; i < m_layout.Lines.Length; i++)
        {
            TextLine line = m_layout.Lines[i];
            Vector2 start = label.LineStart(i) + move;
            // Undoes the line's offset, since each glyph's Y already includes it.
            start.Y += i * m_layout.Style.LineStep;
            foreach (PlacedGlyph glyph in m_layout.Glyphs[line.FirstGlyph..line.EndGlyph])
            {
                // Leaves only this line; a later line stops at its own first hidden glyph.
                if (glyph.Letter >= label.ShownLetters) break;
                // A glyph placed at the end of the text has no format of its own and takes that of
                // the last character.
                TextFormat format = m_layout.Text.Format(Math.Min(glyph.Letter, m_layout.Text.Length - 1));
                Color color = effect ?? (format.Color is { } own ? own with { A = own.A * label.Color.A } : label.Color);
                // Opacities multiply: an effect of 0.75 on a label of 0.5 gives 0.375, so effects
                // fade with their text.
                if (effect is { } under) color = under with { A = under.A * label.Color.A * (format.Color?.A ?? 1) };
                if (label.Presence is { } presence) color.A *= presence(glyph.Letter);
                Vector2 pen = start + new Vector2(glyph.X, -glyph.Y - m_layout.Baseline);
                pen.Y = MathF.Round(pen.Y * atlas.Pixels) / atlas.Pixels; // Rounding to whole pixels keeps horizontal strokes sharp.
                Letter(glyph, pen, format, color, rim, effect == null);
                if ((format.Look & (TextLook.Underline | TextLook.Strike)) != 0) Rules(glyph, pen, format.Look, color, rim);
            }
        }
    }

    void Letter(in PlacedGlyph glyph, Vector2 pen, in TextFormat format, Color color, float rim, bool gradient)
    {
        if (glyph.Glyph == 0 && LineBreaks.IsSpace(m_layout.Text.Letters[glyph.Letter])) return;
        float size = m_layout.Style.Size;
        GlyphImage image = atlas.Get(glyph.File, glyph.Glyph, size, rim);
        if (image.Empty) return;
        // Canvas units per atlas pixel, which converts the image's offsets and size.
        float unit = 1 / atlas.DrawnScale(size);
        float left = pen.X + glyph.ShiftX + (image.Left * unit), top = pen.Y - (image.Top * unit);
        Vector2 from = new(left, top - (image.Height * unit)), to = new(left + (image.Width * unit), top);
        bool slanted = (format.Look & TextLook.Italic) != 0;
        // The slant pivots on the baseline: an edge 10 units above it moves 2 to the right, one 5
        // below moves 1 to the left.
        Quad(from, to, new(image.U0, image.V1), new(image.U1, image.V0),
            slanted ? (from.Y - pen.Y) * Slant : 0, slanted ? (to.Y - pen.Y) * Slant : 0, color, gradient && label.Gradient);
    }

    void Rules(in PlacedGlyph glyph, Vector2 pen, TextLook look, Color color, float rim)
    {
        float size = m_layout.Style.Size, thick = Math.Max(size / 16, 1);
        if ((look & TextLook.Underline) != 0) Rule(pen, -size * 0.14f, glyph.Advance, thick, color, rim);
        if ((look & TextLook.Strike) != 0) Rule(pen, size * 0.28f, glyph.Advance, thick, color, rim);
    }

    void Rule(Vector2 pen, float up, float width, float thick, Color color, float rim)
    {
        GlyphImage solid = atlas.Solid;
        Vector2 uv = new(solid.U0, solid.V0);
        // Both UV corners are the same point, so the quad has one flat colour.
        Quad(pen + new Vector2(-rim, up - (thick / 2) - rim), pen + new Vector2(width + rim, up + (thick / 2) + rim), uv, uv, 0, 0, color, false);
    }

    void Quad(Vector2 from, Vector2 to, Vector2 uvFrom, Vector2 uvTo, float leanLow, float leanHigh, Color color, bool gradient)
    {
        // Corners run bottom left, top left, top right, bottom right; UVs and colours must follow
        // the same order.
        verts.Add(new(from.X + leanLow, from.Y, 0));
        verts.Add(new(from.X + leanHigh, to.Y, 0));
        verts.Add(new(to.X + leanHigh, to.Y, 0));
        verts.Add(new(to.X + leanLow, from.Y, 0));
        uvs.Add(uvFrom);
        uvs.Add(new(uvFrom.X, uvTo.Y));
        uvs.Add(uvTo);
        uvs.Add(new(uvTo.X, uvFrom.Y));
        Color top = gradient ? Times(color, label.GradientTop) : color, bottom = gradient ? Times(color, label.GradientBottom) : color;
        cols.Add(bottom);
        cols.Add(top);
        cols.Add(top);
        cols.Add(bottom);
    }

    static Color Times(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
