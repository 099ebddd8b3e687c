using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>
/// Makes nothing: refuses code that shows a text, or plays a sound, which doesn't exist. A number of anything else has a name that ends with _ID.
/// </summary>
/// <param name="code">Its files, from the content's folder.</param>
public sealed partial class CodeTextCheck(string code = "../src/{Client,Foundation}/**/*.cs") : Step
{
    const int FirstText = 20_000;

    public override string Name => "texts in code";
    public override IReadOnlyList<string> Sources => [code, "bundle"];
    public override int Turn => 2;

    public override void Make(StepFiles files)
    {
        Known known = new(files);
        HashSet<string> texts = known.Texts;
        Parallel.ForEach(StepFiles.Expand(files.Source(code)), file =>
        {
            string source = File.ReadAllText(file);
            HashSet<string> given = [.. Given().Matches(source).Select(match => match.Groups[1].Value)];
            foreach (Match constant in Constants().Matches(source).SelectMany(line => Constant().Matches(line.Value)))
            {
                (string name, string number) = (constant.Groups[1].Value, constant.Groups[2].Value);
                if (int.Parse(number) >= FirstText && given.Contains(name) && !name.EndsWith("_ID", StringComparison.Ordinal) && !texts.Contains(number))
                    Report(constant, $"there is no text {number}");
            }
            // A catalogue, of which the game plays only some.
            if (Path.GetFileName(file) == "ConfigData.Sounds.cs") return;
            foreach (Match sound in Sound().Matches(source))
                if (!known.HasFile(sound.Groups[1].Value)) Report(sound, $"there is no {sound.Groups[1].Value}");

            void Report(Match where, string fault) =>
                files.Report(new ContentError(Path.GetFullPath(file),
                    source.AsSpan(0, source.IndexOf(where.Value, StringComparison.Ordinal)).Count('\n') + 1, fault));
        });
    }

    /// <summary>A whole path; what ends with a stroke is put together elsewhere.</summary>
    [GeneratedRegex(@"""(bundle/sound/[^""{]*[^""{/])""(?! \+)")]
    private static partial Regex Sound();

    /// <summary>What a call is given first.</summary>
    [GeneratedRegex(@"\w\((\w+)(?=[,)])")]
    private static partial Regex Given();

    [GeneratedRegex(@"const int [^;]+;")]
    private static partial Regex Constants();

    [GeneratedRegex(@"(\w+) = (\d{5,9})\b")]
    private static partial Regex Constant();
}
