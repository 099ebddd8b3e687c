using System.Text;

namespace Ardo.Engine;

/// <summary>A file from which assets are made. An asset may keep this object and read the bytes again later instead of holding them in memory.</summary>
public sealed class AssetFile
{
    readonly AssetArchive? m_archive;
    readonly WeakReference<byte[]> m_read = new(null!);
    byte[]? m_kept;
    int m_length;

    internal AssetFile(AssetArchive archive, string entry)
    {
        (m_archive, Entry) = (archive, entry);
        Path = archive.PathOf(entry);
    }

    /// <summary>Creates a file from bytes in memory.</summary>
    internal AssetFile(string path, byte[] bytes) => (Path, Entry, m_kept) = (path, path, bytes);

    /// <summary>File name without folder and extension, in its original spelling.</summary>
    public string Name => AssetKey.NameOf(Path);

    /// <summary>Folder, name and extension in their original spelling, such as "ui/Patcher/ui_patch_msgbox.ui".</summary>
    public string Path { get; }

    /// <summary>The content. It is read again from the archive if the array of the last read has been garbage-collected. Thread-safe.</summary>
    public byte[] Bytes
    {
        get
        {
            if (m_archive == null)
                return m_kept!;
            lock (m_archive)
            {
                if (m_kept is { } bytes || m_read.TryGetTarget(out bytes))
                    return bytes;
                m_read.SetTarget(bytes = Read(m_archive));
                return bytes;
            }
        }
    }

    /// <summary>The content decoded as UTF-8, with or without byte order mark.</summary>
    public string Text => Decode(Bytes);

    internal string Entry { get; }

    /// <summary>Loads an asset that this file refers to: from the same archive if that has the asset, otherwise from any archive.</summary>
    public T? Load<T>(string key) where T : class => (T?)m_archive?.Load(typeof(T), key) ?? Assets.Load<T>(key);

    /// <summary>Returns the file of the same name with another extension, or null.</summary>
    public AssetFile? Beside(string ending) => m_archive?.File(System.IO.Path.ChangeExtension(Entry, ending));

    /// <summary>Keeps the bytes in memory from now on, since the archive is about to close.</summary>
    internal void Keep() => m_kept = Bytes;

    internal static string Decode(byte[] bytes) => Encoding.UTF8.GetString(bytes.AsSpan() is [0xEF, 0xBB, 0xBF, .. var rest] ? rest : bytes);

    /// <summary>
    /// Reads the file. If a file that was read before can't be read any more, logs an error and returns zeros, so that the asset made from it stays usable.
    /// </summary>
    byte[] Read(AssetArchive archive)
    {
        try
        {
            byte[] bytes = archive.Read(Entry);
            m_length = bytes.Length;
            return bytes;
        }
        catch (Exception e) when (m_length > 0 && e is IOException or InvalidDataException or ObjectDisposedException)
        {
            Log.Error($"{Path} can't be read again: {e.Message}");
            return new byte[m_length];
        }
    }
}
