namespace Ardo.Realm.World;

/// <summary>A character's totals in a fight, for statistics and quests.</summary>
public sealed class CombatTotals
{
    public long Harm { get; set; }
    public long Borne { get; set; }
    public long Healed { get; set; }
    public int HelpedUp { get; set; }

    /// <summary>Number of kills.</summary>
    public int Felled { get; set; }
}
