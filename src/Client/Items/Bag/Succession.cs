using Ardo.Data;
using reinforce_meta;

namespace Ardo.Items;

/// <summary>What becomes of the steps of a piece when another one takes its place.</summary>
static class Succession
{
    /// <summary>The old piece has steps that the new one lacks.</summary>
    public static bool Helps(Item.Element worn, Item.Element wanted) => wanted.ReinforceLevel < worn.ReinforceLevel;

    /// <summary>Gold for passing all steps of a piece on.</summary>
    public static long PriceOf(Item.Element worn) =>
        MetaTable.Instance.Get<reinforce_data>(worn.AbilityMeta.Reinforce_meta_id)?.Levelinfos?.ElementAtOrDefault(worn.ReinforceLevel)?.Relocate_money_value ?? 0;

    public static int JewelPowerOf(Item.Element gear) => ItemManager.GetElement(gear.LinkDbId, out Item.Element jewel) ? jewel.GetBaseCombatPower() : 0;

    /// <summary>What a piece gives as it is worn.</summary>
    public static int PowerOf(Item.Element worn) => worn.GetBaseWithReinforceCombatPower() + JewelPowerOf(worn);

    /// <summary>What a piece would give in the place of another one, whose jewel it takes over.</summary>
    public static int PowerOf(Item.Element worn, Item.Element wanted, bool passOn)
    {
        int steps = passOn && Helps(worn, wanted) ? CombatPower.GetReinforceCombatPower(wanted.AbilityMeta, worn.ReinforceLevel) : wanted.GetReinforcePower();
        return wanted.GetBaseCombatPower() + steps + JewelPowerOf(worn.LinkDbId != 0 ? worn : wanted);
    }
}
