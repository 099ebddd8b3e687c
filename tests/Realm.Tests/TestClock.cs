namespace Ardo.Tests;

/// <summary>A clock that tests move; its timers ring as it moves, and their work is done when it stands again.</summary>
sealed class TestClock : TimeProvider
{
    static readonly TimeSpan s_step = TimeSpan.FromMilliseconds(50);

    readonly List<Bell> m_bells = [];
    DateTimeOffset m_now = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public Action Settle { get; set; } = () => { };

    /// <summary>They live on while time passes.</summary>
    public List<TestClient> Clients { get; } = [];

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => m_now;

    /// <summary>Begins at another hour.</summary>
    public void Is(DateTime now) => m_now = now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        Bell bell = new(m_bells, () => callback(state));
        lock (m_bells)
            m_bells.Add(bell);
        return bell;
    }

    /// <summary>Jumps, as after a sleep of the machine.</summary>
    public void Advance(TimeSpan time)
    {
        m_now += time;
        Bell[] bells;
        lock (m_bells)
            bells = [.. m_bells];
        foreach (Bell bell in bells)
            bell.Ring();
        Settle();
        Clients.ForEach(client => client.Live(m_now.UtcDateTime));
    }

    /// <summary>Lets time pass in the steps in which it passes for the realm.</summary>
    public void Pass(double seconds)
    {
        for (TimeSpan passed = TimeSpan.Zero; passed.TotalSeconds < seconds; passed += s_step)
            Advance(s_step);
    }

    sealed class Bell(List<Bell> all, Action ring) : ITimer
    {
        public void Ring() => ring();

        public bool Change(TimeSpan dueTime, TimeSpan period) => true;

        public void Dispose()
        {
            lock (all)
                all.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
