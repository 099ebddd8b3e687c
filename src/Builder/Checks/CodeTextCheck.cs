using System.Text.RegularExpressions;
using Ardo.Builder.Texts;

namespace Ardo.Builder.Checks;

/// <summary>
/// Reports text ids in code that don't exist, and texts that nothing uses. Constants whose names end with _ID hold other numbers than text ids and are not
/// checked.
/// </summary>
/// <param name="code">The code files, relative to the content folder.</param>
/// <param name="others">More files that use text ids.</param>
public sealed partial class CodeTextCheck(string code = "../src/{Client,Foundation}/**/*.cs", params string[] others) : BuildStep
{
    const int FirstText = 20_000;

    /// <summary>If code adds an offset to a text id, this many ids, beginning with that text id, count as used.</summary>
    const int Row = 100;

    /// <summary>Texts that are kept although nothing uses them at present.</summary>
    static readonly int[] s_kept = [21119, 21513, 52538];

    /// <summary>Extensions of the content files that use text ids, besides the tables.</summary>
    static readonly string[] s_endings = [".ui", ".json", ".timeline"];

    readonly string[] m_others = others.Length > 0 ? others : ["../src/{Realm,Wire}/**/*.cs", "../src/{Client,Foundation}/**/*.txt"];

    public override string Name => "texts in code";
    public override IReadOnlyList<string> Sources => [code, .. m_others, "text/English", "tables", "bundle", "builtin"];
    public override BuildPhase Phase => BuildPhase.QuickChecks;

    public override void Make(StepFiles files)
    {
        HashSet<string> texts = new ContentIndex(files).Texts;
        Parallel.ForEach(StepFiles.Expand(files.Source(code)), file =>
        {
            string source = File.ReadAllText(file);
            HashSet<string> given = [.. Given().Matches(source).Select(match => match.Groups[1].Value)];
            foreach (Match constant in Constants().Matches(source).SelectMany(line => Constant().Matches(line.Value)))
            {
                (string name, string number) = (constant.Groups[1].Value, constant.Groups[2].Value);
                if (int.Parse(number) < FirstText || texts.Contains(number) || !given.Contains(name) || name.EndsWith("_ID", StringComparison.Ordinal))
                    continue;
                int line = source.AsSpan(0, source.IndexOf(constant.Value, StringComparison.Ordinal)).Count('\n') + 1;
                files.Report(new ContentError(Path.GetFullPath(file), line,
                    $"there is no text {number}. If {name} is the number of something else, let its name end with _ID"));
            }
        });
        foreach (TextLine text in Unnamed(files))
            files.Report(text.Error($"text {text.First} is used nowhere: delete it, or show it from code, a table or a template"));
    }

    IEnumerable<TextLine> Unnamed(StepFiles files)
    {
        string[] sources = [.. m_others.Prepend(code).SelectMany(path => StepFiles.Expand(files.Source(path)))
            .Concat(s_endings.SelectMany(ending => files.In("", ending))).Concat(files.In("tables", ".txt")).AsParallel().Select(File.ReadAllText)];
        HashSet<int> named = [.. s_kept, .. sources.AsParallel().SelectMany(source => Numbers(source))];
        return files.In("text/English", ".txt").Where(file => Path.GetFileName(file) != SystemTextStep.File).SelectMany(TextFile.Read)
            .Where(text => text.First == text.Last && text.First is >= FirstText and < TextId.First && !named.Contains(text.First));
    }

    /// <summary>Returns all text ids in a source, including those that code or a template builds from a first id or a prefix.</summary>
    static IEnumerable<int> Numbers(string source)
    {
        HashSet<string> added = [.. Sum().Matches(source).Select(sum => sum.Groups[1].Value)];
        return Number().Matches(source).Select(number => number.Value)
            .Concat(Numbered().Matches(source).SelectMany(row => Enumerable.Range(0, 10).Select(i => row.Groups[1].Value + i)))
            .Select(number => int.Parse(number.Replace("_", "")))
            .Concat(Constant().Matches(source).Where(constant => added.Contains(constant.Groups[1].Value)).Select(constant => constant.Groups[2].Value)
                .Concat(added.Where(sum => char.IsAsciiDigit(sum[0]))).SelectMany(first => Enumerable.Range(int.Parse(first), Row)));
    }

    /// <summary>Matches the first argument of a call.</summary>
    [GeneratedRegex(@"\w\((\w+)(?=[,)])")]
    private static partial Regex Given();

    [GeneratedRegex(@"const int [^;]+;")]
    private static partial Regex Constants();

    [GeneratedRegex(@"(\w+) = (\d{5,9})\b")]
    private static partial Regex Constant();

    [GeneratedRegex(@"\b\d[\d_]{4,9}(?!\w)")]
    private static partial Regex Number();

    /// <summary>Matches ids with a running last digit in a template, such as "#7392{i}".</summary>
    [GeneratedRegex(@"#(\d{4,8})\{i\}")]
    private static partial Regex Numbered();

    [GeneratedRegex(@"\b([A-Z]\w+|\d{5,9}) \+ ")]
    private static partial Regex Sum();
}
