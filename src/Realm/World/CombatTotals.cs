namespace Ardo.Realm.World;

/// <summary>A character's totals in a fight, for statistics and quests.</summary>
public sealed class CombatTotals
{
    public long DamageDealt { get; set; }
    public long DamageTaken { get; set; }
    public long Healed { get; set; }
    public int RevivedOthers { get; set; }

    public int Kills { get; set; }
}
