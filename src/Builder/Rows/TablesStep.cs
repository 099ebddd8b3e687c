using System.Text.Json;
using Ardo.Schema;

namespace Ardo.Builder.Rows;

/// <summary>Compiles content/tables into the binary tables of the bundle meta_data, and writes the list of tables that the game loads.</summary>
public sealed class TablesStep : BuildStep
{
    const string Action = "action";

    /// <summary>Highest number of rows in a file. The game reads each file within one frame, so larger ones would make it stutter.</summary>
    const int MostRows = 500;

    public override string Name => "rows";
    public override IReadOnlyList<string> Sources => ["tables"];
    public override BuildPhase Phase => BuildPhase.Tables;

    public override void Make(StepFiles files)
    {
        TableFile[] tables = [.. files.In("tables", ".txt").AsParallel().AsOrdered().Select(TableFile.Read)];
        foreach (IGrouping<(string, int), Row> twins in tables.SelectMany(t => t.Rows.Select(r => (t.Table, Row: r)))
            .GroupBy(r => (r.Table, r.Row.Id), r => r.Row).Where(g => g.Count() > 1))
            files.Report(twins.Last().Error($"there is a row {twins.Key.Item2} already, in {Path.GetFileName(twins.First().File)}"));

        var names = tables.SelectMany(t => Parts(t, files)).ToLookup(part => part.Table == Action, part => part.Name);
        files.Write("bundle/meta_data/list.txt", string.Concat(names[false].Concat(names[true]).Select(n => $"bundle/{n}\n")));
        files.Write("bundle/ardo/common_action_meta.json", JsonSerializer.Serialize(new { m_listActionMetaFile = names[true] }));
    }

    // Splits a large table into several files, which the game merges when it loads them.
    static IEnumerable<(string Table, string Name)> Parts(TableFile table, StepFiles files)
    {
        string source = Path.GetFileNameWithoutExtension(table.File).Split('@')[0];
        foreach ((int part, Row[] rows) in table.Rows.Chunk(MostRows).DefaultIfEmpty([]).Index())
        {
            TableContainer container = Tables.Create(table.Table)!;
            foreach (Row row in rows) container.AddRow(row.Id, row.Record);
            string name = $"meta_data/{source}{(part == 0 ? "" : $"-{part + 1}")}@{table.Table}.bytes";
            files.Write("bundle/" + name, container.ToBytes());
            yield return (table.Table, name);
        }
    }
}
