using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>A material that something needs, beside how much of it the player has.</summary>
public sealed class PriceItem : ItemIcon, UIManager.ICopyClipboardMetaID
{
    public Label m_lbCount = null!;

    public void Set(int nItemMetaId, int nItemRequireCount, int nItemTotalCount)
    {
        Set(MetaTable.Instance.Get<item_data>(nItemMetaId));
        SetCount(nItemRequireCount, nItemTotalCount);
    }

    /// <summary>Too little is red.</summary>
    public void SetCount(int nItemRequireCount, int nItemTotalCount) =>
        SetCount(UiFormat.Price(nItemTotalCount, nItemRequireCount));

    public void SetCount(string strCount) => m_lbCount.Text = strCount;

    public void OnCopyClipboardMetaID(bool displayMetaID) => ItemManager.OnCopyClipboardMetaID(m_itemMeta, displayMetaID);
}
