namespace Ardo.Realm.World;

/// <summary>A character's totals since it arrived in the zone, for the score of a dungeon.</summary>
public sealed class CombatTotals
{
    public long DamageDealt { get; set; }
    public long DamageTaken { get; set; }
    public long Healed { get; set; }
    public int RevivedOthers { get; set; }

    public int Kills { get; set; }
}
