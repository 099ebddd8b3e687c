using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>A kind of pet food in the list, with the player's stock and the experience that it gives.</summary>
public sealed class PetFoodItem : Row<PetPage.ItemInfo>
{
    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!, m_lbExp = null!;

    protected override object? Subject => Data.ItemElement.DbId;

    protected override void Show(PetPage.ItemInfo info)
    {
        m_slot.Set(info.ItemElement);
        m_lbName.Text = info.ItemElement.Name;
        m_lbExp.Text = $"+{info.ItemElement.Meta.Extra_value}";
    }

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;
}
