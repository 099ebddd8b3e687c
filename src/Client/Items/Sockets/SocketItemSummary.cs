using Ardo.Data;

namespace Ardo.Items;

/// <summary>A watch that some of the worn jewels keep, or one of the jewels.</summary>
/// <param name="SetId">The watch; 0 for a jewel.</param>
/// <param name="Count">How many keep it.</param>
/// <param name="Jewel">The jewel; an empty one for a watch.</param>
/// <param name="Rests">It lies in the weaker one of two weapons, so it gives nothing.</param>
public readonly record struct SocketItemSummary(int SetId, int Count, Item.Element Jewel, bool Rests = false)
{
    public List<ItemManager.Ability> Abilities => SetId != 0 ? SocketItems.StepOf(SocketItems.SetOf(SetId), Count)
        : SocketItems.AbilitiesOf(Jewel);

    /// <summary>What it is worth in a fight; of a watch the last step counts.</summary>
    public int Power => SetId != 0 ? Abilities.FirstOrDefault().nCombatPower : Rests ? 0 : Jewel.GetTotalCombatPower();
}
