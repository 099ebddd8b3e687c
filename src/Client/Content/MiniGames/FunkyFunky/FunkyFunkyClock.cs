using Ardo.Options;

namespace Ardo.Content;

/// <summary>The playback position of the song in milliseconds. The clock also runs while the song isn't playing.</summary>
sealed class FunkyFunkyClock
{
    float m_fTime;

    /// <summary>File name of the song; the position of other music is ignored.</summary>
    public string Song { get; set; } = "";

    public float Now
    {
        get
        {
            if (Music is { } music) m_fTime = music.Time * 1000;
            return m_fTime;
        }
    }

    AudioSource? Music => SoundManager.Instance is { } sound && sound.IsMainAudioPlaying() && !sound.IsChangeMainAudio(Song) ? sound.GetMainAudio() : null;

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
