namespace Ardo.Realm.Guilds;

/// <summary>The saved data of a guild battle, kept until the rewards are handed out.</summary>
public abstract class GuildBattle
{
    /// <summary>The duration of the battle so far.</summary>
    public TimeSpan Fought { get; set; }

    /// <summary>Whether any player has fought.</summary>
    public bool IsFought { get; set; }

    public bool IsOver { get; set; }

    /// <summary>All characters who have taken part and can get rewards.</summary>
    public HashSet<long> Fighters { get; set; } = [];

    /// <summary>The participation and rewards of each character.</summary>
    public Dictionary<long, BattleContribution> Served { get; set; } = [];

    internal BattleContribution Of(long fighter) => Served.TryGetValue(fighter, out BattleContribution? battleContribution) ? battleContribution
        : Served[fighter] = new();

    /// <summary>
    /// Returns the fraction of the reward that a character gets, from 0 to 1. A character who was present for half of the battle gets the full reward.
    /// </summary>
    internal double PartOf(BattleContribution battleContribution) => Fought == default ? 1 : Math.Min(1, battleContribution.There * 2 / Fought);

    /// <summary>
    /// Whether a character gets the full reward. If a player has taken part with several characters, only one of them is rewarded; the others have no points.
    /// </summary>
    internal bool HasAll(BattleContribution battleContribution) => battleContribution.Points > 0 && PartOf(battleContribution) >= 1;
}
