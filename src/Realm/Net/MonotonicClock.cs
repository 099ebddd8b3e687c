namespace Ardo.Realm.Net;

/// <summary>
/// The server's time, which never runs backwards. It follows the computer's clock. If that clock is set back, the server's time simply runs on, so that
/// scheduled events aren't delayed. If the clock is behind the last saved time when the server starts, the last days on which the server ran decide which of
/// the two is wrong.
/// </summary>
sealed class MonotonicClock
{
    /// <summary>Maximum number of days in the history.</summary>
    const int Days = 5;

    /// <summary>
    /// The longest jump of the clock, in ticks, that is taken for an absence of the player. A wrong clock is usually wrong by months or years.
    /// </summary>
    const long LongestAbsence = 28 * TimeSpan.TicksPerDay;

    readonly TimeProvider m_clock;
    readonly Lock m_lock = new();

    /// <summary>In ticks: the last value of the computer's clock, and how far the realm's time is ahead of it.</summary>
    long m_shown, m_ahead;

    public MonotonicClock(TimeProvider clock, ClockHistory history)
    {
        m_clock = clock;
        DateTime now = clock.GetUtcNow().UtcDateTime;
        m_shown = now.Ticks;
        Reached = history.Days.Order().ElementAtOrDefault((history.Days.Count - 1) / 2);
        PutBack = history.Days.Count == 0 ? now : history.PutBack;
        long behind = Math.Max(0, history.Latest - m_shown);
        // Keeps the saved time if the computer's clock is certainly wrong, or less than a day behind: going back would pay today's daily rewards twice.
        if (now < Reached || behind < TimeSpan.TicksPerDay)
            m_ahead = behind;
        else
            PutBack = now;
        if (history.Latest > 0)
            NoteStep(history.Latest, m_shown + m_ahead);
    }

    /// <summary>The current time in UTC; it never runs backwards.</summary>
    public DateTime Now
    {
        get
        {
            lock (m_lock)
            {
                long shown = m_clock.GetUtcNow().UtcTicks, passed = shown - m_shown, last = m_shown + m_ahead;
                m_shown = shown;
                // The clock was set, or it has caught up with the server's time. A user may correct the clock in several steps: first the year, then the day.
                if (passed is < 0 or > TimeSpan.TicksPerSecond || passed > m_ahead)
                    m_ahead = Math.Max(0, m_ahead - passed);
                NoteStep(last, shown + m_ahead);
                return new(shown + m_ahead, DateTimeKind.Utc);
            }
        }
    }

    /// <summary>
    /// When the server last started with a clock that had been ahead before and was corrected. Saved dates of past events that now lie in the future are
    /// replaced with this date.
    /// </summary>
    public DateTime PutBack { get; }

    /// <summary>A date that has certainly been reached, even if the clock is ahead now: the median of the last days on which the realm ran.</summary>
    public DateTime Reached { get; }

    /// <summary>
    /// The last period of more than four weeks that the server's time has skipped: the server wasn't running, the computer was asleep, or its clock was set
    /// ahead, so that the period may never have passed.
    /// </summary>
    public (DateTime From, DateTime To) Skipped { get; private set; }

    void NoteStep(long from, long to)
    {
        if (to - from > LongestAbsence)
            Skipped = (new(from, DateTimeKind.Utc), new(to, DateTimeKind.Utc));
    }

    /// <summary>Saves the current time for the next start.</summary>
    public void Save(ClockHistory history)
    {
        DateTime now = Now, today = m_clock.GetUtcNow().UtcDateTime.Date;
        // Days in the future were saved while the clock was ahead.
        history.Days = [.. history.Days.Where(day => day != today && day < now).TakeLast(Days - 1), today];
        (history.Latest, history.PutBack) = (now.Ticks, PutBack);
    }
}
