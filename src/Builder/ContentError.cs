namespace Ardo.Builder;

/// <summary>A fault in a source file, told with the place where it stands.</summary>
public sealed class ContentError(string file, int line, string message) : Exception(message)
{
    public string File { get; } = file;
    public int Line { get; } = line;

    /// <summary>The form that editors and build logs turn into a link.</summary>
    public override string ToString() => Line > 0 ? $"{File}({Line}): error: {Message}" : $"{File}: error: {Message}";
}
