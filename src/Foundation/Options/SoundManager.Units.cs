using unit_meta;

namespace Ardo.Options;

// What units let hear: blows, steps and cries where they happen, and the noise of what they do for longer.
public sealed partial class SoundManager
{
    const int LIMIT_SOUND_MAX_COUNT = 3;

    /// <summary>Metres at which a sound of nobody ends, and its share of the volume.</summary>
    const float DEFAULT_DISTANCE = 5, DEFAULT_RATE = 0.5f;

    /// <summary>Blows on the player's own unit, which is nearest, must not drown those that it deals.</summary>
    const float OWN_SHARE = 0.45f;

    /// <summary>Many are hit at once, so these sounds share a few sources.</summary>
    static readonly AniType_e[] s_Limited =
    [
        AniType_e.Hit_Pushed, AniType_e.Hit_Up, AniType_e.Hit_Knockdown, AniType_e.Hit_Knockdown_Hit, AniType_e.Dead, AniType_e.Hit_Air,
        AniType_e.Hit_Air_Hit,
    ];

    readonly Dictionary<AniType_e, List<AudioSource>> m_limitSoundDic = [];

    AudioSource? m_voiceAudio, m_effectAudio, m_vehicleIdle, m_vehicleRun;

    /// <summary>Plays a sound of a unit, or of a place when there is no unit.</summary>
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
            PlayClipInSkillUI(level * OWN_SHARE, soundName);
            return;
        }
        unit_data? row = obj?.UnitMetaData;
        float maxDistance = row?.SoundDistance ?? DEFAULT_DISTANCE, rate = row?.VolumeRate * 0.01f ?? DEFAULT_RATE;
        if (level <= 0 || obj?.DistanceToPlayer > maxDistance || GetAudioClip(soundName) is not { } clip) return;
        if (obj is { IsOwn: true })
        {
            PlayPcSound(obj.Node, clip, isVoice, bHitSound ? OWN_SHARE : 1);
            return;
        }
        // Heard from the height of the camera, so that only the way over the ground counts.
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

    /// <summary>One of the few sources for this kind of hit; none while all of them sound.</summary>
    public AudioSource? CreateAudioSource(AniType_e type)
    {
        if (!m_limitSoundDic.TryGetValue(type, out List<AudioSource>? sources)) m_limitSoundDic.Add(type, sources = []);
        // They went with the place in which they were made.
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

    /// <summary>The noise of something that a unit does for a while.</summary>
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

    /// <summary>Takes over both sounds of what the player rides, and lets the one that fits be heard.</summary>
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

    /// <summary>The own unit speaks one line at a time, and everything else that it lets hear may overlap. The master volume doesn't soften it.</summary>
    void PlayPcSound(Node obj, AudioClip clip, bool isVoice, float share)
    {
        float voice = GetAudioVolume(OptionDevice.eSOUND_TYPE.eVoice), effect = GetAudioVolume(OptionDevice.eSOUND_TYPE.eEffect);
        m_voiceAudio = m_voiceAudio.Live() ?? CreateAudioSource(Child(obj, "Voice Audio"), voice);
        m_effectAudio = m_effectAudio.Live() ?? CreateAudioSource(Child(obj, "Effect Audio"), effect);
        if (isVoice)
        {
            (m_voiceAudio.Clip, m_voiceAudio.Volume) = (clip, voice);
            m_voiceAudio.Play();
            return;
        }
        m_effectAudio.Volume = 1;
        m_effectAudio.PlayOnce(clip, effect * share);
    }

    static Node Child(Node obj, string name) => new(name, obj) { LocalPosition = Vector3.Zero };

    static IEnumerator coDeactivateAudioSource(AudioSource source)
    {
        while (source.Live()?.Playing == true) yield return null;
        source.Live()?.Node.Active = false;
    }
}
