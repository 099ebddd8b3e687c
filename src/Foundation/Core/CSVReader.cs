using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Ardo.Core;

/// <summary>
/// Splits comma-separated text into fields. Fields in quotes may contain commas, and quotes as "". As a component it has a queue for texts that are loaded in
/// advance.
/// </summary>
public sealed partial class CSVReader : AutoSingletonMB<CSVReader>
{
    public DataAsset? csvFile;

    public List<LoadAction> LoadList { get; } = new(50);

    public int CurrentLoadCount { get; private set; }

    public int TotalCount { get; private set; }

    public bool IsDone { get; private set; }

    public static List<string> SplitCsvLine(string line) => [.. Field().Matches(line).Select(match => match.Groups["field"].Value)];

    /// <summary>Returns the fields by column and line. The array has an additional empty column and line at the end.</summary>
    public static string?[,] SplitCsvGrid(string csvText)
    {
        List<string>[] lines = [.. csvText.Split('\n').Select(SplitCsvLine)];
        string?[,] grid = new string?[lines.Max(line => line.Count) + 1, lines.Length + 1];
        for (int y = 0; y < lines.Length; y++)
            for (int x = 0; x < lines[y].Count; x++) grid[x, y] = lines[y][x].Replace("\"\"", "\"");
        return grid;
    }

    /// <summary>Logs a table, with "|" after each field.</summary>
    [Conditional(Debug.ON)]
    public static void DebugOutputGrid(string?[,] grid) => Debug.Log(string.Concat(
        from y in Enumerable.Range(0, grid.GetLength(1))
        select string.Concat(Enumerable.Range(0, grid.GetLength(0)).Select(x => grid[x, y] + "|")) + "\n"));

    public void Init() => IsDone = false;

    /// <summary>Does nothing, since no file is large enough to be loaded in advance.</summary>
    public void PreLoadBigFile()
    {
    }

    [GeneratedRegex("""\G(?:(?<field>)[,\r\n]|"(?<field>(?:[^"]|"")*)",?|(?<field>[^,\r\n]+),?)""")]
    private static partial Regex Field();
}
