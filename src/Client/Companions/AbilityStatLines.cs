using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;

namespace Ardo.Companions;

/// <summary>Turns abilities into lines of stats for lists.</summary>
public static class AbilityStatLines
{
    /// <summary>Returns the stats of an ability. With <paramref name="against"/>, each line also has the other ability's value for comparison.</summary>
    public static List<StatLine> Of(ability_data? row, ability_data? against = null) =>
        Of(Stat.GetDicStatValue(row?.Meta_id ?? 0), against is null ? null : Stat.GetDicStatValue(against.Meta_id));

    /// <summary>Returns the lines of summed stats.</summary>
    public static List<StatLine> Of(Dictionary<StatType_e, int> own, Dictionary<StatType_e, int>? against = null) =>
        [.. own.Keys.Union((against ?? []).Keys)
            .Select(type => new StatLine(type, "", own.GetValueOrDefault(type), against?.GetValueOrDefault(type)))
            .Where(line => line.Value != 0 || line.Against is not (null or 0))];
}
