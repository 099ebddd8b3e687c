using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>Plays music, effects, voices and ambient sounds with the volumes from the player's options.</summary>
public sealed partial class SoundManager : SingletonMB<SoundManager>
{
    /// <summary>Volume of interface sounds relative to the master volume.</summary>
    const float UI_VOLUME = 0.6f;

    const float MAX_FADE_TIME = 1;

    AudioSource? m_UIAudio;
    AudioListener? m_AudioListener;
    bool m_bStopAudio;

    /// <summary>Whether music and world sounds are stopped, for example during a cut-scene. No new sounds start in the world meanwhile.</summary>
    public bool IsAudioStopped => m_bStopAudio;

    public void SetAudioStop(bool bStop) => m_bStopAudio = bStop;

    /// <summary>Whether all sounds are muted for a while, whatever the player's options say.</summary>
    public bool IsMuted
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            UpdateAudio();
        }
    }

    public static bool GetAudioMute(OptionDevice.eSOUND_TYPE type) =>
        Options.GetAudioMute(type) || (type == OptionDevice.eSOUND_TYPE.eMaster && Instance is { IsMuted: true });

    public static float GetAudioVolume(OptionDevice.eSOUND_TYPE type) => Options.GetAudioVolume(type);

    /// <summary>Returns the volume of a sound type, 0 to 1, with mute switches and master volume applied.</summary>
    public float GetVolume(OptionDevice.eSOUND_TYPE type) =>
        type == OptionDevice.eSOUND_TYPE.eMaster ? Level(type) : GetVolume(Level(type));

    /// <summary>Returns a volume with the master volume applied, for sounds without a type of their own.</summary>
    public float GetVolume(float volume) => Level(OptionDevice.eSOUND_TYPE.eMaster) * volume;

    /// <summary>Applies changed options to all sounds that are playing.</summary>
    public void UpdateAudio()
    {
        // Without loaded options there is nothing to apply. This method is called again when they are loaded.
        if (DataManager.Instance.Known<SystemOption>() is null) return;
        if (m_UIAudio is { } ui) (ui.Mute, ui.Volume) = (IsSilent(OptionDevice.eSOUND_TYPE.eMaster), GetVolume(UI_VOLUME));
        ApplyMusic();
        ApplySurroundings();
        UpdateVehicleAudio(IsSilent(OptionDevice.eSOUND_TYPE.eVoice), GetVolume(OptionDevice.eSOUND_TYPE.eEffect));
    }

    /// <summary>Loads a sound from the asset bundles.</summary>
    public static AudioClip? GetAudioClip(string? path) => Clip(path, usePatch: true);

    /// <summary>Switches the listener of the world's sounds on or off.</summary>
    public void OnActiveCameraAudioListener(bool bEnable) => m_AudioListener?.Enabled = bEnable;

    protected override void OnCreated()
    {
        base.OnCreated();
        Node rig = IWorldCamera.Instance?.Node ?? Node;
        (m_MainAudio, m_AudioListener) = (rig.GetOrAddComponent<AudioSource>(), rig.GetBelow<AudioListener>(inactive: true));
        m_UIAudio = UIManager.Instance?.p_UICamera?.Node.GetOrAddComponent<AudioSource>();
    }

    protected override void Start() => UpdateAudio();

    protected override void OnDestroyed()
    {
        Debug.Log("========== SoundManager Destroy Start ==========");
        m_MainAudio.Stop();
        foreach (AudioSource source in m_limitSoundDic.Values.SelectMany(sources => sources)) source.Live()?.Node.Destroy();
        m_limitSoundDic.Clear();
        m_mainAudioPriorityTable.Clear();
        m_envSoundBoundAudioSources.Clear();
        Debug.Log("========== SoundManager Destroy End ==========");
    }

    static SystemOption Options => DataManager.Instance.Access<SystemOption>();

    /// <summary>Fades a level linearly towards 0 or 1. A partial fade takes proportionally less time.</summary>
    static IEnumerator coFade(float level, float to, Action<float> apply)
    {
        apply(level);
        while (level != to)
        {
            yield return null;
            float step = Clock.RealDelta / MAX_FADE_TIME;
            apply(level = level < to ? Math.Min(level + step, to) : Math.Max(level - step, to));
        }
    }

    /// <summary>Starts a fade and stops the previous one of the same kind. Music and ambient sounds fade independently.</summary>
    void Play(ref Routine? fade, IEnumerator steps)
    {
        fade?.Stop();
        fade = StartRoutine(steps);
    }

    static bool IsSilent(OptionDevice.eSOUND_TYPE type) => GetAudioMute(OptionDevice.eSOUND_TYPE.eMaster) || GetAudioMute(type);

    static float Level(OptionDevice.eSOUND_TYPE type) => GetAudioMute(type) ? 0 : GetAudioVolume(type);

    static AudioClip? Clip(string? path, bool usePatch)
    {
        if (string.IsNullOrEmpty(path)) return null;
        AudioClip? clip = usePatch
            ? RuntimeObjectManager.Instance?.NewAudioClipPool(path)
            : RuntimeObjectManager.LoadResource<AudioClip>(path, usePatch);
        if (clip is null) Debug.LogWarningFormat("Audio Clip[Path:{0}] Load Failed", path);
        return clip;
    }
}
