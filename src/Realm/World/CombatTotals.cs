namespace Ardo.Realm.World;

/// <summary>What somebody has done in a fight, for those who count it.</summary>
public sealed class CombatTotals
{
    public long Harm { get; set; }
    public long Borne { get; set; }
    public long Healed { get; set; }
    public int HelpedUp { get; set; }

    /// <summary>How many he has sent home.</summary>
    public int Felled { get; set; }
}
