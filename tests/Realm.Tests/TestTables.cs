using Ardo.Realm.Rules;
using Ardo.Schema;
using Record = Ardo.Schema.Record;

namespace Ardo;

/// <summary>Adds rows to the game data in tests: <c>data.With(new unit_data { Meta_id = Chest, … })</c>.</summary>
static class TestTables
{
    /// <summary>Adds rows of any tables by their ids. A row that exists already isn't replaced.</summary>
    public static GameData With(this GameData data, params IEnumerable<Record> rows)
    {
        foreach (TableContainer table in TablesOf(rows)) data.Add(table);
        return data;
    }

    /// <summary>Adds rows to the client's tables.</summary>
    public static void With(this ITableVisitor tables, params IEnumerable<Record> rows)
    {
        foreach (TableContainer table in TablesOf(rows)) table.Accept(tables);
    }

    static IEnumerable<TableContainer> TablesOf(IEnumerable<Record> rows)
    {
        foreach (IGrouping<RecordType, Record> kind in rows.GroupBy(row => row.GetRecordType()))
        {
            TableContainer table = Tables.Create(kind.Key.Namespace[..^"_meta".Length])!;
            int number = kind.Key.Fields.First(field => field.Name.Equals("meta_id", StringComparison.OrdinalIgnoreCase)).Index;
            foreach (Record row in kind)
            {
                // Quests of tests are for all levels, unless the test names a highest one.
                if (row is quest_meta.quest_data { __isset.max_level: false } quest) quest.Max_level = 999;
                table.AddRow((int)row.GetField(number)!, row);
            }
            yield return table;
        }
    }
}
