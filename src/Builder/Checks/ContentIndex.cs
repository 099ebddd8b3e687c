using System.Globalization;

namespace Ardo.Builder.Checks;

/// <summary>The names that templates and tables may refer to: sprites, ids of English texts, and the keys of all assets without their extensions.</summary>
public sealed class ContentIndex
{
    readonly HashSet<string> m_files = [];

    public ContentIndex(StepFiles files)
    {
        Sprites = [.. files.In("builtin/look", ".atlas").SelectMany(File.ReadLines).Select(l => l.Split(' ')[0])];
        Texts = [.. files.In("bundle/string", "English.txt").SelectMany(File.ReadLines).Select(l => l.Split('\t')[0])];
        foreach (string root in files.Roots)
            foreach ((string folder, string prefix) in new[] { ("builtin", ""), ("bundle", "bundle/") })
                AddFolder(Path.Combine(root, folder), prefix);
    }

    public HashSet<string> Sprites { get; }
    public HashSet<string> Texts { get; }

    /// <summary>Keys of all assets, in lower case.</summary>
    public IReadOnlySet<string> Files => m_files;

    public bool HasFile(string key) => m_files.Contains(key.ToLowerInvariant());

    void AddFolder(string path, string prefix)
    {
        if (!Directory.Exists(path)) return;
        foreach (string file in Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories))
            m_files.Add((prefix + Path.ChangeExtension(Path.GetRelativePath(path, file), null).Replace('\\', '/')).ToLower(CultureInfo.InvariantCulture));
    }
}
