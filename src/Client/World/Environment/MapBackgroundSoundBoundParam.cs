using Ardo.Options;
using static Ardo.World.MapEnvironmentSoundInfo;

namespace Ardo.World;

/// <summary>A box of the map with its own music.</summary>
public sealed class MapBackgroundSoundBoundParam : Component
{
    BackgroundSoundBoundInfo? m_data;
    Vector3 m_size = new(10);
    string m_audioClipPath = "";
    int m_priority;
    bool m_isPlaying;

    public BackgroundSoundBoundInfo? Data => m_data;

    /// <summary>Where boxes overlap, the one with the smaller value counts.</summary>
    public int Priority => m_priority;

    public Vector3 Position
    {
        get => Node.Position;
        set
        {
            Node.Position = value;
            m_data?.Position = value;
        }
    }

    public Vector3 Size
    {
        get => m_size;
        set
        {
            m_size = value;
            m_data?.Size = value;
        }
    }

    public Vector3 Min => Position - m_size / 2;

    public Vector3 Max => Position + m_size / 2;

    public void SetData(BackgroundSoundBoundInfo data)
    {
        (m_data, Node.Name, Node.Position) = (data, data.Name, data.Position);
        (m_size, m_priority, m_audioClipPath) = (data.Size, data.Priority, data.BackgroundAudioClipPath);
    }

    public bool CheckEnterBound(Vector3 position) => new Bounds(Min, Max).Contains(position);

    public void Play()
    {
        if (m_audioClipPath.Length == 0) Debug.LogWarning("audio clip empty");
        if (m_audioClipPath.Length == 0 || m_isPlaying) return;
        m_isPlaying = true;
        // The asset bundles name sounds without their file extension.
        string path = m_audioClipPath[..Math.Max(m_audioClipPath.LastIndexOf('.'), 0)];
        SoundManager.Instance?.PlayMainAudio(path, MainAudioType.MapBgm, usePatch: true);
    }

    /// <summary>Allows the music to be started again at the next visit. Doesn't silence it: it plays until other music starts.</summary>
    public void Stop() => m_isPlaying = false;
}
