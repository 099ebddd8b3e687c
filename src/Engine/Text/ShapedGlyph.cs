namespace Ardo.Engine;

/// <summary>A glyph as the font's shaping returns it. Lengths are shares of the font size.</summary>
readonly record struct ShapedGlyph(ushort Glyph, int Cluster, float Advance, float X, float Y);
