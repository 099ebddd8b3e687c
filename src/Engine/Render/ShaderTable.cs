/*
 * Parses "shaders.txt" once, when the class is initialized, into the dictionary that all lookups
 * share. A "source: properties" line sets the default values of a source file, and a "name =
 * source words" line makes a shader that refers to them. A source's first properties line must
 * therefore come before the shaders that use it; a shader that comes earlier gets no properties.
 */
using System.Reflection;

namespace Ardo.Engine;

/// <summary>All shaders by name, read from the embedded text "shaders.txt".</summary>
static class ShaderTable
{
    /// <summary>
    /// If Read throws, the class can't be initialized, and lookups fail with a
    /// TypeInitializationException.
    /// </summary>
    static readonly Dictionary<string, ShaderInfo> s_shaders = Read();

    /// <summary>Returns the shader of this name, or "unlit" if there is none.</summary>
    public static ShaderInfo Find(string name) => Known(name) ?? s_shaders["unlit"];

    public static IEnumerable<ShaderInfo> All => s_shaders.Values;

    public static ShaderInfo? Known(string name) => s_shaders.GetValueOrDefault(name);

    static Dictionary<string, ShaderInfo> Read()
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("shaders.txt")!;
        var sources = new Dictionary<string, Dictionary<string, ShaderValue>>();
        // Its count is read before each Add, so shaders are numbered 0, 1, 2 in file order. Add
        // throws if a name occurs twice.
        var result = new Dictionary<string, ShaderInfo>();
        // Trimming also removes the '\r' of Windows line ends.
        foreach (string line in new StreamReader(stream).ReadToEnd().Split('\n', StringSplitOptions.TrimEntries))
        {
            if (line.Length == 0 || line.StartsWith("//"))
                continue;
            if (line.Split(": ") is [var source, var properties])
                AddProperties(sources, source, properties);
            else if (line.Split(" = ") is [var name, var meaning])
                result.Add(name, Shader(name, meaning.Split(' '), result.Count, sources));
            else
                throw new FormatException($"shaders.txt: \"{line}\" is neither \"source: properties\" nor \"name = source …\".");
        }
        return result;
    }

    static void AddProperties(Dictionary<string, Dictionary<string, ShaderValue>> sources, string source, string line)
    {
        if (!sources.TryGetValue(source, out var properties))
            sources[source] = properties = [];
        foreach (string word in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split('=');
            var numbers = parts.Length < 2 ? [] : parts[1].Split(',').Select(float.Parse).ToArray();
            // Missing numbers become 0: "tint=1,0.5" gives (1, 0.5, 0, 0), and a word without '='
            // gives four zeros.
            float At(int i) => i < numbers.Length ? numbers[i] : 0;
            properties[parts[0]] = new(new Vector4(At(0), At(1), At(2), At(3)));
        }
    }

    static ShaderInfo Shader(string name, string[] words, int order, Dictionary<string, Dictionary<string, ShaderValue>> sources)
    {
        // For "queue=2450" the first key.Length + 1 = 6 characters are cut off, which leaves
        // "2450".
        string Option(string key, string fallback) =>
            words.FirstOrDefault(word => word.StartsWith(key + '='))?[(key.Length + 1)..] ?? fallback;
        var blend = Enum.Parse<Blend>(Option("blend", nameof(Blend.None)), true);
        return new ShaderInfo(name, words[0], words.Where(word => char.IsUpper(word[0])).ToArray())
        {
            // Without a queue option, a blended shader gets 3000 and so falls in the range that is
            // sorted by distance.
            Blend = blend,
            Queue = int.Parse(Option("queue", blend == Blend.None ? "2000" : "3000")),
            TwoSided = words.Contains("twosided"),
            Order = order * 16,
            Properties = sources.GetValueOrDefault(words[0]) ?? [],
        };
    }
}
