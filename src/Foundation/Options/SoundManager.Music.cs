using Ardo.Assets;

namespace Ardo.Options;

// One piece of music at a time, which fades into the next.
public sealed partial class SoundManager
{
    const string MINIGAME_MUSIC = "minigame/sound/crazydug_bgm_sound";

    readonly SortedDictionary<MainAudioType, AudioClip> m_mainAudioPriorityTable = [];

    AudioSource m_MainAudio = null!;
    Routine? m_coMusic;

    /// <summary>A piece was put on while all was held off.</summary>
    bool m_bMusicWaits;

    /// <summary>How far the music has faded in, and whether it is on its way out.</summary>
    float m_fMusicLevel;
    bool m_bLeaving;

    /// <summary>The last change of music is complete.</summary>
    public bool ChangeCheckAudio { get; private set; }

    public AudioSource GetMainAudio() => m_MainAudio;

    public bool IsMainAudioPlaying() => m_MainAudio is { Clip: not null, Playing: true };

    public bool IsChangeMainAudio(string strClipName) => m_MainAudio.Clip?.Name != strClipName;

    /// <summary>Notes the piece that somebody wants, and plays whichever comes first now.</summary>
    public void PlayMainAudio(string path, MainAudioType audioType, bool usePatch)
    {
        if (Clip(path, usePatch) is not { } clip) return;
        m_mainAudioPriorityTable[audioType] = clip;
        PlayFirstPriorityMainAudio();
    }

    /// <summary>Somebody wants no music any more; when nobody does, the present piece goes on.</summary>
    public void StopMainAudio(MainAudioType audioType)
    {
        m_mainAudioPriorityTable.Remove(audioType);
        PlayFirstPriorityMainAudio();
    }

    public void PlayMainAudio(string path) => PlayMainAudio(RuntimeObjectManager.Instance?.Load<AudioClip>(path));

    /// <summary>Changes the music, whoever wants another; the same piece goes on, and none fades out.</summary>
    public void PlayMainAudio(AudioClip? clip)
    {
        if (clip is null) Play(ref m_coMusic, coFinishMainAudio());
        else if (!IsChangeMainAudio(clip.Name) && IsMainAudioPlaying())
        {
            // Wanted again before it was gone.
            if (m_bLeaving && !m_bStopAudio) Play(ref m_coMusic, coFadeMusic(rise: true));
        }
        else if (IsMainAudioPlaying() && !(m_bStopAudio && m_bLeaving)) Play(ref m_coMusic, coChangeMainAudio(clip));
        else
        {
            (m_MainAudio.Clip, m_MainAudio.Loop) = (clip, true);
            Play(ref m_coMusic, coStartMainAudio());
        }
    }

    /// <summary>Plays a piece that the pool of sounds holds.</summary>
    public void PlayByCached(string key)
    {
        if (RuntimeObjectManager.Instance?.ObjectPool?.Get(eOBJECT_TYPE.Sound, key) is AudioClip clip) PlayMainAudio(clip);
        else Debug.LogErrorFormat("Can't Find Cached Audio Clip Data.. {0}", key);
    }

    /// <summary>Holds the music off until it is replayed.</summary>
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
        // What hasn't faded out yet comes back from where it is.
        Play(ref m_coMusic, IsMainAudioPlaying() ? coFadeMusic(rise: true) : coStartMainAudio());
    }

    /// <summary>The game that shortens a patch has music of its own.</summary>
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
