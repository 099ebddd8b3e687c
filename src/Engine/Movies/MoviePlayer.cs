namespace Ardo.Engine;

/// <summary>Shows a film on a texture. One that is missing tells ready, first frame and end at once, because others wait for them.</summary>
public sealed class MoviePlayer : Component
{
    Movie? _movie;
    AudioSource? _sound;
    double _time;
    bool _tellReady, _tellFirst;

    /// <summary>In milliseconds.</summary>
    public int Position => (int)(_time * 1000);

    public float Volume { get; set; } = 1;

    public bool Playing { get; private set; }

    /// <summary>There is no such film on this machine.</summary>
    public bool Missing => _movie is null;

    /// <summary>The picture that is shown now.</summary>
    public Texture? Texture => _movie?.At(_time);

    public Signal Ready { get; } = new();

    public Signal FirstFrame { get; } = new();

    public Signal Ended { get; } = new();

    /// <summary>Takes the film of an address: of a video file's name only the folder of the same name counts.</summary>
    public void Load(string address)
    {
        Unload();
        _movie = Find(address);
        _tellReady = true;
    }

    /// <summary>Starts from the beginning.</summary>
    public void Play()
    {
        (Playing, _tellFirst, _time) = (true, true, 0);
        if (_movie?.Sound is not { } clip)
            return;
        _sound ??= Node.Add<AudioSource>();
        (_sound.Clip, _sound.Volume) = (clip, Volume);
        _sound.Play();
    }

    public void Stop()
    {
        Playing = false;
        _sound?.Stop();
    }

    public void Unload()
    {
        Stop();
        (_movie, _time, _tellReady) = (null, 0, false);
    }

    protected override void Update()
    {
        if (_tellReady)
        {
            _tellReady = false;
            Ready.Invoke();
        }
        if (!Playing)
            return;
        if (_tellFirst)
        {
            _tellFirst = false;
            FirstFrame.Invoke();
        }
        else
            _time += Clock.RealDelta;
        _sound?.Volume = Volume;
        if (!Playing || _time < (_movie?.Length ?? 0))
            return;
        Stop();
        Ended.Invoke();
    }

    protected override void OnDisabled() => _sound?.Stop();

    // "file:///…/assetbundles/android/bundle/movie/story.mp4" means the folder "bundle/movie/story" or "movies/story".
    static Movie? Find(string address)
    {
        string path = Path.ChangeExtension(address.Replace('\\', '/'), null) ?? "";
        int bundle = path.IndexOf("bundle/", StringComparison.Ordinal);
        Movie? movie = bundle >= 0 && path[bundle..] is var key ? Assets.Find<Movie>(key + "/film") : null;
        string name = Path.GetFileName(path);
        movie ??= Assets.Find<Movie>($"movies/{name}/film") ?? Assets.Find<Movie>($"bundle/movies/{name}/film");
        if (movie == null)
            Log.Warning($"There is no film {name}");
        return movie;
    }
}
