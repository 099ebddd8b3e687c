namespace Ardo.Engine;

/// <summary>Plays a film on a texture. For a missing film it still invokes Ready, FirstFrame and Ended, since the game waits for them.</summary>
public sealed class MoviePlayer : Component
{
    Movie? m_movie;
    AudioSource? m_sound;
    double m_time;
    bool m_tellReady, m_tellFirst;

    /// <summary>Playback time in milliseconds.</summary>
    public int Position => (int)(m_time * 1000);

    public float Volume { get; set; } = 1;

    public bool Playing { get; private set; }

    /// <summary>Whether no film is loaded, because there is none for the address.</summary>
    public bool Missing => m_movie is null;

    /// <summary>The picture at the current time; null if there is no film.</summary>
    public Texture? Texture => m_movie?.At(m_time);

    public Signal Ready { get; } = new();

    public Signal FirstFrame { get; } = new();

    public Signal Ended { get; } = new();

    /// <summary>Loads the film for the address of a video file. The film is a folder with the video file's name, without extension.</summary>
    public void Load(string address)
    {
        Unload();
        m_movie = Find(address);
        m_tellReady = true;
    }

    /// <summary>Plays the film from the beginning.</summary>
    public void Play()
    {
        (Playing, m_tellFirst, m_time) = (true, true, 0);
        if (m_movie?.Sound is not { } clip)
            return;
        m_sound ??= Node.Add<AudioSource>();
        (m_sound.Clip, m_sound.Volume) = (clip, Volume);
        m_sound.Play();
    }

    public void Stop()
    {
        Playing = false;
        m_sound?.Stop();
    }

    public void Unload()
    {
        Stop();
        (m_movie, m_time, m_tellReady) = (null, 0, false);
    }

    protected override void Update()
    {
        if (m_tellReady)
        {
            m_tellReady = false;
            Ready.Invoke();
        }
        if (!Playing)
            return;
        if (m_tellFirst)
        {
            m_tellFirst = false;
            FirstFrame.Invoke();
        }
        else
            m_time += Clock.RealDelta;
        m_sound?.Volume = Volume;
        if (!Playing || m_time < (m_movie?.Length ?? 0))
            return;
        Stop();
        Ended.Invoke();
    }

    protected override void OnDisabled() => m_sound?.Stop();

    // "file:///…/assetbundles/android/bundle/movie/story.mp4" loads the folder "bundle/movie/story", or else "movies/story".
    static Movie? Find(string address)
    {
        string path = Path.ChangeExtension(address.Replace('\\', '/'), null) ?? "";
        int bundle = path.IndexOf("bundle/", StringComparison.Ordinal);
        Movie? movie = bundle >= 0 && path[bundle..] is var key ? Assets.Find<Movie>(key + "/film") : null;
        string name = Path.GetFileName(path);
        return movie ?? Assets.Find<Movie>($"movies/{name}/film") ?? Assets.Find<Movie>($"bundle/movies/{name}/film");
    }
}
