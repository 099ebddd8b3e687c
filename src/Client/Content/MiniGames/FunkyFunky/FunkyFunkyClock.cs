using Ardo.Options;

namespace Ardo.Content;

/// <summary>How much of the song one has heard, in milliseconds. While no music plays, time goes by itself.</summary>
sealed class FunkyFunkyClock
{
    float m_fTime;

    public float Now
    {
        get
        {
            if (Music is { } music) m_fTime = music.Time * 1000;
            return m_fTime;
        }
    }

    static AudioSource? Music => SoundManager.Instance is { } sound && sound.IsMainAudioPlaying() ? sound.GetMainAudio() : null;

    public void Pass()
    {
        if (Music is null) m_fTime += Clock.Delta * 1000;
    }

    public void Set(float time)
    {
        m_fTime = time;
        Music?.Time = time / 1000;
    }
}
