using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Crafts;

/// <summary>One of the things that a recipe may bring.</summary>
public sealed class MakingDerivedRow : Row<item_data>
{
    public ItemIcon m_ItemIcon = null!;
    public ItemTipButton m_tip = null!;

    protected override void Show(item_data item)
    {
        m_ItemIcon.Set(item);
        m_tip.SetTipDesc(item.ItemName, item.Description, "");
    }
}
