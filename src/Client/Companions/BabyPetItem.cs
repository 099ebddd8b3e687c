/*
 * Fills one row of the baby pet list from an item id: slot, name, a dog or cat icon, and the
 * badge.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Companions;

public sealed class BabyPetItem : Row<long>
{
    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!;
    public Node m_objSelect = null!;

    /// <summary>Shows whether the baby pet becomes a dog or a cat.</summary>
    public Sprite m_sprType = null!;
    public BadgeComponent m_cpBadge = null!;

    protected override void Show(long lDbId)
    {
        // If the item is gone, the row keeps what it showed before.
        if (!ItemManager.GetElement(lDbId, out Item.Element baby)) return;
        m_slot.Set(baby);
        m_slot.SetCount(baby.Count);
        m_lbName.Text = baby.Name;
        // The nullable type lets FirstOrDefault return null when no outcome is a dog or cat; with
        // several outcomes, the first match in table order decides.
        ItemType_e? kind = BabyPetPage.RowOf(baby.Meta)?.Upgrade_pet_lists?.Select(one => MetaTable.Instance.Get<item_data>(one.Result_item_meta_id)?.Item_type)
            .FirstOrDefault(type => type is ItemType_e.PetDog or ItemType_e.PetCat);
        m_sprType.Active = kind is not null;
        m_sprType.SpriteName = kind == ItemType_e.PetDog ? "icon_pet1" : "icon_pet2";
        m_cpBadge.Set(lDbId, eBadgeType.MenuPetManageBabyItem);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;
}
