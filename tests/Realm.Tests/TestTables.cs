using Ardo.Realm.Rules;
using Ardo.Schema;

namespace Ardo.Tests;

/// <summary>Rows of tables as tests write them: <c>data.With(new unit_data { Meta_id = Chest, … })</c>.</summary>
static class TestTables
{
    /// <summary>Adds rows of any tables by their own numbers; as with files, the first row of a number stays.</summary>
    public static GameData With(this GameData data, params IEnumerable<Record> rows)
    {
        foreach (Record row in rows) data.Add(TableOf(row));
        return data;
    }

    static TableContainer TableOf(Record row)
    {
        RecordType type = row.GetRecordType();
        RecordField number = type.Fields.First(field => field.Name.Equals("meta_id", StringComparison.OrdinalIgnoreCase));
        TableContainer table = Tables.Create(type.Namespace[..^"_meta".Length])!;
        table.AddRow((int)row.GetField(number.Index)!, row);
        return table;
    }
}
