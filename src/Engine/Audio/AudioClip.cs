namespace Ardo.Engine;

/// <summary>A recorded sound as it lies in its file; only a sound device unpacks it.</summary>
public sealed class AudioClip : EngineObject
{
    public AudioClip(string name, string ending, byte[] bytes)
    {
        (Name, Ending, Bytes) = (name, ending, bytes);
        Length = SoundLength.Of(ending, bytes);
    }

    public string Name { get; set; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>".wav", ".ogg" or ".mp3".</summary>
    internal string Ending { get; }

    internal byte[] Bytes { get; }
}
