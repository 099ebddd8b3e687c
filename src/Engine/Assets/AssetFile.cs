using System.Text;

namespace Ardo.Engine;

/// <summary>A file that assets are made of. They may keep it and read it again, so that nobody needs to keep its bytes.</summary>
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

    /// <summary>One that lies in memory.</summary>
    internal AssetFile(string path, byte[] bytes) => (Path, Entry, m_kept) = (path, path, bytes);

    /// <summary>Its name without folder and ending, in its own spelling.</summary>
    public string Name => AssetKey.NameOf(Path);

    /// <summary>Folder, name and ending, in their own spelling: "ui/Patcher/ui_patch_msgbox.ui".</summary>
    public string Path { get; }

    /// <summary>Read anew when nobody has held them since the last time; any thread may ask.</summary>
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

    /// <summary>As UTF-8, with or without byte order mark.</summary>
    public string Text => Decode(Bytes);

    internal string Entry { get; }

    /// <summary>Another asset that this one is made of: from the same archive if it is there, else from any.</summary>
    public T? Load<T>(string key) where T : class => (T?)m_archive?.Load(typeof(T), key) ?? Assets.Load<T>(key);

    /// <summary>The file of the same name with another ending, or null.</summary>
    public AssetFile? Beside(string ending) => m_archive?.File(System.IO.Path.ChangeExtension(Entry, ending));

    /// <summary>Holds the bytes from now on, since the archive is about to close.</summary>
    internal void Keep() => m_kept = Bytes;

    internal static string Decode(byte[] bytes) => Encoding.UTF8.GetString(bytes.AsSpan() is [0xEF, 0xBB, 0xBF, .. var rest] ? rest : bytes);

    /// <summary>An asset that was made once goes on without what can't be read any more.</summary>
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
