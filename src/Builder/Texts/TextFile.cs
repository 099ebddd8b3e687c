using System.Globalization;

namespace Ardo.Builder.Texts;

/// <summary>
/// Reads a text file. Each line is an id and its text, in which "\n" is a line break and "\s" a space at the end. "1000-1099 text" applies to every id in
/// the range that has no text of its own. "item.1001.ItemName text" translates a text from a table row.
/// </summary>
public static class TextFile
{
    public static IEnumerable<TextLine> Read(string file)
    {
        int number = 0;
        foreach (string raw in File.ReadLines(file))
        {
            number++;
            string line = raw.Trim();
            if (line.Length == 0 || line.StartsWith("//", StringComparison.Ordinal)) continue;
            string[] parts = line.Split(' ', 2, StringSplitOptions.TrimEntries);
            (int first, int last) = Ids(parts[0], file, number);
            if (parts.Length < 2) throw new ContentError(file, number, $"nothing follows the id {parts[0]}: write its text, or delete the line");
            if (line.Contains('\t')) throw new ContentError(file, number, "a tab would end the text: write blanks");
            yield return new TextLine(first, last, parts[1].Replace("\\n", "\n").Replace("\\s", " "), file, number);
        }
    }

    static (int First, int Last) Ids(string key, string file, int line)
    {
        if (key.Split('.') is [var table, var row, var field] && int.TryParse(row, CultureInfo.InvariantCulture, out int metaId))
        {
            int id = TextId.Of(table, metaId, field);
            return (id, id);
        }
        string[] ends = key.Split('-');
        if (ends.Length > 2 || !int.TryParse(ends[0], CultureInfo.InvariantCulture, out int first))
            throw new ContentError(file, line, $"a line begins with an id, a range such as 1000-1099, or table.row.field, not with {key}");
        if (ends.Length == 1) return (first, first);
        if (!int.TryParse(ends[1], CultureInfo.InvariantCulture, out int last) || last <= first)
            throw new ContentError(file, line, $"the range {key} must end with a higher id than it begins with");
        return (first, last);
    }
}
