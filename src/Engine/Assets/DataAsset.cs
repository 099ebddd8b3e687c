namespace Ardo.Engine;

/// <summary>The unprocessed content of a file, such as a text or a table.</summary>
public sealed class DataAsset : EngineObject
{
    string? m_text;

    public DataAsset(string name, byte[] bytes) => (Name, Bytes) = (name, bytes);

    /// <summary>File name without folder and extension, in its original spelling.</summary>
    public string Name { get; }

    public byte[] Bytes { get; }

    /// <summary>The content decoded as UTF-8.</summary>
    public string Text => m_text ??= AssetFile.Decode(Bytes);
}
