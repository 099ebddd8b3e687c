namespace Ardo.Engine;

/// <summary>Plays animation clips on the nodes below the component's node and blends them per node.</summary>
public sealed class ClipPlayer : Component
{
    readonly List<ClipState> m_states = [];
    readonly Queue<ClipState> m_queue = new();
    ClipPose m_pose = new();

    /// <summary>All clips with their playback state.</summary>
    public IReadOnlyList<ClipState> States => m_states;

    /// <summary>The clips without their state. Setting them resets all states.</summary>
    public IReadOnlyList<AnimationClip> Clips
    {
        get => [.. m_states.Select(state => state.Clip)];
        set
        {
            m_states.Clear();
            foreach (var clip in value)
                Add(clip, clip.Name);
        }
    }

    /// <summary>Sets the clips to those of a model. Always null when read.</summary>
    public Model? ClipsOf
    {
        get => null;
        set => Clips = value?.Clips ?? Clips;
    }

    /// <summary>The clip that starts when the component is enabled; empty for none.</summary>
    public string DefaultClip { get; set; } = "";

    public ClipState? this[string clip]
    {
        get
        {
            foreach (var state in m_states)
            {
                if (state.Name == clip)
                    return state;
            }
            return null;
        }
    }

    /// <summary>Adds a clip under a name. Replaces an older clip of the same name.</summary>
    public void Add(AnimationClip clip, string name)
    {
        m_states.RemoveAll(state => state.Name == name);
        m_states.Add(new ClipState(name, clip));
    }

    /// <summary>Plays the clip at once from its current time and stops all others.</summary>
    public void Play(string clip) => CrossFade(clip, 0);

    /// <summary>Plays the clip after the current one has ended, or at once if none is playing.</summary>
    public void PlayQueued(string clip)
    {
        if (this[clip] is not { } state)
            return;
        if (IsPlaying())
            m_queue.Enqueue(state);
        else
            Play(clip);
    }

    /// <summary>Fades the clip in while all others fade out.</summary>
    public void CrossFade(string clip, float seconds)
    {
        if (this[clip] is not { } state)
            return;
        m_queue.Clear();
        Begin(state, IsPlaying() ? seconds : 0);
    }

    /// <summary>Whether the clip of this name is playing, or any clip if the name is null.</summary>
    public bool IsPlaying(string? clip = null) => clip == null ? m_states.Exists(static state => state.Playing) : this[clip] is { Playing: true };

    /// <summary>Stops all clips; the nodes keep their current pose.</summary>
    public void Stop()
    {
        m_queue.Clear();
        foreach (var state in m_states)
            state.End();
    }

    /// <summary>Sets the nodes to the clip's pose at a time in seconds, without playing it.</summary>
    public void Sample(string clip, float time)
    {
        if (this[clip] is not { } state)
            return;
        AddPose(state, Math.Clamp(time, 0, state.Length), 1);
        m_pose.Apply();
    }

    internal void Advance(float seconds)
    {
        bool moves = false;
        for (int i = 0; i < m_states.Count; i++)
        {
            var state = m_states[i];
            if (!state.Playing)
                continue;
            float before = state.Time;
            bool goesOn = state.Advance(seconds);
            if (state.Weight > 0)
            {
                AddPose(state, state.Position, state.Weight);
                moves = true;
            }
            if (!goesOn)
                state.End();
            if (state.Clip.Events.Count > 0)
                Tell(state.Clip, before, before + seconds * state.Speed);
        }
        if (moves)
            m_pose.Apply();
        if (m_queue.Count > 0 && !IsPlaying())
            Begin(m_queue.Dequeue(), 0);
    }

    protected override void OnEnabled()
    {
        App.System<ClipPlayers>().Add(this);
        if (DefaultClip != "" && !IsPlaying())
            Play(DefaultClip);
    }

    protected override void OnDisabled() => App.System<ClipPlayers>().Remove(this);

    protected internal override void OnChildrenChanged()
    {
        m_pose = new();
        foreach (var state in m_states)
            state.Joints = null;
    }

    void Begin(ClipState next, float fadeSeconds)
    {
        foreach (var state in m_states)
        {
            if (state == next || !state.Playing)
                continue;
            if (fadeSeconds > 0)
                state.Begin(0, fadeSeconds);
            else
                state.End();
        }
        next.Begin(1, fadeSeconds);
    }

    void AddPose(ClipState state, float time, float weight)
    {
        state.Joints ??= m_pose.Bind(state.Clip, Node);
        m_pose.Add(state, time, weight);
    }

    /// <summary>Calls the clip's events between two times in seconds. For a loop, times past the clip's length belong to its next repetitions.</summary>
    void Tell(AnimationClip clip, float from, float to)
    {
        float start = clip.Length > 0 ? MathF.Floor(from / clip.Length) * clip.Length : 0;
        for (float round = start; round <= to; round += MathF.Max(clip.Length, .001f))
        {
            foreach (var item in clip.Events)
            {
                if (round + item.Time >= from && round + item.Time < to)
                    Node.Send(item.Method, item.Text);
            }
        }
    }
}
