using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;

namespace Ardo.Companions;

/// <summary>The values of rows of abilities, as lists show them.</summary>
public static class AbilityStatLines
{
    /// <summary>What a row gives; held against another one, with what changes. What only that one has counts as lost.</summary>
    public static List<StatLine> Of(ability_data? row, ability_data? against = null) => Of([row?.Meta_id ?? 0], against is null ? null : [against.Meta_id]);

    /// <summary>The same of several rows together.</summary>
    public static List<StatLine> Of(IEnumerable<int> rows, IEnumerable<int>? against = null)
    {
        Dictionary<StatType_e, int> own = Stat.GetDicStatValue(rows), others = against is null ? [] : Stat.GetDicStatValue(against);
        return [.. own.Keys.Union(others.Keys)
            .Select(type => new StatLine(type, "", own.GetValueOrDefault(type), against is null ? null : others.GetValueOrDefault(type)))
            .Where(line => line.Value != 0 || line.Against is not (null or 0))];
    }
}
