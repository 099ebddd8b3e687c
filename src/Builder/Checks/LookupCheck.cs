using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>Reports rows of the game's look-up tables that name a sprite, text or file that doesn't exist.</summary>
/// <param name="lookups">The files with the look-up tables, relative to the content folder.</param>
public sealed partial class LookupCheck(string lookups = "../src/{Client,Foundation}/**/Lookups.txt") : BuildStep
{
    const string Later = "later";

    static readonly Dictionary<string, string> s_folders = new()
    {
        ["file"] = "", ["picture"] = "bundle/ui/texture/item/", ["figure"] = "bundle/ui/texture/npc/",
    };

    public override string Name => "lookups";
    public override IReadOnlyList<string> Sources => [lookups, "builtin", "bundle"];
    public override BuildPhase Phase => BuildPhase.AssetChecks;

    public override void Make(StepFiles files)
    {
        var contentIndex = new ContentIndex(files);
        foreach (string file in StepFiles.Expand(files.Source(lookups))) Check(Path.GetFullPath(file), contentIndex, files);
    }

    static void Check(string file, ContentIndex contentIndex, StepFiles files)
    {
        string[] kinds = [];
        foreach ((int index, string line) in File.ReadLines(file).Index())
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#') continue;
            if (line[0] != ' ') kinds = words[0] == Later ? [] : [.. line.Split(": ")[1].Split(' ').Select(KindOf)];
            else if (words[0] != Later)
                foreach ((string kind, string result) in kinds.Zip(words.Skip(1)))
                    if (Fault(kind, result, contentIndex) is { } fault) files.Report(new ContentError(file, index + 1, fault));
        }
    }

    static string KindOf(string operation) => operation.LastIndexOf('.') is > 0 and int dot ? operation[..dot] : "sprite";

    static string? Fault(string kind, string result, ContentIndex contentIndex)
    {
        if (result is "-" or "=" or "\"\"") return null;
        if (kind == "sprite") return Names(contentIndex.Sprites, result) ? null : $"there is no sprite {result}";
        // A text column may also hold a literal text, which is shown unchanged.
        if (kind is "text" or "textid") return !int.TryParse(result, out int id) || id < 1 || contentIndex.Texts.Contains(result) ? null
            : $"there is no text {id}";
        if (!s_folders.TryGetValue(kind, out string? folder)) return null;
        return Names(contentIndex.Files, (folder + result).ToLowerInvariant()) ? null : $"there is no file {folder}{result}";
    }

    /// <summary>Whether the name exists. A name with a placeholder needs at least one match.</summary>
    static bool Names(IReadOnlySet<string> names, string result) => result.Contains('{')
        ? names.Any(new Regex($"^{string.Join(@"\w+", Placeholder().Split(result).Select(Regex.Escape))}$").IsMatch)
        : names.Contains(result);

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();
}
