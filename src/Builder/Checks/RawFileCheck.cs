using System.Globalization;
using System.Text.RegularExpressions;
using Ardo.Builder.World;

namespace Ardo.Builder.Checks;

/// <summary>
/// Reports errors in JSON, timeline and list files, which are packed without a build step: content that the game couldn't read or would ignore.
/// </summary>
public sealed partial class RawFileCheck : BuildStep
{
    const string Faces = "fonts/faces.txt", Film = ".timeline", Pictures = ".movie", End = "end", Sound = "sound";

    /// <summary>The lists of forbidden words are not checked, because they may contain anything.</summary>
    const string Manners = "/manner/";

    static readonly string[] s_endings = [".json", ".txt", Film, Pictures];

    public override string Name => "files";
    public override IReadOnlyList<string> Sources => ["builtin", "bundle", "fonts", .. new EffectsStep().Sources, .. CompiledGame.Files];
    public override BuildPhase Phase => BuildPhase.AssetChecks;

    public override void Make(StepFiles files)
    {
        ContentIndex contentIndex = new(files);
        CompiledGame game = new(files.Made);
        foreach ((string folder, string prefix) in new[] { ("builtin", ""), ("bundle", "bundle/") })
            foreach (string file in s_endings.SelectMany(ending => StepFiles.Expand(files.Source($"{folder}/**/*{ending}"))))
            {
                string key = prefix + Path.ChangeExtension(Path.GetRelativePath(files.Source(folder), file), null).Replace('\\', '/');
                if (key.Contains(Manners)) continue;
                string text = File.ReadAllText(file);
                IEnumerable<(int, string)> faults = Path.GetExtension(file) switch
                {
                    Film => FilmFaults(file, text, files, contentIndex, game),
                    Pictures => PictureFaults(key, text, contentIndex),
                    _ => game.ReadFile(key, text),
                };
                foreach ((int line, string fault) in faults.Concat(Missing(text, contentIndex))) files.Report(new ContentError(file, line, fault));
            }
        foreach ((ContentLine line, string text) in EffectsStep.Particles(files).DistinctBy(particles => particles.Text))
            if (game.ReadParticles(text) is { } fault) files.Report(line.Error(fault));
        if (File.Exists(files.Source(Faces)))
            foreach ((int line, string fault) in FaceFaults(files)) files.Report(new ContentError(files.Source(Faces), line, fault));
    }

    static IEnumerable<(int, string)> FaceFaults(StepFiles files)
    {
        string[][] faces = [.. File.ReadLines(files.Source(Faces)).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        foreach ((int index, string[] words) in faces.Index().Where(face => face.Item is [not "//", _, _, ..]))
        {
            if (!faces.Any(face => face.FirstOrDefault() == words[1])) yield return (index + 1,
                $"the column \"bold\" names {words[1]}, but this file has no such face");
            foreach (string font in words.Skip(3).Where(font => font != "-" && !File.Exists(files.Source($"fonts/{font}.ttf"))))
                yield return (index + 1, $"there is no font {font}");
        }
    }

    /// <summary>Returns the file keys in a text for which there is no file.</summary>
    static IEnumerable<(int, string)> Missing(string text, ContentIndex contentIndex) =>
        from line in text.Split('\n').Index()
        from Match key in Key().Matches(line.Item)
        // A series of numbered files is named by its common prefix, so it is enough that the file with the number 1 exists.
        where !contentIndex.HasFile(key.Value) && !contentIndex.HasFile(key.Value + 1)
        select (line.Index + 1, $"there is no file {key.Value}");

    /// <summary>
    /// Returns the errors in a timeline file: unreadable lines, objects that are missing in the template of the same name, and missing texts.
    /// </summary>
    static IEnumerable<(int, string)> FilmFaults(string file, string text, StepFiles files, ContentIndex contentIndex, CompiledGame game)
    {
        foreach ((int line, string fault) in game.ReadFilm(text))
            // The content isn't packed yet, so the game reports every file as missing. Only files that don't exist in the sources either are errors.
            if (!contentIndex.HasFile(fault.Split('=')[^1].Trim('"'))) yield return (line, fault);
        HashSet<string> stage = [.. Objects(Path.ChangeExtension(file, ".ui"), files)];
        foreach ((int index, string line) in text.Split('\n').Index())
            foreach (Match word in Named().Matches(line.Split("//")[0]))
                if (word.Groups[1].Value == "on" ? !stage.Contains(word.Groups[2].Value) : !contentIndex.Texts.Contains(word.Groups[2].Value))
                    yield return (index + 1,
                        $"there is no {(word.Groups[1].Value == "on" ? $"object in {Path.GetFileNameWithoutExtension(file)}.ui named"
                            : "text")} {word.Groups[2].Value}");
    }

    static IEnumerable<string> Objects(string template, StepFiles files)
    {
        if (!File.Exists(template)) return [];
        string text = File.ReadAllText(template);
        return Object().Matches(text).Select(name => name.Value)
            .Concat(Included().Matches(text).SelectMany(other => Objects(files.Source(other.Value + ".ui"), files)));
    }

    static IEnumerable<(int, string)> PictureFaults(string key, string text, ContentIndex contentIndex)
    {
        foreach ((int index, string line) in text.Split('\n').Index().Where(line => line.Item.Trim().Length > 0))
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) is not [var time, var name]
                || time != Sound && !float.TryParse(time, CultureInfo.InvariantCulture, out _))
                yield return (index + 1, $"expected \"SECONDS PICTURE\", \"SECONDS end\" or \"sound NAME\", not \"{line}\"");
            else if (name != End && (name[0] == '/' ? name[1..] : key[..(key.LastIndexOf('/') + 1)] + name) is var wanted && !contentIndex.HasFile(wanted))
                yield return (index + 1, $"there is no file {wanted}");
        }
    }

    [GeneratedRegex(@"(?<![\w/])bundle/[\w/@-]+")]
    private static partial Regex Key();

    [GeneratedRegex(@"\b(on|LocalKey)=(\w+)")]
    private static partial Regex Named();

    [GeneratedRegex(@"(?<=^ *)\w+", RegexOptions.Multiline)]
    private static partial Regex Object();

    [GeneratedRegex(@"(?<=< )\S+")]
    private static partial Regex Included();
}
