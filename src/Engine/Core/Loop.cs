using System.Collections.Concurrent;

namespace Ardo.Engine;

/// <summary>One run of the engine: its systems and the frames that call them. The window, or a test, triggers each frame.</summary>
public sealed class Loop
{
    /// <summary>Seconds of real time between two fixed steps.</summary>
    public const float FixedStep = 0.02f;

    const int MostFixedSteps = 5;

    static readonly Phase[] s_phases = Enum.GetValues<Phase>();

    readonly Dictionary<Type, EngineSystem> m_byType = [];
    readonly SnapshotList<EngineSystem> m_systems = new();
    readonly ConcurrentQueue<Action> m_posted = new();
    double m_untilFixed = FixedStep;
    int m_lastId;

    public Loop()
    {
        MainThread = new Turns(this);
        Tree = Get<SceneTree>();
        Get<Steps>();
        Get<Routines>();
    }

    /// <summary>Whether the game shall end after this frame.</summary>
    public bool Quitting { get; internal set; }

    /// <summary>Makes the code after an await continue on the main thread, in a later frame.</summary>
    internal SynchronizationContext MainThread { get; }

    internal SceneTree Tree { get; }

    internal FrameClock Clock { get; } = new();

    internal Random Random { get; set; } = new();

    internal int NextId() => Interlocked.Increment(ref m_lastId);

    internal T Get<T>() where T : EngineSystem, new()
    {
        if (m_byType.TryGetValue(typeof(T), out EngineSystem? known))
            return (T)known;
        T system = new();
        m_byType[typeof(T)] = system;
        int place = m_systems.Count;
        while (place > 0 && m_systems[place - 1].Order > system.Order)
            place--;
        m_systems.Insert(place, system);
        return system;
    }

    internal void Post(Action action) => m_posted.Enqueue(action);

    /// <summary>Runs one frame, this many seconds of real time after the last one.</summary>
    public void Frame(double seconds)
    {
        SynchronizationContext? outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(MainThread);
        Clock.Advance(seconds);
        foreach (Phase phase in s_phases)
        {
            if (phase == Phase.Fixed)
                RunFixed(seconds);
            else
                Run(phase);
            if (phase == Phase.Posted)
                RunPosted();
        }
        SynchronizationContext.SetSynchronizationContext(outer);
    }

    /// <summary>
    /// Tells all components that the system was suspended and has woken up. The clock is set between the two calls, so that components can calculate how long
    /// the system slept.
    /// </summary>
    public void Slept(TimeSpan time)
    {
        Tree.Broadcast(Hook.Paused, paused: true);
        Clock.Sleep(time);
        Tree.Broadcast(Hook.Paused, paused: false);
    }

    /// <summary>
    /// Ends the run: calls the last hooks of all components, destroys them, and then frees the resources of all systems. Returns when all files are written.
    /// </summary>
    public void End()
    {
        End(Tree);
        foreach (EngineSystem system in m_systems)
            if (system != Tree)
                End(system);
        DiskQueue.Wait();
    }

    static void End(EngineSystem system)
    {
        try
        {
            system.End();
        }
        catch (Exception e)
        {
            Log.Fault(e, system, "End");
        }
    }

    void Run(Phase phase)
    {
        foreach (EngineSystem system in m_systems)
        {
            try
            {
                system.Run(phase);
            }
            catch (Exception e)
            {
                Log.Fault(e, system, phase.ToString());
            }
        }
    }

    void RunFixed(double seconds)
    {
        (float delta, float realDelta) = (Clock.Delta, Clock.RealDelta);
        Clock.Delta = Clock.RealDelta = FixedStep; // Within a fixed step, Delta is the length of the step.
        m_untilFixed -= seconds;
        for (int i = 0; i < MostFixedSteps && m_untilFixed <= 1e-9; i++, m_untilFixed += FixedStep)
            Run(Phase.Fixed);
        if (m_untilFixed <= 0)
            m_untilFixed = FixedStep;
        (Clock.Delta, Clock.RealDelta) = (delta, realDelta);
    }

    void RunPosted()
    {
        for (int count = m_posted.Count; count > 0 && m_posted.TryDequeue(out Action? action); count--)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Fault(e, action.Target, "posted action");
            }
        }
    }

    sealed class Turns(Loop loop) : SynchronizationContext
    {
        public override void Post(SendOrPostCallback d, object? state) => loop.Post(() => d(state));

        public override SynchronizationContext CreateCopy() => this;
    }
}
