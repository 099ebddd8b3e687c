using System.Globalization;
using System.Text.RegularExpressions;

namespace Ardo.Builder.World;

/// <summary>
/// A line of a recipe file: words, then settings as "name=value". Indented lines below it are its children, and "//" begins a comment. Spaces within quotation
/// marks are part of the word.
/// </summary>
public sealed partial class ContentLine
{
    readonly Dictionary<string, string> settings = [];
    readonly string file;
    readonly int number;

    public string[] Words { get; }
    public string Text { get; }
    public List<ContentLine> Children { get; } = [];

    ContentLine(string text, string file, int number)
    {
        Text = text;
        this.file = file;
        this.number = number;
        string[] parts = [.. Parts().Matches(text).Select(m => m.Value)];
        Words = [.. parts.Where(p => !p.Contains('='))];
        foreach (string part in parts.Where(p => p.Contains('=')))
            settings[part[..part.IndexOf('=')]] = part[(part.IndexOf('=') + 1)..];
    }

    /// <summary>Returns all lines of a file that are not indented, with their children.</summary>
    public static List<ContentLine> Read(string path)
    {
        var root = new ContentLine("", path, 0);
        var open = new Stack<(int Indent, ContentLine Line)>([(-1, root)]);
        int number = 0;
        foreach (string line in File.ReadLines(path))
        {
            number++;
            int comment = line.IndexOf("//", StringComparison.Ordinal);
            string text = (comment < 0 ? line : line[..comment]).TrimEnd();
            int indent = text.Length - text.TrimStart().Length;
            if (text.Length == 0)
                continue;
            while (open.Peek().Indent >= indent)
                open.Pop();
            var recipe = new ContentLine(text.TrimStart(), path, number);
            open.Peek().Line.Children.Add(recipe);
            open.Push((indent, recipe));
        }
        return root.Children;
    }

    public IEnumerable<string> Settings => settings.Keys;

    /// <summary>All settings in their original form.</summary>
    public string AllSettings => string.Join(' ', settings.Select(s => $"{s.Key}={s.Value}"));

    /// <summary>The text of the line and of all lines below it.</summary>
    public string FullText => string.Join('\n', Children.Select(line => line.FullText).Prepend(Text));

    public string Word(int index) => index < Words.Length ? Words[index] : throw Error($"word {index + 1} is missing");

    public bool Has(string word) => settings.ContainsKey(word) || Words.Contains(word);

    public string Setting(string name, string? fallback = null) =>
        settings.GetValueOrDefault(name) ?? fallback ?? throw Error($"the setting {name}= is missing");

    public float Number(string name, float? fallback = null) =>
        settings.TryGetValue(name, out var text) ? Parse(text) : fallback ?? throw Error($"the setting {name}= is missing");

    public float Number(int word) => Parse(Word(word));

    /// <summary>Parses an id. Number can't be used for ids, because floats aren't precise enough.</summary>
    public int Id(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int id) ? id
        : throw Error($"expected an id (a whole number), not {text}");

    /// <summary>Returns the numbers of a setting, separated by commas. There must be at least "least" numbers.</summary>
    public float[] Numbers(string name, int least = 1)
    {
        float[] numbers = [.. Setting(name).Split(',').Select(Parse)];
        return numbers.Length >= least ? numbers
            : throw Error($"{name}={Setting(name)} needs {least} numbers, with commas and no blanks between them: "
                + $"{name}={string.Join(',', Enumerable.Range(1, least))}");
    }

    /// <summary>Returns the coordinates of at least two points from a setting. "each" is the number of coordinates of a point.</summary>
    public float[] Points(string name, int each)
    {
        float[] numbers = Numbers(name, 2 * each);
        return numbers.Length % each == 0 ? numbers : throw Error($"{name} has {numbers.Length} numbers, but each of its points has {each}");
    }

    public ContentLine Inner => Children.Count > 0 ? Children[0] : throw Error($"a line must stand below {Text}, further to the right");

    public Vector3 Vector(string name, Vector3? fallback = null)
    {
        if (!settings.ContainsKey(name) && fallback is { } value)
            return value;
        var n = Numbers(name, 3);
        return new(n[0], n[1], n[2]);
    }

    public ContentError Error(string what) => new(file, number, what);

    [GeneratedRegex("""(?:[^ "]|"[^"]*")+""")]
    private static partial Regex Parts();

    float Parse(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
            : throw Error($"\"{text}\" is no number; a fraction has a point, such as 1.5");
}
