namespace Ardo.Items;

/// <summary>Takes an item slot from the object pool and returns it there.</summary>
public sealed class ItemSlotUser
{
    ItemSlotUI? m_ItemSlotUI;

    public ItemSlotUI? GetItemSlotUI(Node? parent) => m_ItemSlotUI = m_ItemSlotUI.Live() ?? ItemSlotUI.MakeItemSlotUI(parent);

    public void OnRelease()
    {
        m_ItemSlotUI.Live()?.OnInsertPool();
        m_ItemSlotUI = null;
    }
}
