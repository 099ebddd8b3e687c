namespace Ardo.Realm.Net;

/// <summary>What the realm remembers of time while it is off, to tell whether the machine's clock is wrong.</summary>
public sealed class ClockHistory
{
    /// <summary>The realm's time when it was saved last, in ticks.</summary>
    public long Latest { get; set; }

    /// <summary>The last days on which the realm ran, as the machine's clock showed them.</summary>
    public List<DateTime> Days { get; set; } = [];

    /// <summary>See <see cref="MonotonicClock.PutBack"/>.</summary>
    public DateTime PutBack { get; set; }
}
