using Ardo.Data;

namespace Ardo.Items;

/// <summary>A set effect of the inserted socket items, or one of these items.</summary>
/// <param name="SetId">Id of the set; 0 for a socket item.</param>
/// <param name="Count">Number of inserted socket items in the set.</param>
/// <param name="Jewel">The socket item; invalid for a set.</param>
/// <param name="IsInactive">Whether the item has no effect, because it is in the weaker of two weapons.</param>
public readonly record struct SocketItemSummary(int SetId, int Count, Item.Element Jewel, bool IsInactive = false)
{
    public List<ItemManager.Ability> Abilities => SetId != 0 ? SocketItems.StepOf(SocketItems.SetOf(SetId), Count)
        : SocketItems.AbilitiesOf(Jewel);

    /// <summary>Combat power of the socket item, or of the set's current step.</summary>
    public int Power => SetId != 0 ? Abilities.FirstOrDefault().nCombatPower : IsInactive ? 0 : Jewel.GetTotalCombatPower();
}
