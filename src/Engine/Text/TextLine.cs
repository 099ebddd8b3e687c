namespace Ardo.Engine;

/// <summary>A line of a layout: its glyphs, its letters (a line break belongs to the line it ends) and its printed width.</summary>
record struct TextLine(int FirstGlyph, int EndGlyph, int FirstLetter, int EndLetter, float Width);
