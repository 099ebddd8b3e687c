using Ardo.Data;

namespace Ardo.Items;

/// <summary>A set effect of the inserted socket items, one of these items, or the heading above either.</summary>
/// <param name="SetId">Id of the set; 0 for a socket item.</param>
/// <param name="Count">Number of inserted socket items in the set.</param>
/// <param name="Jewel">The socket item; invalid for a set.</param>
/// <param name="Gear">The equipment that holds the socket item.</param>
/// <param name="IsInactive">Whether the item has no effect, because it is in the weaker of two weapons.</param>
public readonly record struct SocketItemSummary(int SetId, int Count, Item.Element Jewel, Item.Element Gear = default, bool IsInactive = false)
{
    /// <summary>Text ids of a heading and its description; 0 for other rows.</summary>
    public (int Title, int Words) Heading { get; init; }

    /// <summary>For a heading: combat power of the whole block.</summary>
    public int BlockPower { get; init; }

    public List<ItemManager.Ability> Abilities => SetId != 0 ? SocketItems.StepOf(SocketItems.SetOf(SetId), Count)
        : SocketItems.AbilitiesOf(Jewel);

    /// <summary>Combat power of the socket item, or of the set's current step.</summary>
    public int Power => Heading.Title != 0 ? BlockPower : SetId != 0 ? Abilities.FirstOrDefault().nCombatPower : IsInactive ? 0 : Jewel.GetTotalCombatPower();
}
