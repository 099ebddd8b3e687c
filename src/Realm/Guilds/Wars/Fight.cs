namespace Ardo.Realm.Guilds;

/// <summary>What is kept of any fight of guilds until it has been paid for.</summary>
public abstract class Fight
{
    /// <summary>How much of its time is over.</summary>
    public TimeSpan Fought { get; set; }

    /// <summary>A player has struck a blow in it.</summary>
    public bool IsFought { get; set; }

    public bool IsOver { get; set; }

    /// <summary>All who have fought in it, and are paid for it.</summary>
    public HashSet<long> Fighters { get; set; } = [];

    /// <summary>What each of them has done, and had for it.</summary>
    public Dictionary<long, Service> Served { get; set; } = [];

    internal Service Of(long fighter) => Served.TryGetValue(fighter, out Service? service) ? service : Served[fighter] = new();

    /// <summary>Whoever was there half of the time has all that it brings, anybody else as much less.</summary>
    internal double PartOf(Service service) => Fought == default ? 1 : Math.Min(1, service.There * 2 / Fought);

    /// <summary>Whether a fighter gets the whole pay. A person's other characters get none, and so no points.</summary>
    internal bool HasAll(Service service) => service.Points > 0 && PartOf(service) >= 1;
}
