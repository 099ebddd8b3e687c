namespace Ardo.Realm.World;

/// <summary>Limits how often a character may act. The limits belong to the character, so a new avatar doesn't reset them.</summary>
public sealed class ActionLimits
{
    /// <summary>
    /// A zone change resets the cool-downs, unless the last zone change was less than this time ago. No client can load zones that fast.
    /// </summary>
    static readonly TimeSpan s_journey = TimeSpan.FromSeconds(10);

    int m_zone;
    DateTime m_arrived;

    public RateLimit Hits { get; } = new();

    public RateLimit Shows { get; } = new();

    /// <summary>When each skill can be used again, by skill ID.</summary>
    public RollbackDictionary<int, DateTime> Ready { get; } = [];

    /// <summary>Like <see cref="Ready"/>, for special skills, whose cool-downs a zone change doesn't reset.</summary>
    public RollbackDictionary<int, DateTime> SpecialReady { get; } = [];

    public DateTime NextMedicine { get; set; }

    /// <summary>How many metres the client's reported positions are ahead of what the character can have walked, and when this was calculated.</summary>
    public (double Way, DateTime At) MovementDebt { get; set; }

    /// <summary>
    /// Uses a skill and starts its cool-down. Returns false if the last cool-down isn't over. A skill can be used slightly early; the missing time is then
    /// added to its next cool-down.
    /// </summary>
    public bool Use(int skill, bool isGreat, TimeSpan rest, DateTime now)
    {
        RollbackDictionary<int, DateTime> all = isGreat ? SpecialReady : Ready;
        DateTime ready = all.GetValueOrDefault(skill);
        if (now + Combat.Slack < ready)
            return false;
        all[skill] = (ready > now ? ready : now) + rest;
        return true;
    }

    /// <summary>Resets all cool-downs. Returns the old ones for <see cref="RestoreCoolTimes"/>.</summary>
    public PausedCoolTimes ClearCoolTimes()
    {
        PausedCoolTimes before = new(m_zone, new(Ready), new(SpecialReady));
        Ready.Clear();
        SpecialReady.Clear();
        return before;
    }

    /// <summary>
    /// Restores earlier cool-downs, except for those that a zone change has reset. If a skill already has a new cool-down, the later end counts.
    /// </summary>
    public void RestoreCoolTimes(PausedCoolTimes before)
    {
        if (before.Zone == m_zone)
            Add(Ready, before.Usual);
        Add(SpecialReady, before.Great);

        static void Add(RollbackDictionary<int, DateTime> all, Dictionary<int, DateTime> waits)
        {
            foreach ((int skill, DateTime ready) in waits.Where(wait => wait.Value > all.GetValueOrDefault(wait.Key)))
                all[skill] = ready;
        }
    }

    /// <summary>Called when the character arrives in a zone, also if it was in the same zone before.</summary>
    public void Arrive(int zone, DateTime now)
    {
        if (zone != m_zone && now - m_arrived >= s_journey)
            Ready.Clear();
        if (zone != m_zone)
            (m_zone, m_arrived) = (zone, now);
    }

    /// <summary>Cool-downs that were reset, and the zone in which the character was then.</summary>
    public sealed record PausedCoolTimes(int Zone, Dictionary<int, DateTime> Usual, Dictionary<int, DateTime> Great);
}
