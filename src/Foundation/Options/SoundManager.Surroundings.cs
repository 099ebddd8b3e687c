namespace Ardo.Options;

// The sounds of the places around the player: they follow the options, and fall silent under cut-scenes.
public sealed partial class SoundManager
{
    readonly Dictionary<int, EnvSoundBoundAudioSource> m_envSoundBoundAudioSources = [];

    Routine? m_coSurroundings;
    float m_fSurroundingsLevel = 1;

    /// <summary>Lets a source follow the options, from its own volume on, until it is taken away again.</summary>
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
        // Music that was asked for meanwhile has waited for this.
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
