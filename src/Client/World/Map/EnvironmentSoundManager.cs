using Ardo.Options;

namespace Ardo.World;

/// <summary>Plays the music of the part of the map in which the player stands.</summary>
public sealed class EnvironmentSoundManager : SingletonMB<EnvironmentSoundManager>
{
    const float CHECK_INTERVAL = 0.5f;

    MapEnvironmentSoundInfo? m_info;
    string m_strPlaying = "";

    public void Initialize()
    {
        m_info = MapAttributeHandler.Instance?.LoadMapEnvironmentSoundInfo();
        StopRoutines();
        if (m_info is not null) Every(CHECK_INTERVAL, ChooseMusic);
    }

    void ChooseMusic()
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        string? path = m_info?.m_backgroundSoundBoundInfos.Where(box => box.Contains(pc.p_Transform.Position)).MaxBy(box => box.m_priority)?.m_backgroundAudioClipPath;
        if (string.IsNullOrEmpty(path) || path == m_strPlaying) return;
        m_strPlaying = path;
        // The bundles know sounds without their ending.
        SoundManager.Instance?.PlayMainAudio(Path.ChangeExtension(path, null));
    }
}
