using Ardo.Data;

namespace Ardo.Items;

/// <summary>What becomes of the steps and the jewel of a piece when another one takes its place.</summary>
static class Succession
{
    /// <summary>The old piece has steps that the new one lacks, and gives them away: what is locked keeps its own.</summary>
    public static bool Helps(Item.Element worn, Item.Element wanted) => !worn.Lock && Lacks(worn, wanted);

    /// <summary>The same, whether the old piece gives them away or not.</summary>
    public static bool Lacks(Item.Element worn, Item.Element wanted) => wanted.ReinforceLevel < Math.Min(worn.ReinforceLevel, Reinforcement.HighestOf(wanted));

    /// <summary>Gold for passing all steps of a piece on.</summary>
    public static long PriceOf(Item.Element worn) => Reinforcement.PlaceOf(worn)?.Relocate_money_value ?? 0;

    /// <summary>What a piece would give in the place of another one. It takes over that one's jewel if it has none.</summary>
    public static int PowerOf(Item.Element worn, Item.Element wanted, bool passOn)
    {
        int level = passOn && Helps(worn, wanted) ? Math.Min(worn.ReinforceLevel, Reinforcement.HighestOf(wanted)) : wanted.ReinforceLevel;
        Item.Element jewel = SocketItems.JewelOf(wanted.LinkDbId != 0 ? wanted : worn);
        return (wanted with { ReinforceLevel = level }).GetBaseWithReinforceCombatPower()
            + (jewel.IsValid && SocketItems.Fits(jewel, wanted) ? jewel.GetTotalCombatPower() : 0);
    }
}
