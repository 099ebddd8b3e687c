using Ardo.Data;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows a required item with the amount that the player has and the required amount.</summary>
public sealed class PriceItem : ItemIcon
{
    public Label m_lbCount = null!;

    public void Set(int nItemMetaId, int nItemRequireCount, int nItemTotalCount)
    {
        Set(MetaTable.Instance.Get<item_data>(nItemMetaId));
        SetCount(nItemRequireCount, nItemTotalCount);
    }

    /// <summary>Sets the amounts; the text is red if the player has too few.</summary>
    public void SetCount(int nItemRequireCount, int nItemTotalCount) =>
        SetCount(UiFormat.Price(nItemTotalCount, nItemRequireCount, grouped: false));

    public void SetCount(string strCount) => m_lbCount.Text = strCount;
}
