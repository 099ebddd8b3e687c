using Ardo.Data;

namespace Ardo.Items;

/// <summary>A watch that some of the worn jewels keep, or one of the jewels.</summary>
public readonly record struct JewelSummary(int Watch, int Count, Item.Element Jewel)
{
    public List<ItemManager.Ability> Abilities => Watch != 0 ? Jewels.StepOf(Jewels.WatchOf(Watch), Count)
        : [.. Jewel.GetAbliityList(), .. Jewel.RandomOption.Select(option => new ItemManager.Ability(option.Type, option.Value, option.Cp, "", option.Grade, false, false, 0))];

    /// <summary>What it is worth in a fight; of a watch the last step counts.</summary>
    public int Power => Watch != 0 ? Abilities.FirstOrDefault().nCombatPower : Jewel.GetBaseCombatPower() + Jewel.GetRandomOptionPower();
}
