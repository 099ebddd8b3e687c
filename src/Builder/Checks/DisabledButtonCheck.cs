using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>Reports buttons that code can disable without telling the player why.</summary>
/// <param name="code">The code files, relative to the content folder.</param>
/// <param name="silent">The list of buttons that need no explanation, grouped by reason.</param>
public sealed partial class DisabledButtonCheck(string code = "../src/{Client,Foundation}/**/*.cs",
    string silent = "../src/Foundation/Ui/GreyButtons.txt") : BuildStep
{
    public override string Name => "grey buttons";
    public override IReadOnlyList<string> Sources => [code, silent];
    public override BuildPhase Phase => BuildPhase.QuickChecks;

    public override void Make(StepFiles files)
    {
        string list = files.Source(silent);
        // Indented lines hold names of buttons, the others hold the reasons.
        HashSet<string> known = [.. File.ReadLines(list).Where(line => line.StartsWith(' '))
            .SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))], met = [];
        foreach (string file in StepFiles.Expand(files.Source(code)))
        {
            string source = File.ReadAllText(file);
            if (!source.Contains(".isEnabled = ", StringComparison.Ordinal)) continue;
            HashSet<string> told = [.. Told().Matches(source).Select(match => match.Groups[1].Value)];
            foreach (Match chain in Switched().Matches(source))
                foreach (string button in Button().Matches(chain.Value).Select(match => match.Groups[1].Value).Where(button => !told.Contains(button)))
                {
                    string name = $"{Path.GetFileName(file).Split('.')[0]}.{button}";
                    met.Add(name);
                    if (!known.Contains(name))
                        files.Report(new ContentError(Path.GetFullPath(file), source.AsSpan(0, chain.Index).Count('\n') + 1,
                            $"{button} can be disabled without telling the player the reason: set {button}.DisabledReason"));
                }
        }
        foreach (string name in known.Except(met)) files.Report(new ContentError(Path.GetFullPath(list), 1,
            $"{name} needs no exception any more: delete it from this file"));
    }

    /// <summary>Matches an assignment that may disable one or more buttons.</summary>
    [GeneratedRegex(@"(?:[\w.\[\]]+\??\.isEnabled = )+(?!true\b|[\w.\[\]]+\??\.isEnabled = )")]
    private static partial Regex Switched();

    [GeneratedRegex(@"(\w+)(?:\[\w+\])?\??\.isEnabled = ")]
    private static partial Regex Button();

    [GeneratedRegex(@"(\w+)(?:\[\w+\])?\??\.(?:DisabledReason = |SetLocalKey\(|SetLocalString\()")]
    private static partial Regex Told();
}
