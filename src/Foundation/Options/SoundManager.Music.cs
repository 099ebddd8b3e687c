using Ardo.Assets;

namespace Ardo.Options;

// Background music: one track at a time, with a fade between tracks.
public sealed partial class SoundManager
{
    const string MINIGAME_MUSIC = "minigame/sound/crazydug_bgm_sound";

    readonly SortedDictionary<MainAudioType, AudioClip> m_mainAudioPriorityTable = [];

    AudioSource m_MainAudio = null!;
    Routine? m_coMusic;

    /// <summary>Whether a track was requested while all sound was stopped.</summary>
    bool m_bMusicWaits;

    /// <summary>The volume of the current fade, 0 to 1, and whether the music is fading out.</summary>
    float m_fMusicLevel;
    bool m_bLeaving;

    /// <summary>Whether the music has faded in completely.</summary>
    public bool ChangeCheckAudio { get; private set; }

    public AudioSource GetMainAudio() => m_MainAudio;

    public bool IsMainAudioPlaying() => m_MainAudio is { Clip: not null, Playing: true };

    public bool IsChangeMainAudio(string strClipName) => m_MainAudio.Clip?.Name != strClipName;

    /// <summary>Registers a track for a source and plays the track of the source with the highest priority.</summary>
    public void PlayMainAudio(string path, MainAudioType audioType, bool usePatch)
    {
        if (Clip(path, usePatch) is not { } clip) return;
        m_mainAudioPriorityTable[audioType] = clip;
        PlayFirstPriorityMainAudio();
    }

    /// <summary>Removes the track of a source. If no source is left, the current track goes on.</summary>
    public void StopMainAudio(MainAudioType audioType)
    {
        m_mainAudioPriorityTable.Remove(audioType);
        PlayFirstPriorityMainAudio();
    }

    public void PlayMainAudio(string path) => PlayMainAudio(RuntimeObjectManager.Instance?.Load<AudioClip>(path));

    /// <summary>Fades to another track regardless of the sources' priorities; null fades the music out. A track that is already playing continues.</summary>
    public void PlayMainAudio(AudioClip? clip)
    {
        if (clip is null) Play(ref m_coMusic, coFinishMainAudio());
        else if (!IsChangeMainAudio(clip.Name) && IsMainAudioPlaying())
        {
            // The track is requested again while it fades out, so it fades in again.
            if (m_bLeaving && !m_bStopAudio) Play(ref m_coMusic, coFadeMusic(rise: true));
        }
        else if (IsMainAudioPlaying() && !(m_bStopAudio && m_bLeaving)) Play(ref m_coMusic, coChangeMainAudio(clip));
        else
        {
            (m_MainAudio.Clip, m_MainAudio.Loop) = (clip, true);
            Play(ref m_coMusic, coStartMainAudio());
        }
    }

    /// <summary>Plays a track from the sound pool.</summary>
    public void PlayByCached(string key)
    {
        if (RuntimeObjectManager.Instance?.ObjectPool?.Get(eOBJECT_TYPE.Sound, key) is AudioClip clip) PlayMainAudio(clip);
        else Debug.LogErrorFormat("Can't Find Cached Audio Clip Data.. {0}", key);
    }

    /// <summary>Fades the music out until <see cref="ReplayMainAudio"/> is called.</summary>
    public void StopMainAudio()
    {
        Play(ref m_coMusic, coFinishMainAudio());
        (m_bStopAudio, m_bMusicWaits) = (true, false);
    }

    public void StopMainAudioImmediate()
    {
        m_coMusic?.Stop();
        (m_bStopAudio, m_bMusicWaits) = (true, false);
        m_MainAudio.Stop();
    }

    public void ReplayMainAudio()
    {
        m_bStopAudio = m_bMusicWaits = false;
        // Music that is still fading out fades in again from its current volume.
        Play(ref m_coMusic, IsMainAudioPlaying() ? coFadeMusic(rise: true) : coStartMainAudio());
    }

    /// <summary>Starts or stops the music of the mini-game that runs during patch downloads.</summary>
    public void OnOffMinigameBGM(bool isOn)
    {
        if (!isOn) StopMainAudio();
        else if (Clip(MINIGAME_MUSIC, usePatch: false) is { } clip)
        {
            (m_MainAudio.Clip, m_MainAudio.Loop) = (clip, true);
            ReplayMainAudio();
        }
    }

    void PlayFirstPriorityMainAudio()
    {
        if (m_mainAudioPriorityTable.Count > 0) PlayMainAudio(m_mainAudioPriorityTable.First().Value);
    }

    void SetMusicLevel(float level)
    {
        m_fMusicLevel = level;
        ApplyMusic();
    }

    void ApplyMusic() =>
        (m_MainAudio.Mute, m_MainAudio.Volume) =
            (IsSilent(OptionDevice.eSOUND_TYPE.eBgm), GetVolume(OptionDevice.eSOUND_TYPE.eBgm) * m_fMusicLevel);

    IEnumerator coStartMainAudio()
    {
        (ChangeCheckAudio, m_bMusicWaits) = (false, m_bStopAudio);
        if (m_bStopAudio) yield break;
        m_fMusicLevel = 0;
        m_MainAudio.Play();
        yield return coFadeMusic(rise: true);
    }

    IEnumerator coFinishMainAudio()
    {
        yield return coFadeMusic(rise: false);
        m_MainAudio.Stop();
    }

    IEnumerator coChangeMainAudio(AudioClip newClip)
    {
        yield return coFinishMainAudio();
        m_MainAudio.Clip = newClip;
        yield return coStartMainAudio();
    }

    IEnumerator coFadeMusic(bool rise)
    {
        (m_bLeaving, ChangeCheckAudio) = (!rise, false);
        yield return coFade(m_fMusicLevel, rise ? 1 : 0, SetMusicLevel);
        ChangeCheckAudio = rise;
    }
}
