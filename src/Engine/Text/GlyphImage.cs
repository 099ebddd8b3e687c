namespace Ardo.Engine;

/// <summary>A glyph's texture coordinates in the atlas, and its box relative to the pen position in rendered pixels (y points down).</summary>
readonly record struct GlyphImage(float Left, float Top, float Width, float Height, float U0, float V0, float U1, float V1)
{
    public bool Empty => Width == 0;
}
