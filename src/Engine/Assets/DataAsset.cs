namespace Ardo.Engine;

/// <summary>A text, a table or any other file as it is.</summary>
public sealed class DataAsset : EngineObject
{
    string? m_text;

    public DataAsset(string name, byte[] bytes) => (Name, Bytes) = (name, bytes);

    /// <summary>The file's name without folder and ending, in its own spelling.</summary>
    public string Name { get; }

    public byte[] Bytes { get; }

    /// <summary>The bytes as UTF-8.</summary>
    public string Text => m_text ??= AssetFile.Decode(Bytes);
}
