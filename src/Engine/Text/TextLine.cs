namespace Ardo.Engine;

/// <summary>A line of a layout: its ranges of glyphs and characters, and its width. A line break belongs to the line that it ends.</summary>
record struct TextLine(int FirstGlyph, int EndGlyph, int FirstLetter, int EndLetter, float Width);
