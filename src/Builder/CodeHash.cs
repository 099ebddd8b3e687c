using System.Text.RegularExpressions;

namespace Ardo.Builder;

/// <summary>A stamp of the code that a step runs, so that work on one part of the builder makes no other part run again.</summary>
public static partial class CodeHash
{
    static readonly string s_source = ProjectFolder.Find("src");

    /// <summary>What lies right in the builder's folder starts steps, and makes nothing.</summary>
    static readonly Lazy<CodeDependencies> s_book = new(() =>
        new([.. Directory.EnumerateDirectories(Path.Combine(s_source, "Builder")), Path.Combine(s_source, "Schema"), Path.Combine(s_source, "Wire")]));

    /// <param name="step">Its kind.</param>
    /// <param name="sources">What it reads. Only what its own tables can hold matters: places stay as they are when another has a new value.</param>
    public static string OfStep(Type step, IReadOnlyList<string> sources)
    {
        if (step.Assembly != typeof(BuildStep).Assembly || step.Namespace == typeof(BuildStep).Namespace) return step.Module.ModuleVersionId.ToString();
        return Of(step) + (sources.Contains("tables")
            ? ContentHash.Of(Directory.EnumerateFiles(Path.Combine(s_source, "Schema", "Idl")).Where(file => !Messages().IsMatch(file))
            .Order(StringComparer.Ordinal))
            : ContentHash.OfText(TableDefinitions.Of(sources.Where(source => source.StartsWith("tables/", StringComparison.Ordinal)))));
    }

    /// <summary>The same for what makes a single part of a step's work.</summary>
    public static string Of(params IEnumerable<Type> makers) => ContentHash.OfText(s_book.Value.CodeOf(makers));

    /// <summary>What game and realm say to each other is no content; only the definitions are used by tables, too.</summary>
    [GeneratedRegex(@"\bardo_msg(?!_define)\w*\.thrift$")]
    private static partial Regex Messages();
}
