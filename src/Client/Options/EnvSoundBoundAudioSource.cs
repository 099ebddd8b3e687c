namespace Ardo.Options;

/// <summary>A sound of the surroundings while it follows the player's options, and how it was before.</summary>
public sealed class EnvSoundBoundAudioSource(AudioSource source)
{
    readonly float m_sourceVolume = source.Volume;
    readonly bool m_sourceMute = source.Mute;

    public void SetMute(bool mute) => source.Live()?.Mute = mute;

    public void SetVolume(float volume) => source.Live()?.Volume = m_sourceVolume * volume;

    public void Release() => (source.Volume, source.Mute) = (m_sourceVolume, m_sourceMute);
}
