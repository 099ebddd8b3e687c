namespace Ardo.Builder.Texts;

/// <summary>One text of the sources, with its ids (usually one) and its place.</summary>
public readonly record struct TextLine(int First, int Last, string Text, string File, int Line)
{
    public ContentError Error(string message) => new(File, Line, message);
}
