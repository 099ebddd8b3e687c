using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>A young one in the list.</summary>
public sealed class BabyPetItem : Row<long>
{
    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!;
    public Node m_objSelect = null!;
    public BadgeComponent m_cpBadge = null!;

    protected override void Show(long lDbId)
    {
        if (!ItemManager.GetElement(lDbId, out Item.Element baby)) return;
        m_slot.Set(baby);
        m_lbName.Text = baby.Name;
        m_cpBadge.Set(lDbId, eBadgeType.MenuPetManageBabyItem);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;
}
