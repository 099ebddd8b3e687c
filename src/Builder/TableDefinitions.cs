using System.Text.RegularExpressions;

namespace Ardo.Builder;

/// <summary>Finds the schema definitions that a table depends on: its row type and all types that the row type uses.</summary>
static partial class TableDefinitions
{
    static readonly Lazy<Dictionary<string, string>> s_all = new(() =>
        Directory.EnumerateFiles(Path.Combine(ProjectFolder.Find("src"), "Schema", "Idl"), "*.thrift").SelectMany(Read).ToDictionary());

    /// <param name="tables">The table files. "tables/dungeon.txt" has rows of the type dungeon, "tables/wars@unit.txt" of the type unit.</param>
    public static IEnumerable<string> Of(IEnumerable<string> tables)
    {
        List<string> found = [.. tables.Select(table => Path.GetFileNameWithoutExtension(table).Split('@')[^1]).Select(table => $"{table}_meta.{table}_data")
            .Distinct().Where(s_all.Value.ContainsKey)];
        for (int i = 0; i < found.Count; i++)
        {
            string space = found[i].Split('.')[0];
            found.AddRange(Name().Matches(s_all.Value[found[i]]).Select(name => name.Value.Contains('.') ? name.Value : $"{space}.{name.Value}")
                .Distinct().Where(s_all.Value.ContainsKey).Except(found).ToArray());
        }
        return found.Order(StringComparer.Ordinal).Select(name => s_all.Value[name]);
    }

    static IEnumerable<KeyValuePair<string, string>> Read(string file) => Definition().Matches(File.ReadAllText(file))
        .Select(found => KeyValuePair.Create($"{Path.GetFileNameWithoutExtension(file)}.{found.Groups[1].Value}", found.Value));

    [GeneratedRegex(@"^(?:enum|struct) (\w+) \{.*?^\}", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Definition();

    [GeneratedRegex(@"\w+(?:\.\w+)?")]
    private static partial Regex Name();
}
