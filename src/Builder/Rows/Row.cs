/*
 * Keeps a record together with its place of origin, so that later checks can name it.
 */
using Ardo.Schema;

namespace Ardo.Builder.Rows;

public sealed record Row(int Id, Record Record, string File, int Line)
{
    public ContentError Error(string message) => new(File, Line, message);
}
