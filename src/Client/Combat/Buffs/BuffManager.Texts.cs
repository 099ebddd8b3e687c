using System.Globalization;
using System.Text.RegularExpressions;
using Ardo.Data;
using ability_meta;
using buff_meta;

namespace Ardo.Combat;

// Builds the descriptions of buffs.
public sealed partial class BuffManager
{
    /// <summary>
    /// Returns the description with its placeholders filled in: {a:N} is the N-th ability value, {v} the buff's own value, {d} its duration in seconds. Each
    /// may be calculated with, as in {v*0.01} or {a:0 * (1+2)}.
    /// </summary>
    public static string GetBuffDescription(buff_data row, int nLevel)
    {
        return LevelOf(row, nLevel) is { } level ? Fill(row.Description, level, ValuesOf(level)) : "";
    }

    /// <summary>
    /// Returns, in brackets, by how much the values of a level exceed those of the previous level. The spaces at the end leave room for an arrow icon.
    /// </summary>
    public static string GetChangedAddAbilityDiscription(buff_data row, int nLevel)
    {
        if (LevelOf(row, nLevel) is not { } level || LevelOf(row, nLevel - 1) is not { } before) return "";
        (int[] now, int[] then) = (ValuesOf(level), ValuesOf(before));
        BuffLevelData change = new()
        {
            Condition_value = Math.Abs(level.Condition_value - before.Condition_value),
            Duration_time = level.Duration_time - before.Duration_time,
        };
        return $"({Fill(row.Description_roleskill, change, [.. now.Select((value, i) => Math.Abs(value - then.ElementAtOrDefault(i)))])}     )";
    }

    /// <summary>Returns the row of a level, or of the next lower level that has a row.</summary>
    public static BuffLevelData? GetBuffLevelData(buff_data? row, int nLevel) => row?.Level_data_list?.FindLast(entry => entry.Level <= Math.Max(1, nLevel));

    static BuffLevelData? LevelOf(buff_data row, int nLevel) =>
        row.Level_data_list?.FindLast(entry => entry.Level <= nLevel) ?? row.Level_data_list?.FirstOrDefault();

    static int[] ValuesOf(BuffLevelData level) =>
        MetaTable.Instance.Get<ability_data>(level.Ability_meta_id) is { } ability ? [.. Stat.GetStats(ability).Select(stat => stat.Value)] : [];

    static string Fill(string? text, BuffLevelData level, int[] values) => Placeholder().Replace(text ?? "", found =>
    {
        string format = found.Groups["suffix"].Length == 0 ? "0.##" : "0.####";
        return Fill(found, level, values)?.ToString(format, CultureInfo.InvariantCulture) ?? found.Value;
    });

    static decimal? Fill(Match found, BuffLevelData level, int[] values)
    {
        string suffix = found.Groups["suffix"].Value;
        decimal? value = found.Groups["name"].Value switch
        {
            "v" => level.Condition_value,
            "d" => suffix != "" ? level.Duration_time : level.Duration_time * 0.001m,
            var name => name[^1] - '0' < values.Length ? values[name[^1] - '0'] : null,
        };
        return value is null || suffix == "" ? value : new Formula(string.Create(CultureInfo.InvariantCulture, $"{value}{suffix}")).Evaluate();
    }

    [GeneratedRegex(@"\{(?<name>a:[0-9]|v|d)(?<suffix>( *[-+*/%][-+*/%(). 0-9]*)?)\}")]
    private static partial Regex Placeholder();
}
