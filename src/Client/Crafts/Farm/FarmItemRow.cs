/*
 * Draws one FarmItem with its icon and count, and turns on the block node if the item can't be
 * used on the bed; the selection mark is switched separately in ShowChosen.
 */
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Crafts;

/// <summary>Seeds or compost in the list.</summary>
public sealed class FarmItemRow : Row<FarmItem>
{
    public ItemIcon m_ItemIcon = null!;
    public Label m_lbCount = null!;
    public Node m_objBlock = null!;
    public Node m_objSelect = null!;

    protected override void Show(FarmItem item)
    {
        m_ItemIcon.Set(item.Meta);
        m_lbCount.Text = UiFormat.Number(item.Count);
        m_objBlock.Active = !item.Usable;
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;
}
