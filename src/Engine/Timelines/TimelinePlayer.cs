namespace Ardo.Engine;

/// <summary>Plays a timeline on live objects.</summary>
public sealed class TimelinePlayer : Component
{
    readonly List<LiveTrack> _tracks = [];
    List<TimelineOutput>? _outputs;
    bool _first;

    public Timeline? Timeline
    {
        get;
        set
        {
            Stop();
            (field, _outputs) = (value, null);
        }
    }

    /// <summary>In seconds.</summary>
    [NotCopied]
    public double Time { get; set; }

    public double Duration => Timeline?.Duration ?? 0;

    public bool Playing { get; private set; }

    public bool Loop { get; set; }

    /// <summary>It plays as soon as its object runs.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>One for each track, in their order.</summary>
    public IReadOnlyList<TimelineOutput> Outputs => _outputs ??= [.. (Timeline?.Tracks ?? []).Select(Connect)];

    /// <summary>Once for each play, at its end or when it is stopped.</summary>
    public Signal<TimelinePlayer> Stopped { get; } = new();

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        Stop();
        if (Timeline == null)
            return;
        (Time, Playing, _first) = (0, true, true);
        for (int i = 0; i < Outputs.Count; i++)
            _tracks.Add(new(this, Timeline.Tracks[i], Outputs[i].Target));
        foreach (LiveTrack track in _tracks)
            track.Call(static mixer => mixer.OnStarted());
    }

    public void Stop()
    {
        if (!Playing)
            return;
        Playing = false;
        foreach (LiveTrack track in _tracks)
            track.Call(static mixer => mixer.OnStopped());
        _tracks.Clear();
        Stopped.Invoke(this);
    }

    protected override void Start()
    {
        if (PlayOnStart && !Playing)
            Play();
    }

    protected override void Update()
    {
        if (!Playing)
            return;
        float delta = _first ? 0 : Clock.Delta;
        _first = false;
        Time += delta;
        bool over = Time >= Duration - Wait.Slack;
        if (over)
            Time = Loop && Duration > 0 ? Time % Duration : Duration;
        foreach (LiveTrack track in _tracks.ToArray())
            track.Process(Time, Duration, delta);
        if (over && !Loop)
            Stop();
    }

    protected override void OnDisabled() => Stop();

    TimelineOutput Connect(TimelineTrack track)
    {
        Node? target = track.TargetName.Length == 0 ? null : Below(Node, track.TargetName);
        return new(track.Name) { Target = target };
    }

    static Node? Below(Node node, string name)
    {
        foreach (Node child in node.Children)
            if ((child.Name == name ? child : Below(child, name)) is { } found)
                return found;
        return null;
    }

    /// <summary>A track while it plays.</summary>
    sealed class LiveTrack
    {
        readonly TimelinePlayer _player;
        readonly TimelineTrack _track;
        readonly TimelineMixer _mixer;
        readonly TimelineInput[] _inputs;

        public LiveTrack(TimelinePlayer player, TimelineTrack track, EngineObject? target)
        {
            (_player, _track) = (player, track);
            _inputs = [.. track.Clips.Select(clip => new TimelineInput(0, clip.CreatePlayable()))];
            _mixer = track.CreateTrackMixer(_inputs.Length);
            (_mixer.Inputs, _mixer.Target) = (_inputs, target);
        }

        public void Process(double time, double length, float delta)
        {
            for (int i = 0; i < _inputs.Length; i++)
                _inputs[i] = _inputs[i] with { Weight = _track.Clips[i].WeightAt(time, length), Progress = _track.Clips[i].ProgressAt(time) };
            if (_mixer.Target is { Destroyed: true })
                _mixer.Target = null;
            try
            {
                _mixer.ProcessFrame(delta);
            }
            catch (Exception e)
            {
                Log.Fault(e, _player, _track.Name);
            }
        }

        public void Call(Action<TimelineMixer> action)
        {
            try
            {
                action(_mixer);
            }
            catch (Exception e)
            {
                Log.Fault(e, _player, _track.Name);
            }
        }
    }
}
