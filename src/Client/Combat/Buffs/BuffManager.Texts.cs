using System.Globalization;
using System.Text.RegularExpressions;
using Ardo.Data;
using ability_meta;
using buff_meta;

namespace Ardo.Combat;

// What a buff does, in words.
public sealed partial class BuffManager
{
    /// <summary>
    /// Fills in {a:N}, a value of its ability, {v}, its own value, and {d}, its seconds; each may be scaled, as in {v*0.01}.
    /// </summary>
    public static string GetBuffDescription(buff_data row, int nLevel)
    {
        if (row.Level_data_list is not [var first, ..] levels) return "";
        BuffLevelData level = levels.FindLast(entry => entry.Level <= nLevel) ?? first;
        int[] values = MetaTable.Instance.Get<ability_data>(level.Ability_meta_id) is { } ability
            ? [.. Stat.GetStats(ability).Select(stat => stat.Value)]
            : [];
        return Placeholder().Replace(row.Description ?? "", found =>
            Fill(found, level, values)?.ToString("0.##", CultureInfo.InvariantCulture) ?? found.Value);
    }

    static double? Fill(Match found, BuffLevelData level, int[] values)
    {
        Group sign = found.Groups["sign"];
        double? value = found.Groups["name"].Value switch
        {
            "v" => level.Condition_value,
            "d" => sign.Success ? level.Duration_time : level.Duration_time * 0.001,
            var name => name[^1] - '0' < values.Length ? values[name[^1] - '0'] : null,
        };
        for (int i = 0; i < sign.Captures.Count; i++)
        {
            double factor = double.Parse(found.Groups["factor"].Captures[i].Value, CultureInfo.InvariantCulture);
            value = sign.Captures[i].Value == "*" ? value * factor : value / factor;
        }
        return value;
    }

    [GeneratedRegex(@"\{(?<name>a:[0-9]|v|d)((?<sign>[*/])(?<factor>-?[0-9]+(\.[0-9]+)?))*\}")]
    private static partial Regex Placeholder();
}
