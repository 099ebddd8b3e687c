namespace Ardo.Items;

/// <summary>The position of an item slot in a template, with a name beside it.</summary>
public sealed class ItemSlotBox
{
    public Node? objSlotParent;
    public Label? labelName;

    readonly ItemSlotUser m_itemSlotUser = new();

    public ItemSlotUI? GetItemSlotUI() => m_itemSlotUser.GetItemSlotUI(objSlotParent);

    public void OnRelease() => m_itemSlotUser.OnRelease();

    public void SetName(string name, Color color)
    {
        labelName?.Text = name;
        labelName?.Color = color;
    }

    public void OnActiveSlot(bool bActive) => objSlotParent?.Active = bActive;
}
