/*
 * Read loads the links and tests each path against the row type of its table. Check then follows
 * the paths through the rows and returns an error for each id that has no row in the target table.
 * Because Read rejects unknown fields, Values can look up the names of a path without testing for
 * null.
 */
using System.Globalization;
using Ardo.Schema;

namespace Ardo.Builder.Rows;

/// <summary>
/// Which fields name rows of other tables, so that no id leads nowhere. A line of tables/links is
/// "character.select_equips.item_meta_id item"; 0 and −1 mean none.
/// </summary>
public sealed class TableLinks
{
    private readonly List<(string Table, string[] Path, string Target)> _links = [];

    public static TableLinks Read(string file)
    {
        var links = new TableLinks();
        // Without the file there are no links, and Check finds nothing.
        if (!File.Exists(file)) return links;
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//") continue;
            if (words.Length != 2 || words[0].Split('.') is not [var table, .. var path]) throw new ContentError(file, number, "expected: table.field target");
            CheckPath(file, number, table, path);
            links._links.Add((table, path, words[1]));
        }
        return links;
    }

    public IEnumerable<ContentError> Check(IReadOnlyCollection<TableFile> tables)
    {
        // Several files can hold rows of one table, so their ids are joined before any link is
        // checked.
        Dictionary<string, HashSet<int>> ids = tables.GroupBy(t => t.Table).ToDictionary(g => g.Key, g => g.SelectMany(t => t.Rows).Select(r => r.Id).ToHashSet());
        return from link in _links
               from table in tables
               where table.Table == link.Table
               from row in table.Rows
               from id in Values(row.Record, link.Path, 0)
               where id > 0 && !(ids.TryGetValue(link.Target, out HashSet<int>? known) && known.Contains(id))
               select row.Error($"{link.Path[^1]}: there is no {link.Target} {id}");
    }

    private static void CheckPath(string file, int line, string table, string[] path)
    {
        RecordType? type = Tables.Create(table)?.GetRowType();
        foreach (string name in path)
        {
            RecordField field = type?.Find(name) ?? throw new ContentError(file, line, $"{table} has no field {string.Join('.', path)}");
            // A list or map leads on to the type of its elements. A field without records gives
            // null, so a further name in the path is an error.
            type = (field.Type.Element ?? field.Type).Record;
        }
    }

    /// <summary>
    /// Only a record uses up a name of the path; lists and maps pass the same depth to each
    /// element. If select_equips is a list, depth 0 finds the list and depth 1 reads item_meta_id
    /// from each of its records. Strings are sorted out first because they are enumerable too.
    /// </summary>
    private static IEnumerable<int> Values(object? value, string[] path, int depth) => value switch
    {
        null or string => [],
        Record record => depth < path.Length ? Values(record.GetField(record.GetRecordType().Find(path[depth])!.Index), path, depth + 1) : [],
        System.Collections.IDictionary map => map.Values.Cast<object?>().SelectMany(v => Values(v, path, depth)),
        System.Collections.IEnumerable list => list.Cast<object?>().SelectMany(v => Values(v, path, depth)),
        _ => [Convert.ToInt32(value, CultureInfo.InvariantCulture)],
    };
}
