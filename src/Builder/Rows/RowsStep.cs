/*
 * Reads the table files in parallel, compares their ids, then writes a binary file for each and
 * two lists of the names.
 */
using System.Text.Json;
using Ardo.Schema;

namespace Ardo.Builder.Rows;

/// <summary>Compiles content/tables into the binary tables of the meta data bundle, with the list that tells the game which ones there are.</summary>
public sealed class RowsStep : Step
{
    private const string Action = "action";

    public override string Name => "rows";
    public override IReadOnlyList<string> Sources => ["tables"];
    public override int Turn => 1;

    public override void Make(StepFiles files)
    {
        // AsOrdered keeps the order of files.In, on which the lists and the choice of the first
        // and last twin depend.
        TableFile[] tables = [.. files.In("tables", ".txt").AsParallel().AsOrdered().Select(TableFile.Read)];
        // TableFile.Read already rejects an id that is repeated within a file, so this finds ids
        // shared by several files of one table.
        foreach (IGrouping<(string, int), Row> twins in tables.SelectMany(t => t.Rows.Select(r => (t.Table, Row: r))).GroupBy(r => (r.Table, r.Row.Id), r => r.Row).Where(g => g.Count() > 1))
            files.Report(twins.Last().Error($"there is a row {twins.Key.Item2} already, in {Path.GetFileName(twins.First().File)}"));

        // The names under true are those of action tables: they come last in list.txt and alone
        // fill the JSON file.
        var names = tables.ToLookup(t => t.Table == Action, FileName);
        foreach (TableFile table in tables) files.Write("bundle/" + FileName(table), table.Container.ToBytes());
        files.Write("bundle/meta_data/list.txt", string.Concat(names[false].Concat(names[true]).Select(n => $"bundle/{n}\n")));
        files.Write("bundle/ardo/common_action_meta.json", JsonSerializer.Serialize(new { m_listActionMetaFile = names[true] }));
    }

    private static string FileName(TableFile table)
    {
        string name = Path.GetFileNameWithoutExtension(table.File);
        return $"meta_data/{(name.Contains('@') ? name : $"{name}@{name}")}.bytes";
    }
}
