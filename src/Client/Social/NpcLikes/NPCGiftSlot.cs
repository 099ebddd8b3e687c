using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>An item that can be given to an NPC.</summary>
public sealed class NPCGiftSlot : Row<Item.Element>
{
    public ItemSlotUI m_slot = null!;

    protected override object? Subject => Data.DbId;

    protected override void Show(Item.Element item) => m_slot.Set(item);

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;
}
