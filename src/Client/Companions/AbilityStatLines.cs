using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;

namespace Ardo.Companions;

/// <summary>Turns abilities into lines of stats for lists.</summary>
public static class AbilityStatLines
{
    /// <summary>Returns the stats of an ability. With <paramref name="against"/>, each line also has the other ability's value for comparison.</summary>
    public static List<StatLine> Of(ability_data? row, ability_data? against = null) => Of([row?.Meta_id ?? 0], against is null ? null : [against.Meta_id]);

    /// <summary>Returns the summed stats of several abilities.</summary>
    public static List<StatLine> Of(IEnumerable<int> rows, IEnumerable<int>? against = null)
    {
        Dictionary<StatType_e, int> own = Stat.GetDicStatValue(rows), others = against is null ? [] : Stat.GetDicStatValue(against);
        return [.. own.Keys.Union(others.Keys)
            .Select(type => new StatLine(type, "", own.GetValueOrDefault(type), against is null ? null : others.GetValueOrDefault(type)))
            .Where(line => line.Value != 0 || line.Against is not (null or 0))];
    }
}
