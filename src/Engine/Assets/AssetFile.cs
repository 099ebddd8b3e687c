using System.Text;

namespace Ardo.Engine;

/// <summary>A file within an archive, on its way to become an asset.</summary>
public sealed class AssetFile
{
    readonly AssetArchive _archive;
    byte[]? _bytes;

    internal AssetFile(AssetArchive archive, string entry)
    {
        (_archive, Entry) = (archive, entry);
        Path = archive.PathOf(entry);
    }

    /// <summary>Its name without folder and ending, in its own spelling.</summary>
    public string Name => AssetKey.NameOf(Path);

    /// <summary>Folder, name and ending, in their own spelling: "ui/Patcher/ui_patch_msgbox.ui".</summary>
    public string Path { get; }

    public byte[] Bytes => _bytes ??= _archive.Read(Entry);

    /// <summary>As UTF-8, with or without byte order mark.</summary>
    public string Text => Decode(Bytes);

    internal string Entry { get; }

    /// <summary>Another asset that this one is made of: from the same archive if it is there, else from any.</summary>
    public T? Load<T>(string key) where T : class => (T?)_archive.Load(typeof(T), key) ?? Assets.Load<T>(key);

    /// <summary>The file of the same name with another ending, or null.</summary>
    public AssetFile? Beside(string ending) => _archive.File(System.IO.Path.ChangeExtension(Entry, ending));

    internal static string Decode(byte[] bytes) => Encoding.UTF8.GetString(bytes.AsSpan() is [0xEF, 0xBB, 0xBF, .. var rest] ? rest : bytes);
}
