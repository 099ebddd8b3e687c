namespace Ardo.Options;

// Ambient sounds. They follow the volume options and are silent during cut-scenes.
public sealed partial class SoundManager
{
    readonly Dictionary<int, EnvSoundBoundAudioSource> m_envSoundBoundAudioSources = [];

    Routine? m_coSurroundings;
    float m_fSurroundingsLevel = 1;

    /// <summary>
    /// Adapts an audio source's volume to the player's options until the source is removed. The source's present volume counts as 100 percent.
    /// </summary>
    public void AddEnvironmentBoundSound(AudioSource source)
    {
        EnvSoundBoundAudioSource bound = new(source);
        if (!m_bStopAudio && m_envSoundBoundAudioSources.TryAdd(bound.InstanceID, bound)) ApplySurroundings();
    }

    public void RemoveEnvironmentBoundSound(AudioSource source)
    {
        if (m_envSoundBoundAudioSources.Remove(source.InstanceId, out EnvSoundBoundAudioSource? bound)) bound.Release();
    }

    public void StopOtherSound()
    {
        SetAudioStop(true);
        Play(ref m_coSurroundings, coStopEnvSound());
    }

    public void ReplayOtherSound()
    {
        SetAudioStop(false);
        Play(ref m_coSurroundings, coStartEnvSound());
        // Music that was requested while all sound was stopped starts now.
        if (m_bMusicWaits) ReplayMainAudio();
    }

    IEnumerator coStopEnvSound() => coFade(m_fSurroundingsLevel, 0, SetSurroundingsLevel);

    IEnumerator coStartEnvSound() => coFade(m_fSurroundingsLevel, 1, SetSurroundingsLevel);

    void SetSurroundingsLevel(float level)
    {
        m_fSurroundingsLevel = level;
        ApplySurroundings();
    }

    void ApplySurroundings()
    {
        bool bMute = IsSilent(OptionDevice.eSOUND_TYPE.eEffect);
        float fVolume = GetVolume(OptionDevice.eSOUND_TYPE.eEffect) * m_fSurroundingsLevel;
        foreach (EnvSoundBoundAudioSource bound in m_envSoundBoundAudioSources.Values)
        {
            bound.SetMute(bMute);
            bound.SetVolume(fVolume);
        }
    }
}
