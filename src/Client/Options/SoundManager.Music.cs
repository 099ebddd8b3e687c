using Ardo.Assets;

namespace Ardo.Options;

// One piece of music at a time, which fades into the next.
public sealed partial class SoundManager
{
    const float MAX_FADE_TIME = 1;
    const string MINIGAME_MUSIC = "minigame/sound/crazydug_bgm_sound";

    readonly SortedDictionary<MainAudioType, AudioClip> m_mainAudioPriorityTable = [];

    AudioSource m_MainAudio = null!;
    Routine? m_coMusic;
    bool m_bStopAudio;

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
        if (clip is null) Play(coFinishMainAudio());
        else if (!IsChangeMainAudio(clip.Name) && IsMainAudioPlaying())
        {
            // Wanted again before it was gone.
            if (m_bLeaving) Play(coFadeMusic(rise: true));
        }
        else if (IsMainAudioPlaying() && !m_bStopAudio) Play(coChangeMainAudio(clip));
        else
        {
            (m_MainAudio.Clip, m_MainAudio.Loop) = (clip, true);
            Play(coStartMainAudio());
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
        Play(coFinishMainAudio());
        m_bStopAudio = true;
    }

    public void StopMainAudioImmediate()
    {
        m_coMusic?.Stop();
        m_bStopAudio = true;
        m_MainAudio.Stop();
    }

    public void ReplayMainAudio()
    {
        m_bStopAudio = false;
        Play(coStartMainAudio());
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

    /// <summary>Ends the fade before, and only that: the surroundings fade by themselves.</summary>
    void Play(IEnumerator steps)
    {
        m_coMusic?.Stop();
        m_coMusic = StartRoutine(steps);
    }

    void ApplyMusic() => m_MainAudio.Volume = GetVolume(OptionDevice.eSOUND_TYPE.eBgm) * m_fMusicLevel;

    IEnumerator coStartMainAudio()
    {
        ChangeCheckAudio = false;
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
        ApplyMusic();
        while (m_fMusicLevel != (rise ? 1 : 0))
        {
            yield return null;
            m_fMusicLevel = Math.Clamp(m_fMusicLevel + (rise ? Clock.Delta : -Clock.Delta) / MAX_FADE_TIME, 0, 1);
            ApplyMusic();
        }
        ChangeCheckAudio = rise;
    }
}
