using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>Reports messages that are never posted or have no handler, unless their line in the message table begins with "alone".</summary>
/// <param name="code">The code files that post and handle messages, relative to the content folder.</param>
/// <param name="messages">The files that declare the messages.</param>
public sealed partial class MessageCheck(string code = "../src/{Client,Foundation}/**/*.cs",
    string messages = "../src/{Client,Foundation}/**/Messages.txt") : BuildStep
{
    public override string Name => "messages";
    public override IReadOnlyList<string> Sources => [code, messages];
    public override BuildPhase Phase => BuildPhase.QuickChecks;

    public override void Make(StepFiles files)
    {
        HashSet<string> posted = [], heard = [];
        foreach (string text in StepFiles.Expand(files.Source(code)).Select(File.ReadAllText))
        {
            heard.UnionWith(Heard().Matches(text).Select(name => name.Groups[1].Value));
            posted.UnionWith(Made().Matches(text).Select(name => name.Groups[1].Value));
            // Methods of MessageSender also post messages. The check can't tell their calls from others, so every member name in such a file counts as posted.
            if (text.Contains("MessageSender", StringComparison.Ordinal)) posted.UnionWith(Member().Matches(text).Select(name => name.Groups[1].Value));
        }
        foreach (string file in StepFiles.Expand(files.Source(messages)))
            foreach ((int index, string line) in File.ReadLines(file).Index())
                if (Line().Match(line) is { Success: true } message && Fault(message, posted, heard) is { } fault)
                    files.Report(new ContentError(Path.GetFullPath(file), index + 1, $"{message.Groups["code"].Value} {fault}"));
    }

    static string? Fault(Match message, HashSet<string> posted, HashSet<string> heard)
    {
        string code = message.Groups["code"].Value, record = message.Groups["record"].Success
            ? message.Groups["record"].Value : code, posters = message.Groups["posters"].Value;
        bool isHeard = heard.Contains(code) || heard.Contains(record);
        bool isPosted = posted.Contains("Message." + record)
            || (posters.Length == 0 ? [record] : posters.Split(" | ").Select(poster => Word().Match(poster).Value)).Any(posted.Contains);
        return message.Groups["alone"].Success ? isHeard && isPosted ? $"is both posted and handled: delete 'alone' before it" : null
            : !isPosted ? isHeard ? "has a handler, but nothing posts it: delete both, or write 'alone' before it"
            : "is neither posted nor handled: delete it, or write 'alone' before it"
            : !isHeard ? "is posted, but has no handler: delete both, or write 'alone' before it" : null;
    }

    /// <summary>Matches the declaration of a message with a record. Messages without a record can't be posted.</summary>
    [GeneratedRegex(@"^(?<alone>alone )?(?<code>\w+)(?: = (?<record>\w+))?\(.*?\)(?: <- (?<posters>.*))?$")]
    private static partial Regex Line();

    [GeneratedRegex(@"(?:<Message|\beMESSAGE_CODE)\.(\w+)")]
    private static partial Regex Heard();

    [GeneratedRegex(@"\bnew (Message\.\w+)")]
    private static partial Regex Made();

    [GeneratedRegex(@"(?<!\b(?:Message|eMESSAGE_CODE|eUI_TYPE))\.(\w+)")]
    private static partial Regex Member();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
