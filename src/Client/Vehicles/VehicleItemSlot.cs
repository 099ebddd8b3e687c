using Ardo.Data;
using Ardo.Items;

namespace Ardo.Vehicles;

/// <summary>A cell for a vehicle item, with its level, count and marks.</summary>
public sealed class VehicleItemSlot : Component
{
    public Sprite m_spBg = null!;
    public TextureWidget m_texItem = null!;
    public Label m_lbCount = null!, m_lbLevel = null!;
    public Node? m_objCheck, m_objNew, m_objEquip;

    long m_lItemDbid;

    public long ItemDbId => m_lItemDbid;

    /// <summary>Shows an item of the player or of the character that the player is viewing. An unknown item hides the cell.</summary>
    public void Set(long lItemDbId)
    {
        if (ItemManager.GetElementOtherAndMe(lItemDbId, out _, out Item.Element item)) Set(item);
        else Node.Active = false;
    }

    public void Set(Item.Element item)
    {
        Node.Active = true;
        m_lItemDbid = item.DbId;
        m_texItem.mainTexture = ItemManager.GetIconTexture(item.Meta);
        m_spBg.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(item.Meta.Grade);
        (m_lbLevel.Text, m_lbLevel.Active) = ($"{item.Level}", item.Level != 0);
        SetCount(item.Meta.StackCount < 1 ? 0 : item.Count);
        SetNew(item.IsNew);
        SetEquip(item.IsEquipped);
    }

    /// <summary>Shows the count; hides it if it is 1 or less.</summary>
    public void SetCount(int nCount) => (m_lbCount.Text, m_lbCount.Active) = ($"{nCount}", nCount > 1);

    public void SetCountColor(Color color) => m_lbCount.Color = color;

    public void SetNew(bool bNew) => m_objNew?.Active = bNew;

    public void SetEquip(bool bEquip) => m_objEquip?.Active = bEquip;

    public void SetCheck(bool bCheck) => m_objCheck?.Active = bCheck;
}
