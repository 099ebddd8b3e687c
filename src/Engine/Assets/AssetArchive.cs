using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Ardo.Engine;

/// <summary>
/// An open .ardo file: a zip whose entry names are "assets/", the asset's key in lower case and a file extension. Each asset is created once and cached.
/// </summary>
sealed class AssetArchive : IDisposable
{
    readonly ZipArchive m_zip;
    readonly Dictionary<string, ZipArchiveEntry> m_entries = [];
    readonly Dictionary<(string Entry, Type Kind), Made> m_made = [];

    /// <summary>Files that are still referenced and may be read again.</summary>
    readonly ConditionalWeakTable<AssetFile, string> m_files = [];

    readonly Dictionary<string, string> m_anyEnding = []; // The first entry for each name without extension.
    readonly string m_file;

    AssetArchive(ZipArchive zip, string file)
    {
        (m_zip, m_file) = (zip, Path.GetFileName(file));
        foreach (ZipArchiveEntry entry in zip.Entries)
        {
            m_entries[entry.FullName] = entry;
            m_anyEnding.TryAdd(Path.ChangeExtension(entry.FullName, null), entry.FullName);
        }
        Names = [.. zip.Entries.Select(entry => entry.FullName)];
    }

    /// <summary>The names of all entries, in the archive's order.</summary>
    public IReadOnlyList<string> Names { get; }

    public static AssetArchive? Open(string file)
    {
        try
        {
            return new(ZipFile.OpenRead(file), file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"{Path.GetFileName(file)} can't be opened: {e.Message}");
            return null;
        }
    }

    public AssetFile? File(string entry)
    {
        if (!m_entries.ContainsKey(entry))
            return null;
        AssetFile file = new(this, entry);
        m_files.Add(file, entry);
        return file;
    }

    /// <summary>Returns the entry's path in its original spelling, which the zip stores as the entry's comment unless it is all lower case.</summary>
    public string PathOf(string entry) => m_entries[entry].Comment is { Length: > 0 } own ? own : entry[(entry.IndexOf('/', StringComparison.Ordinal) + 1)..];

    public byte[] Read(string entry)
    {
        using Stream stream = m_entries[entry].Open();
        byte[] bytes = new byte[m_entries[entry].Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Returns the asset of this type under a key, with or without file extension; null if there is none.</summary>
    public object? Load(Type kind, string key)
    {
        string name = AssetKey.EntryOf(key);
        foreach (AssetReader reader in AssetReaders.Of(kind))
        {
            if (m_entries.ContainsKey(name) && (reader.Endings.Count == 0 || reader.Endings.Any(name.EndsWith)))
                return Make(reader, name);
            foreach (string ending in reader.Endings)
                if (m_entries.ContainsKey(name + ending))
                    return Make(reader, name + ending);
            if (reader.Endings.Count == 0 && m_anyEnding.TryGetValue(name, out string? any))
                return Make(reader, any);
        }
        return null;
    }

    /// <summary>Drops all strong references to assets, so that a garbage collection can free unused ones. RestoreLiveAssets must follow.</summary>
    public void ReleaseAssets()
    {
        foreach (Made made in m_made.Values)
            made.Held = null;
    }

    public void RestoreLiveAssets()
    {
        foreach ((var key, Made made) in m_made)
            if (!made.Weak.TryGetTarget(out made.Held))
                m_made.Remove(key);
    }

    public void DestroyAssets()
    {
        foreach (Made made in m_made.Values)
            if (made.Held is Node node)
                node.Destroy(now: true);
            else if (made.Held is EngineObject asset)
                asset.Destroyed = true;
        m_made.Clear();
    }

    /// <summary>Reads all files that assets still refer to into memory, before the archive closes.</summary>
    public void KeepFilesInMemory()
    {
        foreach ((AssetFile file, _) in m_files)
            file.Keep();
    }

    public void Dispose()
    {
        lock (this)
            m_zip.Dispose();
    }

    object? Make(AssetReader reader, string entry)
    {
        if (m_made.TryGetValue((entry, reader.Kind), out Made? made) && made.Held is not EngineObject { Destroyed: true })
            return made.Held;
        try
        {
            if (reader.Read(File(entry)!) is not { } asset)
                return null;
            m_made[(entry, reader.Kind)] = new(asset);
            return asset;
        }
        catch (Exception e)
        {
            Log.Error($"{PathOf(entry)} in {m_file} can't be read: {e}");
            return null;
        }
    }

    sealed class Made(object asset)
    {
        public readonly WeakReference<object> Weak = new(asset);
        public object? Held = asset;
    }
}
