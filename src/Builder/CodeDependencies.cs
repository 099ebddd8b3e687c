using System.Text.RegularExpressions;

namespace Ardo.Builder;

/// <summary>
/// Finds all source files that a type depends on: its own file, and those of all types used there. Comments are left out, so that changing a comment doesn't
/// rerun a build step.
/// </summary>
/// <param name="folders">The folders with the source code.</param>
public sealed partial class CodeDependencies(params IEnumerable<string> folders)
{
    const string Usings = "Usings.cs";

    readonly ILookup<string, Source> m_files = folders.SelectMany(Files).AsParallel().AsOrdered().Select(Read)
        .ToLookup(source => source.Space);

    /// <summary>Returns the code of all source files on which these types depend.</summary>
    public IEnumerable<string> CodeOf(params IEnumerable<Type> types)
    {
        HashSet<Source> found = [.. types.SelectMany(type => m_files[type.Namespace!].Where(source => source.Types.Contains(type.Name)))];
        Queue<Source> open = new(found);
        while (open.TryDequeue(out Source? source))
            foreach (Source used in UsedBy(source).Where(found.Add)) open.Enqueue(used);
        return found.Select(source => $"{source.Name}\n{source.Code}").Order(StringComparer.Ordinal);
    }

    /// <summary>
    /// Returns the files whose types occur in a source, and the global usings of its namespace. Besides that namespace, only namespaces whose last name occurs
    /// in the source are searched.
    /// </summary>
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

    /// <summary>A source file with its namespace, the types that it declares, and all words in it.</summary>
    sealed record Source(string Name, string Space, string Code, HashSet<string> Types, HashSet<string> Words);

    /// <summary>Also matches string literals, because "//" inside a string begins no comment.</summary>
    [GeneratedRegex("""
        "{3}[\s\S]*?"{3}|@\$?"(?:""|[^"])*"|"(?:\\.|[^"\\\n])*"|'(?:\\.|[^'\\\n])+'|(?<comment>//[^\n]*)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Comment();

    /// <summary>Matches the namespace of a file. A file of global usings declares none, so the namespace of its first static import counts.</summary>
    [GeneratedRegex(@"^(?:namespace (?<name>[\w.]+)|global using static (?<name>[\w.]+)\.\w+);", RegexOptions.Multiline)]
    private static partial Regex Space();

    /// <summary>Matches types, and extension methods, which are called without the name of their type.</summary>
    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|interface|enum|record) (?<name>\w+)|(?<name>\w+)(?:<\w+>)?\(this ", RegexOptions.Multiline)]
    private static partial Regex Declared();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
