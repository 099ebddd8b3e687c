using HarfBuzzSharp;

namespace Ardo.Engine;

/// <summary>The font faces that <c>fonts/faces.txt</c> lists. Font files are loaded when first used.</summary>
sealed class Fonts : EngineSystem
{
    readonly Dictionary<string, FontFace> m_faces = [];
    readonly List<FontFile> m_files = [];
    readonly string m_folder = Path.Combine(AppContext.BaseDirectory, "fonts");

    public Fonts()
    {
        Scratch = new(this);
        foreach (string line in File.ReadLines(Path.Combine(m_folder, "faces.txt")))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 5 || words[0] == "//") continue;
            Feature[] features = words[2] == "-" ? [] : [.. words[2].Split(',').Select(Feature.Parse)];
            Lazy<FontFile>[] files = [.. words.Skip(4).Select(file => new Lazy<FontFile>(() => Load(file, features)))];
            m_faces[words[0]] = new(words[0], words[1], files, words[3] == "-" ? files[0] : new(() => Load(words[3], [], files[0].Value.CapHeight)));
        }
    }

    public HarfBuzzSharp.Buffer Buffer { get; } = new();

    /// <summary>A shared layout for measuring texts that no label holds.</summary>
    public TextLayout Scratch { get; }

    public bool Has(string face) => m_faces.ContainsKey(face);

    /// <summary>Returns the face of this name, or "text" if there is none.</summary>
    public FontFace Face(string name) => m_faces.TryGetValue(name, out FontFace? face) ? face : m_faces["text"];

    public override void End()
    {
        foreach (FontFile file in m_files) file.Dispose();
        Buffer.Dispose();
    }

    /// <param name="high">Height of capital letters as a share of the font size, to match another font in the same text; 0 keeps the font's own height.</param>
    FontFile Load(string file, Feature[] features, float high = 0)
    {
        FontFile font = new(m_files.Count, Path.Combine(m_folder, file + ".ttf"), features, high);
        m_files.Add(font);
        return font;
    }
}
