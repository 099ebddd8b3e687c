namespace Ardo.Realm.Net;

/// <summary>
/// The realm's time: the machine's clock, unless that is behind. Then time goes on from where it was until that clock has caught up, or whatever waits would
/// wait as much longer. If the clock shows less at the realm's start than at its end, the last days on which the realm ran decide which of the two is wrong.
/// </summary>
sealed class MonotonicClock
{
    /// <summary>How many days the history holds.</summary>
    const int Days = 5;

    readonly TimeProvider m_clock;
    readonly Lock m_lock = new();

    /// <summary>In ticks: what the machine's clock showed last, and how far the realm's time is ahead of it.</summary>
    long m_shown, m_ahead;

    public MonotonicClock(TimeProvider clock, ClockHistory history)
    {
        m_clock = clock;
        DateTime now = clock.GetUtcNow().UtcDateTime;
        m_shown = now.Ticks;
        Reached = history.Days.Order().ElementAtOrDefault((history.Days.Count - 1) / 2);
        PutBack = history.Days.Count == 0 ? now : history.PutBack;
        long behind = Math.Max(0, history.Latest - m_shown);
        // Less than a day is made up for soon, and going back would pay today's gifts twice.
        if (now < Reached || behind < TimeSpan.TicksPerDay)
            m_ahead = behind;
        else
            PutBack = now;
    }

    /// <summary>Never runs back.</summary>
    public DateTime Now
    {
        get
        {
            lock (m_lock)
            {
                long shown = m_clock.GetUtcNow().UtcTicks, passed = shown - m_shown;
                m_shown = shown;
                // Either the clock was set, back or forward, or it has caught up. It may be put right in several steps: first the year, then the day.
                if (passed is < 0 or > TimeSpan.TicksPerSecond || passed > m_ahead)
                    m_ahead = Math.Max(0, m_ahead - passed);
                return new(shown + m_ahead, DateTimeKind.Utc);
            }
        }
    }

    /// <summary>
    /// When the realm last started with a clock that was right again after it had been ahead. Saved dates of the past that lie in the future count as this.
    /// </summary>
    public DateTime PutBack { get; }

    /// <summary>A day that has surely come, even if the clock is ahead now: the middle one of the last days on which the realm ran.</summary>
    public DateTime Reached { get; }

    /// <summary>Writes down how late it is, for the next start.</summary>
    public void Save(ClockHistory history)
    {
        DateTime now = Now, today = m_clock.GetUtcNow().UtcDateTime.Date;
        // A day that is still to come was shown by a clock that was ahead.
        history.Days = [.. history.Days.Where(day => day != today && day < now).TakeLast(Days - 1), today];
        (history.Latest, history.PutBack) = (now.Ticks, PutBack);
    }
}
