namespace Ardo.Engine;

/// <summary>A glyph with its position in a layout, in canvas units from the left end of its line and the top of the text (y points down).</summary>
struct PlacedGlyph
{
    public FontFile File;
    public ushort Glyph;
    public int Letter;
    public float X, Y, Advance;

    /// <summary>Horizontal offset of the image from the pen position, as for combining marks.</summary>
    public float ShiftX;
}
