using Ardo.Data;

namespace Ardo.Items;

/// <summary>A watch that some of the worn jewels keep, or one of the jewels.</summary>
/// <param name="Watch">The watch; 0 for a jewel.</param>
/// <param name="Count">How many keep it.</param>
/// <param name="Jewel">The jewel; an empty one for a watch.</param>
/// <param name="Rests">It lies in the weaker one of two weapons, so it gives nothing.</param>
public readonly record struct JewelSummary(int Watch, int Count, Item.Element Jewel, bool Rests = false)
{
    public List<ItemManager.Ability> Abilities => Watch != 0 ? Jewels.StepOf(Jewels.WatchOf(Watch), Count)
        : Jewels.AbilitiesOf(Jewel);

    /// <summary>What it is worth in a fight; of a watch the last step counts.</summary>
    public int Power => Watch != 0 ? Abilities.FirstOrDefault().nCombatPower : Rests ? 0 : Jewel.GetTotalCombatPower();
}
