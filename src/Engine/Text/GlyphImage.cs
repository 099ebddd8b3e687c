namespace Ardo.Engine;

/// <summary>Where a drawn glyph lies in the atlas, and its box around the pen in drawn pixels (y downwards).</summary>
readonly record struct GlyphImage(float Left, float Top, float Width, float Height, float U0, float V0, float U1, float V1)
{
    public bool Empty => Width == 0;
}
