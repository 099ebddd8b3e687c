namespace Ardo.Realm.World;

/// <summary>What a character may do only so often. It belongs to the character: a new body in a zone forgets nothing of it.</summary>
public sealed class Tempo
{
    /// <summary>Whoever has travelled finds his skills ready, but nobody travels faster than a game loads.</summary>
    static readonly TimeSpan s_journey = TimeSpan.FromSeconds(10);

    int m_zone;
    DateTime m_arrived;

    public RateLimit Hits { get; } = new();

    public RateLimit Shows { get; } = new();

    /// <summary>When each skill may be used again.</summary>
    public StepMap<int, DateTime> Ready { get; } = [];

    public DateTime NextMedicine { get; set; }

    /// <summary>How far its game has lately been ahead of where it can have walked, and when.</summary>
    public (double Way, DateTime At) Leapt { get; set; }

    /// <summary>Skills that weren't ready before still aren't, unless a journey has ended their time.</summary>
    public void GoOnWaiting(int zone, IReadOnlyDictionary<int, DateTime> waits)
    {
        foreach ((int skill, DateTime ready) in waits.Where(wait => zone == m_zone && wait.Value > Ready.GetValueOrDefault(wait.Key)))
            Ready[skill] = ready;
    }

    /// <summary>It comes to a zone, or enters the one where it is again.</summary>
    public void Arrive(int zone, DateTime now)
    {
        if (zone != m_zone && now - m_arrived >= s_journey)
            Ready.Clear();
        if (zone != m_zone)
            (m_zone, m_arrived) = (zone, now);
    }
}
