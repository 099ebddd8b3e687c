namespace Ardo.Realm.Guilds;

/// <summary>What is kept of any fight of guilds until it has been paid for.</summary>
public abstract class GuildBattle
{
    /// <summary>How much of its time is over.</summary>
    public TimeSpan Fought { get; set; }

    /// <summary>A player has struck a blow in it.</summary>
    public bool IsFought { get; set; }

    public bool IsOver { get; set; }

    /// <summary>All who have fought in it, and are paid for it.</summary>
    public HashSet<long> Fighters { get; set; } = [];

    /// <summary>What each of them has done, and had for it.</summary>
    public Dictionary<long, BattleContribution> Served { get; set; } = [];

    internal BattleContribution Of(long fighter) => Served.TryGetValue(fighter, out BattleContribution? battleContribution) ? battleContribution
        : Served[fighter] = new();

    /// <summary>Whoever was there half of the time has all that it brings, anybody else as much less.</summary>
    internal double PartOf(BattleContribution battleContribution) => Fought == default ? 1 : Math.Min(1, battleContribution.There * 2 / Fought);

    /// <summary>Whether a fighter gets the whole pay. A person's other characters get none, and so no points.</summary>
    internal bool HasAll(BattleContribution battleContribution) => battleContribution.Points > 0 && PartOf(battleContribution) >= 1;
}
