using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;

namespace Ardo.Guilds.Storage;

public sealed class GuildStorage_InventoryItem : Ui.Row<ItemInfo>
{
    public ItemSlotUI m_itemSlot = null!;

    // A click selects the item and shows its details beside the list, so the slot needs no tooltip.
    protected override void OnCreated() => m_itemSlot.m_tooltip?.Enabled = false;

    protected override void ShowChosen(bool chosen)
    {
        base.ShowChosen(chosen);
        m_itemSlot.SetSelect(chosen);
    }

    protected override void Show(ItemInfo item) =>
        m_itemSlot.Set(item.Item_meta_id, MetaTable.Instance.Get<item_data>(item.Item_meta_id)?.Grade ?? 0, 0, item.Item_count);
}
