using System.Collections;
using System.Text.RegularExpressions;
using Ardo.Builder.Rows;
using Ardo.Schema;
using rewardgroup_meta;
using rewarditem_meta;
using reward_meta;

namespace Ardo.Builder.Checks;

/// <summary>Reports rewards that no player can get, because neither a table row nor the realm's rules refer to them.</summary>
static partial class UnusedRewardCheck
{
    /// <summary>The reward for the first completion of a dungeon step has the id of the step's normal reward plus this number.</summary>
    const int First = 60_000;

    /// <param name="rules">The realm's code and rules, which refer to rewards by number.</param>
    public static IEnumerable<ContentError> Faults(IReadOnlyList<TableFile> tables, string rules)
    {
        Row[] rows = [.. tables.SelectMany(table => table.Rows)];
        HashSet<long> named = [.. Number().Matches(rules).Select(number => long.Parse(number.Value))];
        foreach (Row row in rows)
            foreach (RecordField field in row.Record.GetRecordType().Fields)
                // A row's own id is no reference to the row.
                if (!field.Name.Equals("meta_id", StringComparison.OrdinalIgnoreCase)) Collect(row.Record.GetField(field.Index), named);
        return rows.Where(row => row.Record is reward_data or rewardgroup_data or rewarditem_data && !named.Contains(row.Id) && !named.Contains(row.Id - First))
            .Select(row => row.Error($"reward {row.Id} is never given: name it in another table or in the realm's rules, or delete it"));
    }

    static void Collect(object? value, HashSet<long> into)
    {
        switch (value)
        {
            case int number: into.Add(number); break;
            case long number: into.Add(number); break;
            case string: break;
            case Record record:
                foreach (RecordField field in record.GetRecordType().Fields) Collect(record.GetField(field.Index), into);
                break;
            case IDictionary map:
                foreach (object? item in map.Values) Collect(item, into);
                foreach (object? item in map.Keys) Collect(item, into);
                break;
            case IEnumerable list:
                foreach (object? item in list) Collect(item, into);
                break;
        }
    }

    [GeneratedRegex(@"(?<![\w.])\d{3,9}(?![\w.])")]
    private static partial Regex Number();
}
