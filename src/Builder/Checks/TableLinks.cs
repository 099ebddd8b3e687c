/*
 * Finds table values that point to content which doesn't exist. Read parses the link list and
 * verifies each field path against the schema, so that Check can later follow the paths through
 * the rows without meeting an unknown field. Check collects the row ids per table, gets the values
 * with Values and looks each one up according to the link's target.
 */
using System.Globalization;
using Ardo.Builder.Rows;
using Ardo.Schema;

namespace Ardo.Builder.Checks;

/// <summary>
/// Lists the table fields that refer to other content, so that missing targets are reported. Examples of lines in tables/links:
/// "character.select_equips.item_meta_id item" refers to a row of another table (0 and −1 mean none), "gamegoods.icon_sprite sprite" to a sprite,
/// "statdefine.meta_note text" to a text, and "loading.backgroundPath file" to an asset key. Folders after "file", as in "itempath.path_infos.icon_path file
/// bundle/ui/texture/item/", are those in which the asset may be.
/// </summary>
public sealed class TableLinks
{
    readonly List<(string Table, string[] Path, string Target, string[] Prefixes)> m_links = [];

    public static TableLinks Read(string file)
    {
        var links = new TableLinks();
        // Without a link list there is nothing to check, which isn't an error.
        if (!File.Exists(file)) return links;
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//") continue;
            if (words.Length < 2 || words[0].Split('.') is not [var table, .. var path])
                throw new ContentError(file, number, "expected \"table.field target\", such as \"gamegoods.icon_sprite sprite\"");
            CheckPath(file, number, table, path);
            // A link without folders gets one empty prefix, so its value is looked up unchanged.
            links.m_links.Add((table, path, words[1], words.Length > 2 ? words[2..] : [""]));
        }
        return links;
    }

    public IEnumerable<ContentError> Check(IReadOnlyCollection<TableFile> tables, ContentIndex contentIndex)
    {
        // Ids are kept as invariant strings because Values returns strings. Files of the same
        // table are merged.
        Dictionary<string, HashSet<string>> ids = tables.GroupBy(t => t.Table)
            .ToDictionary(g => g.Key, g => g.SelectMany(t => t.Rows).Select(r => r.Id.ToString(CultureInfo.InvariantCulture)).ToHashSet());
        // One prefix that leads to existing content is enough; the message names only the first.
        // An unknown target is treated as a table without rows, so its values are reported.
        return from link in m_links
               from table in tables
               where table.Table == link.Table
               from row in table.Rows
               from value in Values(row.Record, link.Path, 0)
               where value is not ("" or "0" or "-1") && !link.Prefixes.Any(prefix => Exists(link.Target, prefix + value))
               select row.Error($"{link.Path[^1]}: there is no {link.Target} {link.Prefixes[0]}{value}");

        bool Exists(string target, string value) => target switch
        {
            "sprite" => contentIndex.Sprites.Contains(value),
            "text" => contentIndex.Texts.Contains(value),
            "file" => contentIndex.HasFile(value),
            _ => ids.TryGetValue(target, out HashSet<string>? rows) && rows.Contains(value),
        };
    }

    static void CheckPath(string file, int line, string table, string[] path)
    {
        // An unknown table gives null, so the first field name throws the error below.
        RecordType? type = Tables.Create(table)?.GetRowType();
        foreach (string name in path)
        {
            RecordField field = type?.Find(name) ?? throw new ContentError(file, line, $"{table} has no field {string.Join('.', path)}");
            // Steps from a list to its elements. A plain value has no record, so a further name in
            // the path throws.
            type = (field.Type.Element ?? field.Type).Record;
        }
    }

    /// <summary>
    /// Only a record uses up a path name; lists and maps pass the depth on to their items. For
    /// select_equips.item_meta_id, the row takes the first name, each record in the list the
    /// second, and the number becomes text. Strings must come before IEnumerable, or they would be
    /// split into characters. A path that ends at a record yields nothing.
    /// </summary>
    static IEnumerable<string> Values(object? value, string[] path, int depth) => value switch
    {
        null => [],
        string text => [text.Trim()],
        Record record => depth < path.Length ? Values(record.GetField(record.GetRecordType().Find(path[depth])!.Index), path, depth + 1) : [],
        System.Collections.IDictionary map => map.Values.Cast<object?>().SelectMany(v => Values(v, path, depth)),
        System.Collections.IEnumerable list => list.Cast<object?>().SelectMany(v => Values(v, path, depth)),
        _ => [Convert.ToString(value, CultureInfo.InvariantCulture) ?? ""],
    };
}
