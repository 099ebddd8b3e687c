namespace Ardo.Engine;

/// <summary>A sound in its encoded form; only the sound device decodes it.</summary>
public sealed class AudioClip : EngineObject
{
    readonly AssetFile m_file;

    public AudioClip(string name, string ending, byte[] bytes)
        : this(name, ending, new AssetFile(name, bytes))
    {
    }

    internal AudioClip(string name, string ending, AssetFile file)
    {
        (Name, Ending, m_file) = (name, ending, file);
        Length = SoundLength.Of(ending, file.Bytes);
    }

    public string Name { get; set; }

    /// <summary>Length in seconds.</summary>
    public float Length { get; }

    /// <summary>The file extension: ".wav", ".ogg" or ".mp3".</summary>
    internal string Ending { get; }

    internal byte[] Bytes => m_file.Bytes;
}
