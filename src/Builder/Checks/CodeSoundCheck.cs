using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>Makes nothing: refuses code that plays a sound which doesn't exist.</summary>
/// <param name="code">Its files, from the content's folder.</param>
public sealed partial class CodeSoundCheck(string code = "../src/{Client,Foundation}/**/*.cs") : BuildStep
{
    /// <summary>A catalogue, of which the game plays only some.</summary>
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

    /// <summary>A whole path; what ends with a stroke is put together elsewhere.</summary>
    [GeneratedRegex(@"""(bundle/sound/[^""{]*[^""{/])""(?! \+)")]
    private static partial Regex Sound();
}
