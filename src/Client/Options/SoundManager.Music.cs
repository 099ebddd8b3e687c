using Ardo.Assets;

namespace Ardo.Options;

// One piece of music at a time, which fades into the next.
public sealed partial class SoundManager
{
    const float MAX_FADE_TIME = 1;

    AudioSource m_MainAudio = null!;
    bool m_bStopAudio;

    /// <summary>The last change of music is complete.</summary>
    public bool ChangeCheckAudio { get; private set; }

    public bool IsMainAudioPlaying() => m_MainAudio is { Clip: not null, Playing: true };
    public bool IsChangeMainAudio(string strClipName) => m_MainAudio.Clip?.Name != strClipName;

    public void PlayMainAudio(string path)
    {
        if (RuntimeObjectManager.Instance?.Load<AudioClip>(path) is { } clip) PlayMainAudio(clip);
    }

    /// <summary>Changes the music; the same piece goes on, and none fades out.</summary>
    public void PlayMainAudio(AudioClip? clip)
    {
        if (clip != null && !IsChangeMainAudio(clip.Name) && IsMainAudioPlaying()) return;
        StopRoutines();
        if (clip == null) StartRoutine(coFinishMainAudio());
        else if (IsMainAudioPlaying() && !m_bStopAudio) StartRoutine(coChangeMainAudio(clip));
        else
        {
            (m_MainAudio.Clip, m_MainAudio.Loop, m_bStopAudio) = (clip, true, false);
            StartRoutine(coStartMainAudio());
        }
    }

    public void StopMainAudio()
    {
        StopRoutines();
        StartRoutine(coFinishMainAudio());
        m_bStopAudio = true;
    }

    public void StopMainAudioImmediate()
    {
        m_bStopAudio = true;
        m_MainAudio.Stop();
    }

    public void ReplayMainAudio()
    {
        m_bStopAudio = false;
        StopRoutines();
        StartRoutine(coStartMainAudio());
    }

    /// <summary>Follows the options at once, but for music that is fading.</summary>
    public void UpdateAudio()
    {
        if (ChangeCheckAudio && !m_bStopAudio) m_MainAudio.Volume = GetVolume(OptionDevice.eSOUND_TYPE.eBgm);
    }

    IEnumerator coStartMainAudio()
    {
        ChangeCheckAudio = false;
        if (m_bStopAudio) yield break;
        m_MainAudio.Volume = 0;
        m_MainAudio.Play();
        yield return Fade(part => part);
        ChangeCheckAudio = true;
    }

    IEnumerator coFinishMainAudio()
    {
        yield return Fade(part => 1 - part);
        m_MainAudio.Stop();
    }

    IEnumerator coChangeMainAudio(AudioClip newClip)
    {
        yield return coFinishMainAudio();
        m_MainAudio.Clip = newClip;
        yield return coStartMainAudio();
    }

    IEnumerator Fade(Func<float, float> level)
    {
        float target = GetVolume(OptionDevice.eSOUND_TYPE.eBgm);
        for (float elapsed = 0; elapsed < MAX_FADE_TIME; elapsed += Clock.Delta)
        {
            m_MainAudio.Volume = target * level(elapsed);
            yield return null;
        }
        m_MainAudio.Volume = target * level(1);
    }
}
