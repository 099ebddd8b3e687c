using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Progression;

/// <summary>Shows a material for the next specialization level, or an empty slot for item id 0.</summary>
public sealed class SpecializationMaterialInfo : Row<SpecializationMaterialInfo.Need>
{
    public ItemSlotUI itemIcon = null!;
    public Node objEmpty = null!, objEffect = null!, objCount = null!;
    public Label lbName = null!, lbCount = null!;

    protected override void Show(Need need)
    {
        objCount.Active = need.Item != 0;
        objEmpty.Active = need.Item == 0;
        objEffect.Active = false;
        item_data? item = MetaTable.Instance.Get<item_data>(need.Item);
        itemIcon.Set(need.Item, item?.Grade ?? 0, 0, 0, 0);
        itemIcon.SetVisible(need.Item != 0);
        int held = InventoryManager.GetInventoryItemCount(need.Item);
        (lbName.Text, lbCount.Text) = (item?.ItemName ?? "", UiFormat.Ratio(held, need.Count));
        lbCount.Color = held < need.Total ? ConfigData.UIColor.PRICE_DISABLE : ConfigData.UIColor.PRICE_ABLE;
    }

    /// <param name="Total">Required number of the item in this entry and the entries before it, because an item may be listed several times.</param>
    public readonly record struct Need(int Item, int Count, int Total);
}
