using System.Text.RegularExpressions;

namespace Ardo.Builder;

/// <summary>Knows what types are made from: their own code, and that of all whose names it uses. Comments don't count.</summary>
/// <param name="folders">Where the code is.</param>
public sealed partial class CodeDependencies(params IEnumerable<string> folders)
{
    const string Usings = "Usings.cs";

    readonly ILookup<string, Source> m_files = folders.SelectMany(Files).AsParallel().AsOrdered().Select(Read)
        .ToLookup(source => source.Space);

    /// <summary>All code that these types need.</summary>
    public IEnumerable<string> CodeOf(params IEnumerable<Type> types)
    {
        HashSet<Source> found = [.. types.SelectMany(type => m_files[type.Namespace!].Where(source => source.Types.Contains(type.Name)))];
        Queue<Source> open = new(found);
        while (open.TryDequeue(out Source? source))
            foreach (Source used in UsedBy(source).Where(found.Add)) open.Enqueue(used);
        return found.Select(source => $"{source.Name}\n{source.Code}").Order(StringComparer.Ordinal);
    }

    /// <summary>It can name what its own namespace has, and those whose names stand in it.</summary>
    IEnumerable<Source> UsedBy(Source source) => m_files.Where(space => space.Key == source.Space || source.Words.Contains(space.Key.Split('.')[^1]))
        .SelectMany(space => space.Where(other => source.Words.Overlaps(other.Types) || other.Name == Usings && space.Key == source.Space));

    static IEnumerable<string> Files(string folder) => Path.GetFileName(folder) is "bin" or "obj" ? []
        : Directory.EnumerateFiles(folder, "*.cs").Concat(Directory.EnumerateDirectories(folder).SelectMany(Files));

    static Source Read(string file)
    {
        string code = Comment().Replace(File.ReadAllText(file), part => part.Groups["comment"].Success ? "" : part.Value);
        code = string.Join('\n', code.Split('\n').Select(line => line.TrimEnd()).Where(line => line.Length > 0));
        return new(Path.GetFileName(file), Space().Match(code).Groups["name"].Value, code,
            [.. Declared().Matches(code).Select(type => type.Groups["name"].Value)], [.. Word().Matches(code).Select(word => word.Value)]);
    }

    /// <summary>A file with its namespace, what it declares, and all words in it.</summary>
    sealed record Source(string Name, string Space, string Code, HashSet<string> Types, HashSet<string> Words);

    /// <summary>Texts are found as well, for a comment's beginning may stand in them.</summary>
    [GeneratedRegex("""
        "{3}[\s\S]*?"{3}|@\$?"(?:""|[^"])*"|"(?:\\.|[^"\\\n])*"|'(?:\\.|[^'\\\n])+'|(?<comment>//[^\n]*)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Comment();

    /// <summary>What a folder's files use without saying so is their own, too.</summary>
    [GeneratedRegex(@"^(?:namespace (?<name>[\w.]+)|global using static (?<name>[\w.]+)\.\w+);", RegexOptions.Multiline)]
    private static partial Regex Space();

    /// <summary>Types, and methods that extend others: those are called without the name of their type.</summary>
    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|interface|enum|record) (?<name>\w+)|(?<name>\w+)(?:<\w+>)?\(this ", RegexOptions.Multiline)]
    private static partial Regex Declared();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
