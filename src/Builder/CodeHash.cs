using System.Text.RegularExpressions;

namespace Ardo.Builder;

/// <summary>Computes a hash of the code that a build step runs, so that a change in one part of the builder doesn't rerun the steps of other parts.</summary>
public static partial class CodeHash
{
    static readonly string s_source = ProjectFolder.Find("src");

    /// <summary>
    /// The code from which hashes are computed. The files directly in the builder's folder are left out: they only run the steps and don't influence the
    /// output.
    /// </summary>
    static readonly Lazy<CodeDependencies> s_book = new(() =>
        new([.. Directory.EnumerateDirectories(Path.Combine(s_source, "Builder")), Path.Combine(s_source, "Schema"), Path.Combine(s_source, "Wire")]));

    /// <param name="step">The step's class.</param>
    /// <param name="sources">The step's sources. If they include tables, the hash contains the definitions of these tables only, so a new field in another
    /// table doesn't rerun the step.</param>
    public static string OfStep(Type step, IReadOnlyList<string> sources)
    {
        if (step.Assembly != typeof(BuildStep).Assembly || step.Namespace == typeof(BuildStep).Namespace) return step.Module.ModuleVersionId.ToString();
        return Of(step) + (sources.Contains("tables")
            ? ContentHash.Of(Directory.EnumerateFiles(Path.Combine(s_source, "Schema", "Idl")).Where(file => !Messages().IsMatch(file))
            .Order(StringComparer.Ordinal))
            : ContentHash.OfText(TableDefinitions.Of(sources.Where(source => source.StartsWith("tables/", StringComparison.Ordinal)))));
    }

    /// <summary>Returns a hash of all code on which the given types depend. Steps also use it for files that are cached one by one.</summary>
    public static string Of(params IEnumerable<Type> makers) => ContentHash.OfText(s_book.Value.CodeOf(makers));

    /// <summary>Matches definitions of network messages, which don't influence content. Only the shared definitions are used by tables, too.</summary>
    [GeneratedRegex(@"\bardo_msg(?!_define)\w*\.thrift$")]
    private static partial Regex Messages();
}
