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

    public void UpdateCount() => m_lbCount.Text = UiFormat.Number(ItemManager.GetItemTotalCount(Data.Meta_id));

    protected override void Show(item_data bait)
    {
        m_texIcon.Set(bait);
        UpdateCount();
    }

    protected override void ShowChosen(bool chosen) => m_sprSelect.Active = chosen;
}
