namespace Ardo.Builder;

public sealed class ContentError(string file, int line, string message) : Exception(message)
{
    public string File { get; } = file;
    public int Line { get; } = line;

    /// <summary>Returns the error in the format that editors and build logs turn into a link.</summary>
    public override string ToString() => Line > 0 ? $"{File}({Line}): error: {Message}" : $"{File}: error: {Message}";
}
