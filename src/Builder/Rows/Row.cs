using Ardo.Schema;

namespace Ardo.Builder.Rows;

/// <summary>A row of a table, with its file and line.</summary>
public sealed record Row(int Id, Record Record, string File, int Line)
{
    public ContentError Error(string message) => new(File, Line, message);
}
