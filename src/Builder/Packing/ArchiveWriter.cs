using System.IO.Compression;

namespace Ardo.Builder.Packing;

/// <summary>Writes an .ardo archive: a zip file with entries named "assets/" + lower-case key + extension, sorted by name.</summary>
public sealed class ArchiveWriter(string file, string stampFile)
{
    // All entries get this fixed time. Equal content must give equal bytes, or every build would change the checksums and players would download it again.
    static readonly DateTimeOffset s_time = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
    static readonly HashSet<string> s_packed = [".png", ".ogg", ".mp3"];

    readonly SortedDictionary<string, (string Key, string Source)> m_entries = new(StringComparer.Ordinal);

    public string File { get; } = file;
    public int Count => m_entries.Count;

    public void AddFolder(string folder, string prefix)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string source in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (!Path.GetFileName(source).StartsWith('.'))
                Add(prefix + Path.GetRelativePath(folder, source).Replace('\\', '/'), source);
    }

    public void Add(string key, string source)
    {
        string name = "assets/" + key.ToLowerInvariant();
        if (!m_entries.TryAdd(name, (key, source))) throw new ContentError(source, 0, $"{key} is there already, from {m_entries[name].Source}");
    }

    /// <summary>Writes the archive if its content changed. Returns whether it was written.</summary>
    public bool Write(TextWriter log)
    {
        if (m_entries.Count == 0) return false;
        string stamp = ContentHash.Of(m_entries.Values.Select(e => e.Source)) + ContentHash.OfText(m_entries.Values.Select(e => e.Key));
        // A power cut can leave the archive empty.
        bool isThere = System.IO.File.Exists(File) && new FileInfo(File).Length > 0;
        if (isThere && System.IO.File.Exists(stampFile) && System.IO.File.ReadAllText(stampFile) == stamp) return false;

        Directory.CreateDirectory(Path.GetDirectoryName(File)!);
        string temporary = File + ".new";
        using (var zip = new ZipArchive(System.IO.File.Create(temporary), ZipArchiveMode.Create))
            foreach ((string name, (string key, string source)) in m_entries)
            {
                bool packed = s_packed.Contains(Path.GetExtension(name));
                ZipArchiveEntry entry = zip.CreateEntry(name, packed ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
                entry.LastWriteTime = s_time;
                // The entry's comment keeps the original spelling of the key, because the game needs the names of tables in that spelling.
                if (name[7..] != key) entry.Comment = key;
                using Stream to = entry.Open();
                using FileStream from = System.IO.File.OpenRead(source);
                from.CopyTo(to);
            }
        try
        {
            System.IO.File.Move(temporary, File, true);
        }
        catch (UnauthorizedAccessException) when (OperatingSystem.IsWindows())
        {
            throw new ContentError(File, 0, "the game has this file open: close all of its windows, then start again");
        }
        Directory.CreateDirectory(Path.GetDirectoryName(stampFile)!);
        System.IO.File.WriteAllText(stampFile, stamp);
        lock (log) log.WriteLine($"  {Path.GetFileName(File)}: {m_entries.Count} files, {new FileInfo(File).Length / 1024:N0} KiB");
        return true;
    }
}
