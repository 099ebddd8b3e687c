using unit_meta;

namespace Ardo.Options;

// The sounds of units: hits, footsteps and voices at their position, and loops for longer actions.
public sealed partial class SoundManager
{
    const int LIMIT_SOUND_MAX_COUNT = 3;

    /// <summary>Range in metres and relative volume of sounds without a unit.</summary>
    const float DEFAULT_DISTANCE = 5, DEFAULT_RATE = 0.5f;

    /// <summary>Relative volume of the character in the skill window.</summary>
    const float PREVIEW_SHARE = 0.45f;

    /// <summary>Animations whose sounds share a few audio sources, because many units can be hit at once.</summary>
    static readonly AniType_e[] s_Limited =
    [
        AniType_e.Hit_Pushed, AniType_e.Hit_Up, AniType_e.Hit_Knockdown, AniType_e.Hit_Knockdown_Hit, AniType_e.Dead, AniType_e.Hit_Air,
        AniType_e.Hit_Air_Hit,
    ];

    readonly Dictionary<AniType_e, List<AudioSource>> m_limitSoundDic = [];

    AudioSource? m_voiceAudio, m_effectAudio, m_vehicleIdle, m_vehicleRun;

    /// <summary>Plays a sound at a unit, or at the position if there is no unit.</summary>
    public void PlayEffectSound(
        string? strSoundName, Vector3 vPos, IAudibleUnit? obj, float volumeWeight, bool isVoice, AniType_e type, bool bHitSound) =>
        PlayClipFor3DSound(strSoundName, vPos, obj, volumeWeight, isVoice, type, bHitSound);

    void PlayClipFor3DSound(
        string? soundName, Vector3 vPos, IAudibleUnit? obj, float volumeWeight, bool isVoice, AniType_e type, bool bHitSound)
    {
        if (IsAudioStopped) return;
        float level = GetVolume(isVoice ? OptionDevice.eSOUND_TYPE.eVoice : OptionDevice.eSOUND_TYPE.eEffect);
        if (bHitSound) level *= 1.5f;
        if (obj is { IsOnShow: true })
        {
            PlayClipInSkillUI(level * PREVIEW_SHARE, soundName);
            return;
        }
        unit_data? row = obj?.UnitMetaData;
        float maxDistance = row?.SoundDistance ?? DEFAULT_DISTANCE, rate = row?.VolumeRate * 0.01f ?? DEFAULT_RATE;
        if (level <= 0 || obj?.DistanceToPlayer > maxDistance || GetAudioClip(soundName) is not { } clip) return;
        if (obj is { IsOwn: true })
        {
            PlayPcSound(obj.Node, clip, isVoice);
            return;
        }
        // Placed at the camera's height, so that only the horizontal distance matters.
        Vector3 place = vPos with { Y = IWorldCamera.Instance?.MainCamera?.Node.Position.Y ?? vPos.Y };
        if (s_Limited.Contains(type) && CreateAudioSource(type) is { } free)
        {
            free.Node.Position = place;
            PlayClipAtPoint(clip, free.Node, level, 1, maxDistance, rate);
            StartRoutine(coDeactivateAudioSource(free));
        }
        else if (obj is null) AudioSource.PlayAt(clip, place, level);
        else if (volumeWeight > 0) PlayClipAtPoint(clip, obj.Node, level, volumeWeight, maxDistance, rate);
        else
        {
            AudioSource source = obj.Node.GetOrAddComponent<AudioSource>();
            (source.SpatialBlend, source.MinDistance, source.MaxDistance) = (1, 0, maxDistance);
            source.PlayOnce(clip, level * rate);
        }
    }

    public static void PlayClipAtPoint(AudioClip clip, Node? obj, float fVolume, float volumeWeight, float maxDistance, float fVolumeRate)
    {
        if (obj?.GetOrAddComponent<AudioSource>() is not { } source) return;
        (source.MaxDistance, source.SpatialBlend) = (maxDistance, volumeWeight);
        source.PlayOnce(clip, fVolume * fVolumeRate);
    }

    /// <summary>Returns a free audio source for this animation; null while all of them are playing.</summary>
    public AudioSource? CreateAudioSource(AniType_e type)
    {
        if (!m_limitSoundDic.TryGetValue(type, out List<AudioSource>? sources)) m_limitSoundDic.Add(type, sources = []);
        // Sources are destroyed together with the zone in which they were created.
        sources.RemoveAll(source => source.Live() is null);
        AudioSource? free = sources.Find(source => !source.Playing);
        if (free is null && sources.Count < LIMIT_SOUND_MAX_COUNT) sources.Add(free = new Node(type.ToString()).Add<AudioSource>());
        free?.Node.Active = true;
        return free;
    }

    public static AudioSource CreateAudioSource(Node obj, float fVolume)
    {
        AudioSource source = obj.GetOrAddComponent<AudioSource>();
        (source.SpatialBlend, source.Volume, source.Loop) = (1, fVolume, false);
        return source;
    }

    public void PlayClipInSkillUI(float fVolume, string? strPath)
    {
        if (fVolume > 0 && GetAudioClip(strPath) is { } clip) m_UIAudio?.PlayOnce(clip, fVolume);
    }

    /// <summary>Plays the sound of a longer action of a unit.</summary>
    public void PlayActivateActionSound(string path, IAudibleUnit unit, bool bLoop)
    {
        if (IsAudioStopped || GetAudioClip(path) is not { } clip) return;
        AudioSource source = unit.Node.GetOrAddComponent<AudioSource>();
        SetAudioSource(source, unit.UnitMetaData, 0.3f);
        (source.Clip, source.Loop) = (clip, bLoop);
        source.Play();
    }

    public void SetAudioSource(AudioSource source, unit_data? row, float weight)
    {
        (source.Loop, source.Volume, source.SpatialBlend) = (true, GetVolume(OptionDevice.eSOUND_TYPE.eEffect) * weight, 1);
        (source.MinDistance, source.MaxDistance) = (0, row?.SoundDistance ?? DEFAULT_DISTANCE);
    }

    public static void ImediateStopActivateActionSound(IAudibleUnit? unit) => ResetAudioSource(unit?.Node.Get<AudioSource>());

    public static void ResetAudioSource(AudioSource? source)
    {
        if (source is null) return;
        source.Stop();
        (source.Clip, source.Loop, source.Volume) = (null, false, 1);
    }

    /// <summary>Sets the vehicle's two sounds and plays the one that fits the animation.</summary>
    public void PlayVehicleSound(AudioSource? idle, AudioSource? run, AniType_e aniType)
    {
        (m_vehicleIdle, m_vehicleRun) = (idle, run);
        bool runs = aniType == AniType_e.Run;
        ChangeVehicleSound(runs ? idle : run, runs ? run : idle, GetVolume(OptionDevice.eSOUND_TYPE.eEffect));
    }

    public static void ChangeVehicleSound(AudioSource? from, AudioSource? to, float fVolume)
    {
        from?.Volume = 0;
        from?.Stop();
        if (to is null) return;
        (to.Loop, to.Volume, to.SpatialBlend) = (true, fVolume, 1);
        to.Play();
    }

    public void UpdateVehicleAudio(bool bMute, float fVolume)
    {
        foreach (AudioSource? source in (ReadOnlySpan<AudioSource?>)[m_vehicleIdle, m_vehicleRun])
            if (source.Live() is { } engine) (engine.Mute, engine.Volume) = (bMute, fVolume);
    }

    public void SetCutSceneSource(AudioSource? source, float volume)
    {
        if (source is not null) (source.Volume, source.SpatialBlend) = (GetVolume(volume), 0);
    }

    /// <summary>Plays a sound of the player's own unit. A new voice line replaces the previous one, while effects can overlap.</summary>
    void PlayPcSound(Node obj, AudioClip clip, bool isVoice)
    {
        float voice = GetVolume(OptionDevice.eSOUND_TYPE.eVoice), effect = GetVolume(OptionDevice.eSOUND_TYPE.eEffect);
        m_voiceAudio = m_voiceAudio.Live() ?? CreateAudioSource(Child(obj, "Voice Audio"), voice);
        m_effectAudio = m_effectAudio.Live() ?? CreateAudioSource(Child(obj, "Effect Audio"), effect);
        if (isVoice)
        {
            (m_voiceAudio.Clip, m_voiceAudio.Volume) = (clip, voice);
            m_voiceAudio.Play();
            return;
        }
        m_effectAudio.Volume = 1;
        m_effectAudio.PlayOnce(clip, effect);
    }

    static Node Child(Node obj, string name) => new(name, obj) { LocalPosition = Vector3.Zero };

    static IEnumerator coDeactivateAudioSource(AudioSource source)
    {
        while (source.Live()?.Playing == true) yield return null;
        source.Live()?.Node.Active = false;
    }
}
