/*
 * Fades a set of registered audio sources in and out together. StopOtherSound and ReplayOtherSound
 * start a routine that moves one shared level between 0 and 1, and ApplySurroundings passes that
 * level, with the player's options, to each source. UpdateAudio calls the same method, so a
 * changed option keeps the state of the fade.
 */
namespace Ardo.Options;

// The sounds of the places around the player: they follow the options, and fall silent under cut-scenes.
public sealed partial class SoundManager
{
    readonly Dictionary<int, EnvSoundBoundAudioSource> m_envSoundBoundAudioSources = [];

    Routine? m_coSurroundings;
    float m_fSurroundingsLevel = 1;

    /// <summary>Lets a source follow the options until it is taken away again.</summary>
    public void AddEnvironmentBoundSound(AudioSource source)
    {
        // Adding a source twice keeps the first record, and with it the volume and mute state
        // noted at that time.
        if (!IsAudioStopped) m_envSoundBoundAudioSources.TryAdd(source.InstanceId, new(source));
    }

    public void RemoveEnvironmentBoundSound(AudioSource source)
    {
        if (m_envSoundBoundAudioSources.Remove(source.InstanceId, out EnvSoundBoundAudioSource? bound)) bound.Release();
    }

    public void StopOtherSound() => FadeSurroundings(stop: true);

    public void ReplayOtherSound() => FadeSurroundings(stop: false);

    void FadeSurroundings(bool stop)
    {
        IsAudioStopped = stop;
        // Two fades at once would pull the level both ways. The new one goes on from the present
        // level, so turning back halfway makes no jump.
        m_coSurroundings?.Stop();
        m_coSurroundings = StartRoutine(coFadeSurroundings(stop ? -1 : 1));
    }

    IEnumerator coFadeSurroundings(float direction)
    {
        // The first step must come before the test, since a fade usually starts at exactly 0 or 1,
        // where the loop ends.
        do
        {
            yield return null;
            m_fSurroundingsLevel = Math.Clamp(m_fSurroundingsLevel + direction * Clock.Delta / MAX_FADE_TIME, 0, 1);
            ApplySurroundings();
        }
        while (m_fSurroundingsLevel is > 0 and < 1);
    }

    void ApplySurroundings()
    {
        bool bMute = GetAudioMute(OptionDevice.eSOUND_TYPE.eMaster) || GetAudioMute(OptionDevice.eSOUND_TYPE.eEffect);
        float fVolume = GetVolume(OptionDevice.eSOUND_TYPE.eEffect) * m_fSurroundingsLevel;
        foreach (EnvSoundBoundAudioSource bound in m_envSoundBoundAudioSources.Values)
        {
            bound.SetMute(bMute);
            // This multiplies the source's own volume: 0.5 under an effect volume of 0.4 and a
            // half-done fade gives 0.1.
            bound.SetVolume(fVolume);
        }
    }
}
