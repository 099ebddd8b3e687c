namespace Ardo.Generators;

/// <summary>A line of a text table that is neither empty nor a comment.</summary>
public sealed class TableRow
{
    public TableRow(string path, int number, string line, bool isOwn)
    {
        IsOwn = isOwn;
        Path = path;
        Number = number;
        IsIndented = char.IsWhiteSpace(line[0]);
        Text = line.Trim();
    }

    public string Path { get; }

    /// <summary>Whether the table belongs to this project, and not to one that depends on it.</summary>
    public bool IsOwn { get; }

    /// <summary>The line's index in the file, from 0.</summary>
    public int Number { get; }

    public bool IsIndented { get; }

    public string Text { get; }

    /// <summary>A #line directive, so that the compiler reports errors in the generated code at this table line.</summary>
    public string Mark => $"#line {Number + 1} \"{Path}\"\n";
}
