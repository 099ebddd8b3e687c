using Ardo.Assets;
using Ardo.Options;

namespace Ardo.Ui;

/// <summary>Plays the sound of a window when its object is shown, but not the first times.</summary>
public sealed class UIOpenSound : Component
{
    const int SILENT_TIMES = 2;

    public UICustomButtonSoundEnum.eUISOUND_TYPE m_eSoundType;

    /// <summary>Keeps the next showing silent.</summary>
    public bool m_bActiveState;

    public bool m_bCheckEnableCount = true;

    /// <summary>Milliseconds.</summary>
    public float m_fDelay;

    /// <summary>Plays from the object itself, where a new sound replaces the old one.</summary>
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
