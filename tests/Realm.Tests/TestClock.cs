namespace Ardo.Tests;

/// <summary>A simulated clock. Advancing it runs all timers and waits until their work is done.</summary>
sealed class TestClock : TimeProvider
{
    static readonly TimeSpan s_step = TimeSpan.FromMilliseconds(50);

    readonly List<Bell> m_bells = [];
    DateTimeOffset m_now = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public Action Settle { get; set; } = () => { };

    /// <summary>The clients that stay connected while time passes.</summary>
    public List<TestClient> Clients { get; } = [];

    public TimeZoneInfo Home { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Home;

    public override DateTimeOffset GetUtcNow() => m_now;

    /// <summary>Sets the time without running timers.</summary>
    public void Is(DateTime now) => m_now = now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        Bell bell = new(m_bells, () => callback(state));
        lock (m_bells)
            m_bells.Add(bell);
        return bell;
    }

    /// <summary>Jumps ahead in one step, as after the machine was asleep.</summary>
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

    /// <summary>Lets time pass in steps of 50 ms, as the server's own clock does.</summary>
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
