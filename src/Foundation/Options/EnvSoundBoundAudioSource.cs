namespace Ardo.Options;

/// <summary>An ambient sound whose volume follows the player's options, with its original volume and mute state.</summary>
public sealed class EnvSoundBoundAudioSource(AudioSource source)
{
    readonly AudioSource m_audioSource = source;
    readonly float m_sourceVolume = source.Volume;
    readonly bool m_sourceMute = source.Mute;
    readonly int m_instanceID = source.InstanceId;

    public int InstanceID => m_instanceID;

    public void SetMute(bool mute) => m_audioSource.Live()?.Mute = mute;

    public void SetVolume(float volume) => m_audioSource.Live()?.Volume = m_sourceVolume * volume;

    public void Release() => (m_audioSource.Volume, m_audioSource.Mute) = (m_sourceVolume, m_sourceMute);
}
