using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.World;

/// <summary>A kind of bait, and how much of it the player has.</summary>
public sealed class InGameInfoFishingBaitSlotItem : Row<item_data>
{
    public ItemIcon m_texIcon = null!;
    public Node m_sprSelect = null!;
    public Label m_lbCount = null!;

    /// <summary>A shade over baits of which the player has none.</summary>
    public Node? m_objDisable;

    public void UpdateCount()
    {
        int count = ItemManager.GetItemTotalCount(Data.Meta_id);
        m_lbCount.Text = UiFormat.Number(count);
        m_objDisable?.Active = count == 0;
    }

    protected override void Show(item_data bait)
    {
        m_texIcon.Set(bait);
        UpdateCount();
    }

    protected override void ShowChosen(bool chosen) => m_sprSelect.Active = chosen;
}
