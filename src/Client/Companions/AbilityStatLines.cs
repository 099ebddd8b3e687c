using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;

namespace Ardo.Companions;

/// <summary>Turns abilities into lines of stats for lists.</summary>
public static class AbilityStatLines
{
    public static List<StatLine> Of(ability_data? row) => Of(Stat.GetDicStatValue(row?.Meta_id ?? 0));

    /// <summary>
    /// Returns a line for each stat that isn't 0. If <paramref name="against"/> is given, its stats come first, and each line has both values.
    /// </summary>
    public static List<StatLine> Of(Dictionary<StatType_e, int> own, Dictionary<StatType_e, int>? against = null) =>
        [.. (against ?? []).Keys.Union(own.Keys)
            .Select(type => new StatLine(type, "", own.GetValueOrDefault(type), against?.GetValueOrDefault(type)))
            .Where(line => line.Value != 0 || line.Against is not (null or 0))];
}
