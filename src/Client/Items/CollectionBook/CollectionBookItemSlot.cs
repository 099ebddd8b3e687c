using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows an item of a collection or set; unknown ones are only silhouettes.</summary>
public sealed class CollectionBookItemSlot : Row<CollectionBook.FoundItem>
{
    public ItemIcon m_itemSlot = null!;
    public Label? m_lbNumber;
    public Node m_objNotFound = null!;
    public Node? m_objNew, m_objSelected, m_objAdded;

    /// <summary>Whether the slot belongs to a set, in which only registered items are recognisable.</summary>
    public bool m_bSet;

    const int NOT_FOUND = 98015, CAN_ENTER = 900975767;

    /// <summary>
    /// Returns the player's items of this type that can be registered, because they are neither worn nor locked. The least enhanced items come first.
    /// </summary>
    public static List<long> Free(int item) => [.. DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(item)
        .Select(id => ItemManager.GetElement(id, out Item.Element thing) ? thing : default)
        .Where(thing => thing is { IsValid: true, Lock: false, IsEquipped: false })
        .OrderBy(ItemEnhancements.IsEnhanced).ThenBy(thing => thing.ReinforceLevel).Select(thing => thing.DbId)];

    protected override void Show(CollectionBook.FoundItem entry)
    {
        if (MetaTable.Instance.Get<item_data>(entry.nItemMetaId) is not { } item) return;
        bool known = entry.bAdded || (!m_bSet && (entry.bFound || Free(entry.nItemMetaId).Count > 0));
        m_itemSlot.Set(item, known ? item.Grade : 0);
        m_itemSlot.m_labelLimitLevel?.Active = false;
        m_objNotFound.Active = !known;
        m_objAdded?.Active = entry.bAdded;
        m_objNew?.Active = !entry.bAdded && Free(entry.nItemMetaId).Count > 0;
        m_lbNumber?.Text = $"No.{entry.nOrder:00}";
    }

    /// <summary>Shows the item's tooltip. For silhouettes, it contains only their number and whether the player has such an item.</summary>
    [Bound]
    void OnClickTip()
    {
        if (m_objNotFound.Active)
            ItemTipUI.ShowTooltipWithHide("???", LocalizeText.Translation(Free(Data.nItemMetaId).Count > 0 ? CAN_ENTER : NOT_FOUND), $"No.{Data.nOrder:00}");
        else UIManager.Instance?.Open<ItemTipUI, ItemTipUI.ItemTipBase>(eUI_TYPE.ItemToolTip, new ItemTipUI.ItemMetaIdTipParam(Data.nItemMetaId));
    }

    protected override void ShowChosen(bool chosen) => m_objSelected?.Active = chosen;
}
