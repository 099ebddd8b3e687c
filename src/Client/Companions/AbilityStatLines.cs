using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;

namespace Ardo.Companions;

/// <summary>Turns abilities into lines of stats for lists.</summary>
public static class AbilityStatLines
{
    /// <summary>Returns the stats of an ability.</summary>
    public static List<StatLine> Of(ability_data? row) => Of(Stat.GetDicStatValue(row?.Meta_id ?? 0));

    /// <summary>
    /// Returns the lines of summed stats. With <paramref name="against"/>, each line also has the other value for comparison, and the other stats come first.
    /// </summary>
    public static List<StatLine> Of(Dictionary<StatType_e, int> own, Dictionary<StatType_e, int>? against = null) =>
        [.. (against ?? []).Keys.Union(own.Keys)
            .Select(type => new StatLine(type, "", own.GetValueOrDefault(type), against?.GetValueOrDefault(type)))
            .Where(line => line.Value != 0 || line.Against is not (null or 0))];
}
