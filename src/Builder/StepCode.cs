using System.Text.RegularExpressions;

namespace Ardo.Builder;

/// <summary>A stamp of the code that a step runs, so that work on one part of the builder makes no other part run again.</summary>
public static partial class StepCode
{
    const string Root = "Ardo.Builder.";

    static readonly string[] s_endings = [".cs", ".thrift"];

    /// <param name="step">Its kind.</param>
    /// <param name="sources">What it reads. Only what its own tables can hold matters: places stay as they are when another has a new value.</param>
    public static string StampOf(Type step, IReadOnlyList<string> sources)
    {
        bool readsAll = sources.Contains("tables");
        string builder = Path.Combine(ProjectFolder.Find("src"), "Builder");
        string first = $"{step.Namespace}."[Root.Length..].Trim('.');
        if (step.Assembly != typeof(Step).Assembly || first.Length == 0) return step.Module.ModuleVersionId.ToString();

        List<string> folders = [Path.Combine(builder, first)], files = [];
        for (int i = 0; i < folders.Count; i++)
        {
            string[] code = [.. Files(folders[i]).Where(file => readsAll || Path.GetExtension(file) == ".cs")];
            files.AddRange(code);
            // What it uses counts as well.
            folders.AddRange(code.SelectMany(File.ReadLines).Select(line => Using().Match(line)).Where(use => use.Success)
                .Select(use => FolderOf(use.Groups[1].Value, builder)).OfType<string>().Distinct().Except(folders).ToArray());
        }
        string stamp = Stamp.Of(files.Order(StringComparer.Ordinal));
        return readsAll ? stamp : stamp + Stamp.OfText(TableDefinitions.Of(sources.Where(source => source.StartsWith("tables/", StringComparison.Ordinal))));
    }

    static string? FolderOf(string space, string builder) => space switch
    {
        "Ardo.Schema" => Path.Combine(builder, "..", "Schema"),
        "Ardo.World" => Path.Combine(builder, "..", "Schema", "Maps"),
        _ when space.StartsWith(Root, StringComparison.Ordinal) => Path.Combine(builder, space.Split('.')[2]),
        _ => null,
    };

    static IEnumerable<string> Files(string folder) =>
        Directory.EnumerateDirectories(folder).Where(inner => Path.GetFileName(inner) is not ("bin" or "obj")).SelectMany(Files)
            .Concat(Directory.EnumerateFiles(folder).Where(file => s_endings.Contains(Path.GetExtension(file)) && !Messages().IsMatch(file)));

    /// <summary>What game and realm say to each other is no content; only the definitions are used by tables, too.</summary>
    [GeneratedRegex(@"\bardo_msg(?!_define)\w*\.thrift$")]
    private static partial Regex Messages();

    [GeneratedRegex(@"^(?:global )?using (?:static )?(Ardo\.[\w.]+);")]
    private static partial Regex Using();
}
