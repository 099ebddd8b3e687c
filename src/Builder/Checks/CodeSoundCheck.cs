using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>Reports code that plays a sound file which doesn't exist.</summary>
/// <param name="code">The code files, relative to the content folder.</param>
public sealed partial class CodeSoundCheck(string code = "../src/{Client,Foundation}/**/*.cs") : BuildStep
{
    /// <summary>This file lists more sounds than the game plays, so it isn't checked.</summary>
    const string Catalogue = "ConfigData.Sounds.cs";

    public override string Name => "sounds in code";
    public override IReadOnlyList<string> Sources => [code, "bundle/sound"];
    public override BuildPhase Phase => BuildPhase.AssetChecks;

    public override void Make(StepFiles files)
    {
        ContentIndex contentIndex = new(files);
        foreach (string file in StepFiles.Expand(files.Source(code)).Where(file => Path.GetFileName(file) != Catalogue))
        {
            string source = File.ReadAllText(file);
            foreach (Match sound in Sound().Matches(source).Where(sound => !contentIndex.HasFile(sound.Groups[1].Value)))
                files.Report(new ContentError(Path.GetFullPath(file), source.AsSpan(0, sound.Index).Count('\n') + 1,
                    $"there is no sound {sound.Groups[1].Value}"));
        }
    }

    /// <summary>Matches a whole path. Paths that end with a slash are prefixes to which code appends a name.</summary>
    [GeneratedRegex(@"""(bundle/sound/[^""{]*[^""{/])""(?! \+)")]
    private static partial Regex Sound();
}
