using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using item_meta;
using socketitem_meta;

namespace Ardo.Items;

/// <summary>Shows a material for awakening socket items with its count.</summary>
public sealed class AwakeMaterialRow : Row<awakenitem_material_item>
{
    public ItemSlotUI m_slot = null!;
    public Label m_name = null!, m_count = null!;

    /// <summary>The icon of the first set that the material can give.</summary>
    public Sprite m_set = null!;

    /// <summary>Shown when the player has enough of the material.</summary>
    public Node m_dot = null!;

    protected override void Show(awakenitem_material_item material)
    {
        if (MetaTable.Instance.Get<item_data>(material.Item_meta_id) is { } item) m_slot.Set(item, item.Grade, 0, 0);
        else m_slot.SetEmpty();
        m_slot.m_tooltip?.SetItemMetaId(material.Item_meta_id);
        int held = InventoryManager.GetInventoryItemCount(material.Item_meta_id);
        m_name.Text = LocalizeText.Translation(material.Awake_name_id);
        m_count.Text = UiFormat.Price(held, material.Item_count);
        itemset_meta.itemset_data? set = SocketItems.SetOf(material.Random_itemset_infos?.FirstOrDefault()?.Itemset_meta_id ?? 0);
        m_set.Active = set is not null;
        m_set.SpriteName = set?.Icon_name ?? "";
        m_set.Color = Color.TryParse(set?.Icon_color ?? "", out Color color) ? color : Color.White;
        m_dot.Active = BadgeManager.Instance.GetBagdeCount(eBadgeType.SocketAwakeItem, material.Item_meta_id) > 0;
    }

    /// <summary>Only the selected material has a tooltip, because a click on another one selects it.</summary>
    protected override void ShowChosen(bool chosen)
    {
        base.ShowChosen(chosen);
        if (chosen) m_slot.m_tooltip?.OnToolTip();
        else m_slot.m_tooltip?.OffToolTip();
    }
}
