namespace Ardo.Realm.Net;

/// <summary>Saved times with which the server checks at its start whether the computer's clock is wrong.</summary>
public sealed class ClockHistory
{
    /// <summary>The realm's time when it was saved last, in ticks.</summary>
    public long Latest { get; set; }

    /// <summary>The last days on which the realm ran, by the computer's clock.</summary>
    public List<DateTime> Days { get; set; } = [];

    /// <summary>The saved value of <see cref="MonotonicClock.PutBack"/>.</summary>
    public DateTime PutBack { get; set; }
}
