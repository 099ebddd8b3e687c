using Ardo.Data;
using Ardo.Items;
using ability_meta;

namespace Ardo.Companions;

/// <summary>The values of rows of abilities, as lists show them.</summary>
public static class StatLines
{
    /// <summary>What a row gives; held against another one, with what changes. What only that one has counts as lost.</summary>
    public static List<StatLine> Of(ability_data? row, ability_data? against = null)
    {
        (ardo_define.StatType_e Type, int Value)[] own = ValuesOf(row), others = ValuesOf(against);
        return
        [
            .. own.Select(stat => new StatLine(stat.Type, "", stat.Value, against is null ? null : others.FirstOrDefault(other => other.Type == stat.Type).Value)),
            .. others.Where(stat => !own.Any(other => other.Type == stat.Type)).Select(stat => new StatLine(stat.Type, "", 0, stat.Value)),
        ];
    }

    static (ardo_define.StatType_e Type, int Value)[] ValuesOf(ability_data? row) => row is null ? [] : [.. Stat.GetStats(row).Where(stat => stat.Value != 0).Select(stat => (stat.Type, stat.Value))];
}
