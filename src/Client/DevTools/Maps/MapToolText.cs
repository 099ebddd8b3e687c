using System.Globalization;
using System.Text.RegularExpressions;

namespace Ardo.DevTools;

/// <summary>
/// Writes changed map objects into the content's text files: either into the lines that follow a place's "zone" line, or into the rows of a table. Only changed
/// values are replaced, so that the rest of the file keeps its format.
/// </summary>
public static partial class MapToolText
{
    /// <summary>Tolerance in metres when finding an object's text line by its position, because the line may have more decimals.</summary>
    const float SAME = 0.006f;

    const string ZONE = "zone ";

    /// <summary>Maps the names of settings in the text files of places to the names of the table columns.</summary>
    static readonly Dictionary<string, string> s_columns = new() { ["turn"] = "angle", ["count"] = "unit_count", ["respawn"] = "min_respawn" };

    /// <summary>
    /// Changes the line of an object, or removes the line if <paramref name="now"/> is null. Returns null if the zone has no object at the old position.
    /// </summary>
    public static string? Change(string text, int zone, Spot before, Spot? now) => Edit(text, zone, before, now, keeps: false);

    /// <summary>Adds a copy of another object's line with a new position. Returns null if that line isn't found.</summary>
    public static string? Repeat(string text, int zone, Spot like, Spot now) => Edit(text, zone, like, now, keeps: true);

    static string? Edit(string text, int zone, Spot before, Spot? now, bool keeps)
    {
        List<string> lines = [.. text.Split('\n')];
        foreach (int i in Lines(lines, zone))
        {
            if (Standing().Match(lines[i]) is not { Success: true } found || !before.IsAt(found)) continue;
            if (now is not null) lines.Insert(i + 1, $"{found.Groups["who"]}{Text(now.X)} {Text(now.Z)}{Settings(found.Groups["rest"].Value, before, now)}");
            if (!keeps) lines.RemoveAt(i);
            return string.Join('\n', lines);
        }
        return null;
    }

    /// <summary>Adds a line for a new spawner after the last line of the zone. Returns null if the text has no such zone.</summary>
    public static string? Add(string text, int zone, int unit, Spot now)
    {
        List<string> lines = [.. text.Split('\n')];
        int last = Lines(lines, zone).LastOrDefault(-1);
        if (last < 0) return null;
        string settings = Settings("", new(now.Kind, 0, 0), now);
        lines.Insert(last + 1, $"    spawn {unit.ToString(CultureInfo.InvariantCulture)} {Text(now.X)} {Text(now.Z)}{settings}");
        return string.Join('\n', lines);
    }

    /// <summary>
    /// Changes the table row with an id; <paramref name="height"/> is the new value of its y column. Returns null if the text has no such row.
    /// </summary>
    public static string? ChangeRow(string text, int id, Spot before, Spot now, double height)
    {
        string[] lines = text.Split('\n');
        string[] columns = [];
        for (int i = 0; i < lines.Length; i++)
        {
            MatchCollection cells = Cell().Matches(lines[i]);
            if (cells.Count == 0) continue;
            if (cells[0].Value == "meta_id") columns = [.. cells.Select(static cell => cell.Value)];
            if (cells[0].Value != id.ToString(CultureInfo.InvariantCulture)) continue;
            string line = lines[i];
            // From the last column to the first, so that the positions of the remaining cells stay valid.
            for (int column = Math.Min(columns.Length, cells.Count) - 1; column > 0; column--)
                if (New(columns[column]) is { } value) line = Put(line, cells[column], Text(value));
            lines[i] = line;
            return string.Join('\n', lines);
        }
        return null;

        double? New(string column) => column switch
        {
            "x" => now.X,
            "y" => height,
            "z" => now.Z,
            _ when now.Settings.FirstOrDefault(setting => s_columns.GetValueOrDefault(setting.Name, setting.Name) == column) is { Name: not null } setting
                && setting.Value != before.Of(setting.Name) => setting.Value,
            _ => null,
        };
    }

    /// <summary>Returns the indices of a zone's lines. Several zones may share their lines: "zone 21303001..21303301".</summary>
    static IEnumerable<int> Lines(List<string> lines, int zone)
    {
        bool inside = false;
        for (int i = 0; i < lines.Count; i++)
        {
            string line = lines[i].Trim();
            if (line.StartsWith(ZONE, StringComparison.Ordinal))
            {
                string[] ends = line.Split(' ')[1].Split("..");
                inside = int.Parse(ends[0], CultureInfo.InvariantCulture) <= zone && zone <= int.Parse(ends[^1], CultureInfo.InvariantCulture);
            }
            else if (lines[i].StartsWith("    ", StringComparison.Ordinal))
            {
                if (inside) yield return i;
            }
            else if (line != "")
            {
                inside = false;
            }
        }
    }

    static string Settings(string rest, Spot before, Spot now)
    {
        foreach ((string name, double value) in now.Settings)
        {
            if (value == before.Of(name)) continue;
            Regex known = new($@"(?<= ){name}=\S+");
            rest = known.IsMatch(rest) ? known.Replace(rest, $"{name}={Text(value)}") : $"{rest} {name}={Text(value)}";
        }
        return rest;
    }

    /// <summary>Replaces a cell's value and adjusts the spaces after it, so that the following columns stay aligned where there is room.</summary>
    static string Put(string line, Match cell, string value)
    {
        int end = cell.Index + cell.Length, room = end;
        while (room < line.Length && line[room] == ' ') room++;
        string gap = room == line.Length ? "" : new(' ', Math.Max(1, room - cell.Index - value.Length));
        return line[..cell.Index] + value + gap + line[room..];
    }

    static string Text(double value) => value.ToString("0.##", CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^(?<who> +(?:(?<units>npc|spawn) \S+|(?<ways>exit|bath)|(?<start>start)|(?<things>spot)) )(?<x>-?[\d.]+) (?<z>-?[\d.]+)(?<rest>.*)$")]
    private static partial Regex Standing();

    [GeneratedRegex(@"\S+")]
    private static partial Regex Cell();

    /// <summary>Type, position and settings of a map object.</summary>
    public sealed record Spot(string Kind, double X, double Z, params (string Name, double Value)[] Settings)
    {
        public const string UNITS = "units", WAYS = "ways", START = "start";

        public double Of(string name) => Array.Find(Settings, setting => setting.Name == name).Value;

        internal bool IsAt(Match line) => (line.Groups[Kind].Success || (Kind == UNITS && line.Groups["things"].Success))
            && Math.Abs(Number(line, "x") - X) < SAME && Math.Abs(Number(line, "z") - Z) < SAME;

        static double Number(Match line, string name) => double.Parse(line.Groups[name].Value, CultureInfo.InvariantCulture);
    }
}
