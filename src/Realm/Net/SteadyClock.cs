namespace Ardo.Realm.Net;

/// <summary>
/// The machine's clock without its steps back: when it is set back, time goes on from where it was, or whatever waits would wait as much longer.
/// Once that clock has caught up, time goes by it again.
/// </summary>
sealed class SteadyClock(TimeProvider clock)
{
    /// <summary>By more at once nobody's time passes: the clock is put right, or the machine has slept.</summary>
    const long Leap = TimeSpan.TicksPerMinute;

    /// <summary>In ticks: what the machine's clock showed last, and how far time is ahead of it.</summary>
    long m_shown, m_ahead;

    public DateTime Now
    {
        get
        {
            long shown = clock.GetUtcNow().UtcTicks, passed = shown - m_shown;
            m_shown = shown;
            if (passed is < 0 or > Leap)
                m_ahead = Math.Max(0, m_ahead - passed);
            return new(shown + m_ahead, DateTimeKind.Utc);
        }
    }
}
