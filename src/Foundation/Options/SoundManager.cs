using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>Music, effects, voices and the sounds of the surroundings, each as loud as the player wants it.</summary>
public sealed partial class SoundManager : SingletonMB<SoundManager>
{
    /// <summary>Share of the master volume at which the interface sounds.</summary>
    const float UI_VOLUME = 0.6f;

    const float MAX_FADE_TIME = 1;

    AudioSource? m_UIAudio;
    AudioListener? m_AudioListener;
    bool m_bStopAudio;

    /// <summary>Music and surroundings are held off, as under a cut-scene: nothing new begins to sound in the world.</summary>
    public bool IsAudioStopped => m_bStopAudio;

    public void SetAudioStop(bool bStop) => m_bStopAudio = bStop;

    public static bool GetAudioMute(OptionDevice.eSOUND_TYPE type) => Options.GetAudioMute(type);

    public static float GetAudioVolume(OptionDevice.eSOUND_TYPE type) => Options.GetAudioVolume(type);

    /// <summary>The player's volume for this kind of sound, 0 when it is muted.</summary>
    public float GetVolume(OptionDevice.eSOUND_TYPE type) =>
        type == OptionDevice.eSOUND_TYPE.eMaster ? Level(type) : GetVolume(Level(type));

    /// <summary>A volume as it counts for sounds of no kind of their own.</summary>
    public float GetVolume(float volume) => Level(OptionDevice.eSOUND_TYPE.eMaster) * volume;

    /// <summary>Follows the options at once, with everything that sounds.</summary>
    public void UpdateAudio()
    {
        // Options that nobody has read yet say so themselves when they come.
        if (DataManager.Instance.Known<SystemOption>() is null) return;
        if (m_UIAudio is { } ui) (ui.Mute, ui.Volume) = (IsSilent(OptionDevice.eSOUND_TYPE.eMaster), GetVolume(UI_VOLUME));
        ApplyMusic();
        ApplySurroundings();
        UpdateVehicleAudio(IsSilent(OptionDevice.eSOUND_TYPE.eVoice), GetVolume(OptionDevice.eSOUND_TYPE.eEffect));
    }

    /// <summary>A recorded sound of the bundles.</summary>
    public static AudioClip? GetAudioClip(string? path) => Clip(path, usePatch: true);

    /// <summary>Switches the ears that hear the world.</summary>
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

    /// <summary>Leads a level from 0 to 1 or back in the time of a fade; one that is half-way takes half as long.</summary>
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

    /// <summary>Ends the fade before, and only that: music and surroundings each have their own.</summary>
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
