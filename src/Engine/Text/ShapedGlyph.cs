namespace Ardo.Engine;

/// <summary>A glyph of a shaped run; lengths are shares of the font size.</summary>
readonly record struct ShapedGlyph(ushort Glyph, int Cluster, float Advance, float X, float Y);
