/*
 * Lets the player pick one item: Set fills the slot and shows the node, a click passes the item's
 * id to MessageSender, and the mark changes through SetSelect, not through the click itself.
 */
using Ardo.Data;

namespace Ardo.Items;

/// <summary>Shows an item that refills a currency.</summary>
public sealed class MoneyMsgBoxUI_SelectItem : Component
{
    public EventTrigger m_etSelect = null!;
    public ItemSlotUI m_itemSlot = null!;
    public Node m_objSelect = null!;

    long m_itemDbId;

    public long ItemDbId => m_itemDbId;

    public void Initialize()
    {
        m_itemSlot.Initialize();
        Node.Active = m_objSelect.Active = false;
    }

    public void Set(long itemDbId)
    {
        m_objSelect.Active = false;
        m_itemDbId = itemDbId;
        // If the lookup fails, an entry hidden by Initialize stays hidden, although ItemDbId
        // already returns the new id.
        if (!ItemManager.GetElement(itemDbId, out Item.Element element)) return;
        Node.Active = true;
        m_itemSlot.Set(element);
    }

    public void SetSelect(bool bSelect) => m_objSelect.Active = bSelect;

    /// <summary>Returns half of the item's width.</summary>
    public int GetLeft() => (Node.Get<Widget>()?.Width ?? 0) / 2;

    [Bound]
    void OnClickSelect()
    {
        if (m_itemDbId > 0) MessageSender.Instance.MenuMoneyMsgBoxSelectItem(m_itemDbId);
    }
}
