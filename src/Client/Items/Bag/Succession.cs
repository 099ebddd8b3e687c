using Ardo.Data;

namespace Ardo.Items;

/// <summary>Transfer of reinforcement level and socket item from a worn item to its replacement.</summary>
static class Succession
{
    /// <summary>Whether the new item would gain reinforcement levels from the old one. A locked old item keeps its levels.</summary>
    public static bool WouldGainLevels(Item.Element worn, Item.Element wanted) => !worn.Lock && HasLowerLevel(worn, wanted);

    /// <summary>Whether the new item has a lower reinforcement level than it could take over, even if the old item is locked.</summary>
    public static bool HasLowerLevel(Item.Element worn, Item.Element wanted) =>
        wanted.ReinforceLevel < Math.Min(worn.ReinforceLevel, Reinforcement.HighestOf(wanted));

    /// <summary>Returns the price in gold of transferring the item's reinforcement level.</summary>
    public static long PriceOf(Item.Element worn) => Reinforcement.LevelRowOf(worn)?.Relocate_money_value ?? 0;

    /// <summary>
    /// Returns the combat power of the new item after it has replaced the worn one. If the new item has no socket item, it takes over the worn item's socket
    /// item.
    /// </summary>
    public static int PowerOf(Item.Element worn, Item.Element wanted, bool passOn)
    {
        int level = passOn && WouldGainLevels(worn, wanted) ? Math.Min(worn.ReinforceLevel, Reinforcement.HighestOf(wanted)) : wanted.ReinforceLevel;
        Item.Element jewel = SocketItems.SocketItemOf(wanted.LinkDbId != 0 ? wanted : worn);
        return (wanted with { ReinforceLevel = level }).GetBaseWithReinforceCombatPower()
            + (jewel.IsValid && SocketItems.Fits(jewel, wanted) ? jewel.GetTotalCombatPower() : 0);
    }
}
