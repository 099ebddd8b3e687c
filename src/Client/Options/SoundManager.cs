using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Options;

/// <summary>Music, effects, voices and the sounds of the surroundings, each as loud as the player wants it.</summary>
public sealed partial class SoundManager : SingletonMB<SoundManager>
{
    /// <summary>Share of the master volume at which the interface sounds.</summary>
    const float UI_VOLUME = 0.6f;

    /// <summary>The surroundings are silent, as under a cut-scene: nothing new begins to sound in the world.</summary>
    public bool IsAudioStopped { get; private set; }

    static AudioSource? UIAudio => UIManager.Instance?.p_UICamera?.Node.GetOrAddComponent<AudioSource>();

    public static bool GetAudioMute(OptionDevice.eSOUND_TYPE type) => Options.GetAudioMute(type);

    public static float GetAudioVolume(OptionDevice.eSOUND_TYPE type) => Options.GetAudioVolume(type);

    /// <summary>The player's volume for this kind of sound, 0 when it is muted.</summary>
    public float GetVolume(OptionDevice.eSOUND_TYPE type) => type == OptionDevice.eSOUND_TYPE.eMaster ? Level(type) : GetVolume(Level(type));

    /// <summary>A volume as it counts for sounds of no kind of their own.</summary>
    public float GetVolume(float volume) => Level(OptionDevice.eSOUND_TYPE.eMaster) * volume;

    /// <summary>Follows the options at once, with everything that sounds.</summary>
    public void UpdateAudio()
    {
        // Options that nobody has read yet say so themselves when they come.
        if (DataManager.Instance.Known<SystemOption>() is null) return;
        bool bMute = GetAudioMute(OptionDevice.eSOUND_TYPE.eMaster);
        if (UIAudio is { } ui) (ui.Mute, ui.Volume) = (bMute, GetVolume(UI_VOLUME));
        ApplyMusic();
        ApplySurroundings();
        UpdateVehicleAudio(bMute || GetAudioMute(OptionDevice.eSOUND_TYPE.eVoice), GetVolume(OptionDevice.eSOUND_TYPE.eEffect));
    }

    /// <summary>A recorded sound of the bundles.</summary>
    public static AudioClip? GetAudioClip(string? path) => Clip(path, usePatch: true);

    /// <summary>Switches the ears that hear the world.</summary>
    public static void OnActiveCameraAudioListener(bool bEnable) => CameraHandler.Instance?.Node.GetBelow<AudioListener>(inactive: true)?.Enabled = bEnable;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_MainAudio = new Node("Main Audio", Node).Add<AudioSource>();
        m_MainAudio.SpatialBlend = 0;
    }

    protected override void Start() => UpdateAudio();

    protected override void OnDestroyed()
    {
        foreach (AudioSource source in m_limitSoundDic.Values.SelectMany(sources => sources)) source.Live()?.Node.Destroy();
        m_limitSoundDic.Clear();
        m_mainAudioPriorityTable.Clear();
        m_envSoundBoundAudioSources.Clear();
    }

    static SystemOption Options => DataManager.Instance.Access<SystemOption>();

    static float Level(OptionDevice.eSOUND_TYPE type) => GetAudioMute(type) ? 0 : GetAudioVolume(type);

    static AudioClip? Clip(string? path, bool usePatch)
    {
        if (string.IsNullOrEmpty(path)) return null;
        AudioClip? clip = usePatch ? RuntimeObjectManager.Instance?.NewAudioClipPool(path) : RuntimeObjectManager.LoadResource<AudioClip>(path, usePatch);
        if (clip is null) Debug.LogWarningFormat("Audio Clip[Path:{0}] Load Failed", path);
        return clip;
    }
}
