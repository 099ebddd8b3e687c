using HarfBuzzSharp;

namespace Ardo.Engine;

/// <summary>The faces of <c>fonts/faces.txt</c>, loaded when first used.</summary>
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
            if (words.Length < 4 || words[0] == "//") continue;
            Feature[] features = words[2] == "-" ? [] : [.. words[2].Split(',').Select(Feature.Parse)];
            m_faces[words[0]] = new(words[0], words[1], [.. words.Skip(3).Select(file => new Lazy<FontFile>(() => Load(file, features)))]);
        }
    }

    public HarfBuzzSharp.Buffer Buffer { get; } = new();

    /// <summary>Layout for measuring beside what labels hold.</summary>
    public TextLayout Scratch { get; }

    public bool Has(string face) => m_faces.ContainsKey(face);

    /// <summary>The face of that name, else "text".</summary>
    public FontFace Face(string name) => m_faces.TryGetValue(name, out FontFace? face) ? face : m_faces["text"];

    public override void End()
    {
        foreach (FontFile file in m_files) file.Dispose();
        Buffer.Dispose();
    }

    FontFile Load(string file, Feature[] features)
    {
        FontFile font = new(m_files.Count, Path.Combine(m_folder, file + ".ttf"), features);
        m_files.Add(font);
        return font;
    }
}
