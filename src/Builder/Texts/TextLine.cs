namespace Ardo.Builder.Texts;

/// <summary>A text from a source file, with its range of ids (usually a single one), file and line.</summary>
public readonly record struct TextLine(int First, int Last, string Text, string File, int Line)
{
    public ContentError Error(string message) => new(File, Line, message);
}
