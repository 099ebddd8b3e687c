using Ardo.Assets;
using Ardo.Options;

namespace Ardo.Ui;

/// <summary>
/// Plays a window's opening sound when its node is activated. The first activations are silent, since they happen while the window is set up.
/// </summary>
public sealed class UIOpenSound : Component
{
    const int SILENT_TIMES = 2;

    public UICustomButtonSoundEnum.eUISOUND_TYPE m_eSoundType;

    /// <summary>Whether the next activation is silent.</summary>
    public bool m_bActiveState;

    public bool m_bCheckEnableCount = true;

    /// <summary>Delay in milliseconds.</summary>
    public float m_fDelay;

    /// <summary>
    /// Whether the sound plays on this node's own audio source, where it stops the previous sound. Otherwise it plays on the source that all interface sounds
    /// share.
    /// </summary>
    public bool m_bSkip = true;

    int nEnableCount;

    public void PlaySound()
    {
        if (SoundManager.Instance is not { } sounds || sounds.GetUIOpenSoundPath(m_eSoundType) is not { } path) return;
        if (RuntimeObjectManager.LoadResource<AudioClip>(path, usePatch: true) is not { } clip) return;
        float volume = sounds.IsAudioStopped ? 0 : sounds.GetVolume(OptionDevice.eSOUND_TYPE.eEffect);
        if (!m_bSkip)
        {
            UIManager.Instance?.p_UICamera?.Node.Get<AudioSource>()?.PlayOnce(clip, volume);
            return;
        }
        AudioSource source = Node.GetOrAddComponent<AudioSource>();
        (source.Volume, source.Clip) = (volume, clip);
        source.Play();
    }

    protected override void OnEnabled()
    {
        if (SoundManager.Instance is null || m_bActiveState || (m_bCheckEnableCount && nEnableCount < SILENT_TIMES))
        {
            nEnableCount++;
            m_bActiveState = false;
        }
        else After(m_fDelay * 0.001f, PlaySound);
    }

    protected override void Start() => nEnableCount = 0;
}
