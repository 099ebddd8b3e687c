using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>
/// Checks the badges, the red dots that draw the player's attention. Reports badges that are shown but never added, badges that are added but never removed,
/// and badges that are added although neither the badge nor one of its parents is shown.
/// </summary>
/// <param name="code">The code files that add badges, relative to the content folder.</param>
public sealed partial class BadgeCheck(string code = "../src/{Client,Foundation}/**/*.cs", string names = "../src/Foundation/Badges/eBadgeType.cs",
    string lookups = "../src/{Client,Foundation}/**/*.txt") : BuildStep
{
    /// <summary>
    /// Badges that count as shown although no template names them: SmithyMakingTab, from which the badges of favourite recipes are derived, and
    /// MenuCresthollowOpen, which a button of the main menu finds by its type.
    /// </summary>
    static readonly string[] s_kept = ["SmithyMakingTab", "MenuCresthollowOpen"];

    /// <summary>Badges that are removed although no call names them: when a mission's reward is taken, the code finds the badge by the mission.</summary>
    static readonly string[] s_found = ["WeeklyHighMissionItem"];

    public override string Name => "dots";
    public override IReadOnlyList<string> Sources => [code, names, lookups, "bundle", "tables"];
    public override BuildPhase Phase => BuildPhase.AssetChecks;

    public override void Make(StepFiles files)
    {
        string list = files.Source(names);
        Dictionary<string, Dot> dots = Line().Matches(File.ReadAllText(list))
            .ToDictionary(line => line.Groups[3].Value, line => new Dot(int.Parse(line.Groups[4].Value), line.Groups[1].Value, line.Groups[2].Value));
        Dictionary<int, string> numbers = dots.GroupBy(dot => dot.Value.Number).ToDictionary(same => same.Key, same => same.First().Key);

        HashSet<string> lit = [.. StepFiles.Expand(files.Source(lookups)).SelectMany(file => Word().Matches(File.ReadAllText(file))).Select(word => word.Value)
            .Where(dots.ContainsKey)], shown = [.. s_kept], added = [], ended = [.. s_found];
        foreach (string file in StepFiles.Expand(files.Source(code)).Where(file => Path.GetFileName(file) != Path.GetFileName(list)))
            foreach (Match use in Use().Matches(File.ReadAllText(file)))
            {
                (string by, string dot) = (use.Groups[1].Value, use.Groups[2].Value);
                (by is "GetBagdeCount" ? shown : by is "RemoveBadge" or "UpdateBadge" ? [] : lit).Add(dot);
                (by is "AddBadgeData" ? added : by is "RemoveBadge" or "Set" or "Replace" ? ended : []).Add(dot);
            }
        foreach (string file in files.In("", ".ui"))
            foreach (Match setting in Setting().Matches(File.ReadAllText(file))) shown.Add(setting.Groups[1].Value);
        foreach (string row in File.ReadLines(files.Source("tables/notice.txt")))
            if (Notice().Match(row) is { Success: true } notice)
                shown.Add(numbers.GetValueOrDefault(int.Parse(notice.Groups[1].Value), notice.Groups[1].Value));

        HashSet<string> reached = [.. lit.SelectMany(Way)];
        foreach (string dot in shown.Except(reached).Except(s_kept)) Report(dot,
            "has a badge on the screen, but nothing adds it: call AddBadgeData, or take the badge off the template");
        // Badges marked [RootBadge] needn't be shown, because code queries them or uses them to refresh others.
        foreach (string dot in lit.Where(dot => dot != "_END" && dots.TryGetValue(dot, out Dot known) && known is { Number: > 1, Mark: not "RootBadge" }
            && !Way(dot).Any(shown.Contains))) Report(dot, "is added, but neither it nor a badge above it is on the screen: show one, or mark it [RootBadge]");

        foreach (string dot in added.Where(dot => !Way(dot).Any(ended.Contains))) Report(dot,
            "is added, but nothing removes it: call RemoveBadge when the player has seen it");

        void Report(string dot, string fault) => files.Report(new ContentError(Path.GetFullPath(list), 1, $"{dot} {fault}"));

        IEnumerable<string> Way(string dot)
        {
            for (string? next = dot; next is not null && dots.TryGetValue(next, out Dot at); next = at.Above(numbers)) yield return next;
        }
    }

    /// <param name="Mark">"RootBadge", or "ParentBadge(…)" with the parent's name.</param>
    readonly record struct Dot(int Number, string Mark, string Under)
    {
        /// <summary>Returns the parent badge, found by the same rule as in the game; null if there is none.</summary>
        public string? Above(Dictionary<int, string> numbers)
        {
            if (Mark == "RootBadge" || Number < 2) return null;
            if (Under.Length > 0) return Under;
            int place = 1;
            while (Number / place % 10 == 0) place *= 10;
            return place < 100_000 ? numbers.GetValueOrDefault(Number - (Number / place % 10 * place)) : "MenuMain";
        }
    }

    [GeneratedRegex(@"^\s*(?:\[(RootBadge|ParentBadge\((\w+)\))\]\s*)?(\w+) = (\d+),", RegexOptions.Multiline)]
    private static partial Regex Line();

    [GeneratedRegex(@"(?:(\w+)\(\s*)?eBadgeType\.(\w+)")]
    private static partial Regex Use();

    [GeneratedRegex(@"Badge(?:Type)?=(\w+)")]
    private static partial Regex Setting();

    [GeneratedRegex(@"^\d+\s+(\d+)\s")]
    private static partial Regex Notice();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
