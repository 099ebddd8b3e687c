namespace Ardo.Realm.World;

/// <summary>What a character may do only so often. It belongs to the character: a new body in a zone forgets nothing of it.</summary>
public sealed class ActionLimits
{
    /// <summary>Whoever has travelled finds his skills ready, but nobody travels faster than a game loads.</summary>
    static readonly TimeSpan s_journey = TimeSpan.FromSeconds(10);

    int m_zone;
    DateTime m_arrived;

    public RateLimit Hits { get; } = new();

    public RateLimit Shows { get; } = new();

    /// <summary>When each skill may be used again.</summary>
    public RollbackDictionary<int, DateTime> Ready { get; } = [];

    /// <summary>The same for great skills, which no journey makes ready.</summary>
    public RollbackDictionary<int, DateTime> GreatReady { get; } = [];

    public DateTime NextMedicine { get; set; }

    /// <summary>How far its game has lately been ahead of where it can have walked, and when.</summary>
    public (double Way, DateTime At) MovementDebt { get; set; }

    /// <summary>False when a skill isn't ready yet; else it rests for a while. What comes a little early is made up for by the next one.</summary>
    public bool Use(int skill, bool isGreat, TimeSpan rest, DateTime now)
    {
        RollbackDictionary<int, DateTime> all = isGreat ? GreatReady : Ready;
        DateTime ready = all.GetValueOrDefault(skill);
        if (now + Combat.Slack < ready)
            return false;
        all[skill] = (ready > now ? ready : now) + rest;
        return true;
    }

    /// <summary>All skills are ready for a while; gives what he was waiting for, for <see cref="RestoreCoolTimes"/>.</summary>
    public PausedCoolTimes ClearCoolTimes()
    {
        PausedCoolTimes before = new(m_zone, new(Ready), new(GreatReady));
        Ready.Clear();
        GreatReady.Clear();
        return before;
    }

    /// <summary>What wasn't ready before still isn't, unless a journey has ended its time; and what was used since then takes its own.</summary>
    public void RestoreCoolTimes(PausedCoolTimes before)
    {
        if (before.Zone == m_zone)
            Add(Ready, before.Usual);
        Add(GreatReady, before.Great);

        static void Add(RollbackDictionary<int, DateTime> all, Dictionary<int, DateTime> waits)
        {
            foreach ((int skill, DateTime ready) in waits.Where(wait => wait.Value > all.GetValueOrDefault(wait.Key)))
                all[skill] = ready;
        }
    }

    /// <summary>It comes to a zone, or enters the one where it is again.</summary>
    public void Arrive(int zone, DateTime now)
    {
        if (zone != m_zone && now - m_arrived >= s_journey)
            Ready.Clear();
        if (zone != m_zone)
            (m_zone, m_arrived) = (zone, now);
    }

    /// <summary>When somebody's skills would have been ready, and in which zone that was.</summary>
    public sealed record PausedCoolTimes(int Zone, Dictionary<int, DateTime> Usual, Dictionary<int, DateTime> Great);
}
