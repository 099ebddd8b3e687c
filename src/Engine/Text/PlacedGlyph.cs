namespace Ardo.Engine;

/// <summary>A glyph of a layout: pen place from the line's left end and the text's top, y downwards, in canvas units.</summary>
struct PlacedGlyph
{
    public FontFile File;
    public ushort Glyph;
    public int Letter;
    public float X, Y, Advance;

    /// <summary>How far the ink stands from the pen, as for marks.</summary>
    public float ShiftX;
}
