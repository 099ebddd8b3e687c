namespace Ardo.Generators;

/// <summary>A line of a text table that says something.</summary>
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

    /// <summary>Its file belongs to this project, and not to one that is built on it.</summary>
    public bool IsOwn { get; }

    /// <summary>Its place in the file, from 0.</summary>
    public int Number { get; }

    public bool IsIndented { get; }

    public string Text { get; }

    /// <summary>Lets the compiler tell this line for mistakes in the code below it.</summary>
    public string Mark => $"#line {Number + 1} \"{Path}\"\n";
}
