/*
 * Finds misspelled words in the recipes by comparing them with the builder's own source code. Make
 * collects the quoted words of that code, flattens the recipe lines with WithBelow, and reports
 * settings that aren't among the words. A second pass over the same lines checks that the clips
 * named below "travel" exist.
 */
using System.Text.RegularExpressions;
using Ardo.Builder.World;

namespace Ardo.Builder.Checks;

/// <summary>Reports settings of objects, characters, clips and the like that no code reads, and which would be ignored silently.</summary>
public sealed partial class UnusedSettingCheck : BuildStep
{
    const string Code = "../src/Builder/**/*.cs", Scenes = "look/scenes.txt";

    public override string Name => "recipe words";
    /// <summary>
    /// The builder's code is a source too, because a setting can become known or unknown when only
    /// the code changes.
    /// </summary>
    public override IReadOnlyList<string> Sources => ["world", Scenes, Code];
    public override BuildPhase Phase => BuildPhase.GeneratedTables;

    public override void Make(StepFiles files)
    {
        // A word counts as read wherever it stands in quotes, whatever the code does with it.
        HashSet<string> asked = [.. StepFiles.Expand(ProjectFolder.Find("src") + "/Builder/**/*.cs").AsParallel()
            .SelectMany(file => Asked().Matches(File.ReadAllText(file)).Select(name => name.Groups[1].Value))];
        // Only the files directly in this folder are recipes; PlaceCheck checks the places in its subfolders.
        IEnumerable<string> recipes = Directory.Exists(files.Source("world")) ? Directory.EnumerateFiles(files.Source("world"), "*.txt") : [];
        ContentLine[] lines = [.. recipes.Append(files.Source(Scenes)).Where(File.Exists).SelectMany(ContentLine.Read).SelectMany(WithBelow)];
        foreach (ContentLine line in lines)
            foreach (string name in line.Settings.Where(name =>
                !asked.Contains(name))) files.Report(line.Error($"no code reads the setting \"{name}\": correct its spelling or delete it"));
        // Clips are gathered from all recipes first, so a "travel" block may name a clip that is
        // declared later or in another file.
        HashSet<string> clips = [.. lines.Where(line => line.Words is ["clip", _, ..]).Select(line => line.Word(1))];
        foreach (ContentLine way in lines.Where(line => line.Words is ["travel", ..]).SelectMany(line => line.Children)
            .Where(way => !clips.Contains(way.Word(0))))
            files.Report(way.Error($"there is no clip {way.Word(0)}"));
    }

    /// <summary>
    /// Returns the line before everything nested below it, at any depth.
    /// </summary>
    static IEnumerable<ContentLine> WithBelow(ContentLine line) => line.Children.SelectMany(WithBelow).Prepend(line);

    /// <summary>
    /// Matches only literals that are a single word: "width" counts, "two words" doesn't.
    /// </summary>
    [GeneratedRegex(@"""(\w+)""")]
    private static partial Regex Asked();
}
