using System.Globalization;
using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>Makes nothing: refuses templates that name texts, sprites, pictures or other templates that don't exist.</summary>
public sealed partial class TemplateCheck : Step
{
    private static readonly string[] SpriteKeys = ["sprite", "icon", "thumb", "fill", "trail"];
    private static readonly string[] FileKeys = ["mainTexture", "model"];

    public override string Name => "check";
    public override IReadOnlyList<string> Sources => ["look", "builtin", "bundle/ui", "bundle/string"];
    public override int Turn => 2;

    public override void Make(StepFiles files)
    {
        HashSet<string> sprites = [.. files.In("builtin/look", ".atlas").SelectMany(File.ReadLines).Select(l => l.Split(' ')[0])];
        HashSet<string> texts = [.. files.In("bundle/string", "English.txt").SelectMany(File.ReadLines).Select(l => l.Split('\t')[0])];
        HashSet<string> keys = Keys(files);
        Parallel.ForEach(files.In("", ".ui"), file =>
        {
            int number = 0;
            foreach (string line in File.ReadLines(file))
            {
                number++;
                foreach (string fault in Faults(line, sprites, texts, keys)) files.Report(new ContentError(file, number, fault));
            }
        });
    }

    private static IEnumerable<string> Faults(string line, HashSet<string> sprites, HashSet<string> texts, HashSet<string> keys)
    {
        if (line.TrimStart().StartsWith("//", StringComparison.Ordinal)) yield break;
        foreach (Match text in TextId().Matches(line))
            if (!texts.Contains(text.Groups[1].Value)) yield return $"there is no text {text.Groups[1].Value}";
        foreach (Match setting in Setting().Matches(line))
        {
            (string key, string value) = (setting.Groups[1].Value, setting.Groups[2].Value);
            if (value.Contains('{') || value.Length == 0) continue;
            if (SpriteKeys.Contains(key) && !sprites.Contains(value)) yield return $"there is no sprite {value}";
            if (FileKeys.Contains(key) && !keys.Contains(value.ToLowerInvariant())) yield return $"there is no {value}";
        }
    }

    // Every asset's key without its ending, as the game asks for it.
    private static HashSet<string> Keys(StepFiles files)
    {
        var keys = new HashSet<string>();
        foreach (string root in files.Roots)
            foreach ((string folder, string prefix) in new[] { ("builtin", ""), ("bundle", "bundle/") })
            {
                string path = Path.Combine(root, folder);
                if (!Directory.Exists(path)) continue;
                foreach (string file in Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories))
                    keys.Add((prefix + Path.ChangeExtension(Path.GetRelativePath(path, file), null).Replace('\\', '/')).ToLower(CultureInfo.InvariantCulture));
            }
        return keys;
    }

    [GeneratedRegex(@"(?<=\s)#(\d+)\b")]
    private static partial Regex TextId();

    [GeneratedRegex(@"(?<=\s)(\w+)=([^\s""\[]+)")]
    private static partial Regex Setting();
}
