/*
 * Drives a timeline's tracks from the component's updates. Play creates a LiveTrack with a fresh
 * mixer for each track, starts all mixers and applies time 0; Update then advances Time and passes
 * it to the tracks, and Stop ends the mixers and drops them. The targets come from Outputs, which
 * are found by node name on first access and can be replaced by the caller before Play.
 */
namespace Ardo.Engine;

/// <summary>Plays a timeline.</summary>
public sealed class TimelinePlayer : Component
{
    readonly List<LiveTrack> m_tracks = [];
    /// <summary>
    /// Kept across playbacks, so targets set by a caller survive until another timeline is
    /// assigned.
    /// </summary>
    List<TimelineOutput>? m_outputs;
    bool m_first;

    public Timeline? Timeline
    {
        get;
        set
        {
            // Stops first, so that the running mixers can undo their effects and Stopped handlers
            // still see the old timeline.
            Stop();
            (field, m_outputs) = (value, null);
        }
    }

    /// <summary>Playback time in seconds.</summary>
    [NotCopied]
    public double Time { get; set; }

    public double Duration => Timeline?.Duration ?? 0;

    public bool Playing { get; private set; }

    public bool Loop { get; set; }

    /// <summary>Whether the playback starts together with the component.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>The outputs of all tracks, in their order.</summary>
    public IReadOnlyList<TimelineOutput> Outputs => m_outputs ??= [.. (Timeline?.Tracks ?? []).Select(Connect)];

    /// <summary>Invoked once per playback, when it ends or is stopped.</summary>
    public Signal<TimelinePlayer> Stopped { get; } = new();

    /// <summary>Plays the timeline from the start.</summary>
    public void Play()
    {
        Stop();
        if (Timeline == null)
            return;
        (Time, Playing, m_first) = (0, true, true);
        // Outputs and tracks share their order. The target is read only here, so a later change
        // takes effect at the next Play.
        for (int i = 0; i < Outputs.Count; i++)
            m_tracks.Add(new(this, Timeline.Tracks[i], Outputs[i].Target));
        foreach (LiveTrack track in m_tracks)
            track.Call(static mixer => mixer.OnStarted());
        // Applies the first frame at once, so that objects aren't visible at their old positions for a frame.
        foreach (LiveTrack track in m_tracks.ToArray())
            track.Process(0, Duration, 0);
    }

    public void Stop()
    {
        if (!Playing)
            return;
        // Cleared before the mixers are called, so a nested Stop returns at once and Stopped isn't
        // invoked twice.
        Playing = false;
        foreach (LiveTrack track in m_tracks)
            track.Call(static mixer => mixer.OnStopped());
        m_tracks.Clear();
        // Comes last, so a handler finds the track list empty and can call Play again.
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
        bool isFirst = m_first;
        m_first = false;
        // Play has already applied the start of the timeline.
        if (isFirst && Time == 0)
            return;
        // If Time was set between Play and the first update, that position is applied without
        // advancing.
        float delta = isFirst ? 0 : Clock.Delta;
        Time += delta;
        bool over = Time >= Duration - Wait.Slack;
        // A loop keeps the excess: with a duration of 4, time 4.1 becomes 0.1. Otherwise the time
        // ends exactly at Duration, where a clip that ends with the timeline and has no EaseOut
        // still has full weight.
        if (over)
            Time = Loop && Duration > 0 ? Time % Duration : Duration;
        // Iterates over a copy, because a mixer may cause Stop, which clears the list.
        foreach (LiveTrack track in m_tracks.ToArray())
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

    /// <summary>
    /// Searches depth-first and returns the first match; a child's whole subtree comes before its
    /// next sibling. The start node itself isn't tested.
    /// </summary>
    static Node? Below(Node node, string name)
    {
        foreach (Node child in node.Children)
            if ((child.Name == name ? child : Below(child, name)) is { } found)
                return found;
        return null;
    }

    /// <summary>The state of a track during playback.</summary>
    sealed class LiveTrack
    {
        readonly TimelinePlayer m_player;
        readonly TimelineTrack m_track;
        readonly TimelineMixer m_mixer;
        readonly TimelineInput[] m_inputs;

        public LiveTrack(TimelinePlayer player, TimelineTrack track, EngineObject? target)
        {
            (m_player, m_track) = (player, track);
            m_inputs = [.. track.Clips.Select(clip => new TimelineInput(0, clip.CreatePlayable()))];
            m_mixer = track.CreateTrackMixer(m_inputs.Length);
            (m_mixer.Inputs, m_mixer.Target) = (m_inputs, target);
        }

        public void Process(double time, double length, float delta)
        {
            // The mixer's Inputs are this same array, so it sees the new weights and progress
            // without another assignment.
            for (int i = 0; i < m_inputs.Length; i++)
                m_inputs[i] = m_inputs[i] with { Weight = m_track.Clips[i].WeightAt(time, length), Progress = m_track.Clips[i].ProgressAt(time) };
            if (m_mixer.Target is { Destroyed: true })
                m_mixer.Target = null;
            try
            {
                m_mixer.ProcessFrame(delta);
            }
            catch (Exception e)
            {
                // Logs the error and goes on, so one failing track doesn't keep the others from
                // being processed.
                Log.Fault(e, m_player, m_track.Name);
            }
        }

        public void Call(Action<TimelineMixer> action)
        {
            try
            {
                action(m_mixer);
            }
            catch (Exception e)
            {
                Log.Fault(e, m_player, m_track.Name);
            }
        }
    }
}
