/*
 * Fills a card from an owned item or from separate values, so that it can also show an item that
 * the player does not have. Both ways meet in the longer Set, which delegates to SetName,
 * SetUpgrade and SetSocket; these can also be called alone to change a part of the card.
 */
using Ardo.Data;
using ardo_define;
using item_meta;

namespace Ardo.Items;

/// <summary>A large card of an item: its picture on the background of its grade, with name, level and marks.</summary>
public sealed class ItemCardUI : Component
{
    public TextureWidget m_texIcon = null!;

    /// <summary>Frame and background of the grade.</summary>
    public Sprite m_spFrame1 = null!, m_spFrame2 = null!;

    public Label m_lbName = null!;
    public Label? m_lbLevel, m_lbTranscend;
    public Node? m_objSocketRoot, m_objEquipped, m_objTranscend;
    public TextureWidget? m_texSocketIcon;

    public void Set(Item.Element item)
    {
        Set(item.AbilityMeta, (ItemGrade_e)item.Grade, item.ReinforceLevel, item.Awaken, item.LinkDbId, item.Transcend);
        SetEquip(item.IsEquipped);
    }

    /// <summary>
    /// Leaves the equipped mark as it is; callers without an Item.Element set it through SetEquip.
    /// </summary>
    public void Set(item_data itemMeta, ItemGrade_e eGrade, int nLevel, int nAwaken, long lSocketDbId, int nTranscend)
    {
        m_texIcon.mainTexture = ItemManager.GetIconTexture(itemMeta);
        // An awakening that belongs to a set puts the set's Teg and a space before the item's
        // name.
        SetName(SocketItems.SetOf(nAwaken) is { } set ? $"{set.Teg} {itemMeta.ItemName}" : itemMeta.ItemName);
        SetUpgrade(eGrade, nLevel);
        SetSocket(itemMeta, lSocketDbId);
        m_lbTranscend?.Text = nTranscend.ToString();
    }

    public void SetUpgrade(ItemGrade_e eGrade, int nLevel)
    {
        m_spFrame1.SpriteName = GameDataFunc.GetItemCardFrame1SpriteName(eGrade);
        m_spFrame2.SpriteName = GameDataFunc.GetItemCardFrame2SpriteName(eGrade);
        m_lbName.Color = GameDataFunc.GetItemGradeColor(eGrade);
        m_lbLevel?.Text = $"LV.{nLevel}";
    }

    /// <summary>Shows the item's socket and the socket item in it. Null hides both.</summary>
    public void SetSocket(item_data? itemMeta, long lSocketDbId)
    {
        bool hasSocket = itemMeta is not null && ItemManager.CheckWithSocket(itemMeta);
        m_objSocketRoot?.Active = hasSocket;
        // The transcend mark depends on the socket, not on the transcend value, so it is hidden
        // for items without one.
        m_objTranscend?.Active = hasSocket;
        // The socket item is looked up only if the item can have a socket; if none is found, null
        // clears the previous picture.
        m_texSocketIcon?.mainTexture =
            hasSocket && ItemManager.GetElementOtherAndMe(lSocketDbId, out _, out Item.Element jewel) ? ItemManager.GetIconTexture(jewel.Meta) : null;
    }

    /// <summary>
    /// Resets a reused card to the Normal grade and level 0, without pictures, name or socket.
    /// </summary>
    public void SetEmpty()
    {
        Release();
        SetName("");
        SetUpgrade(ItemGrade_e.Normal, 0);
        SetSocket(null, 0);
    }

    public void SetName(string strName) => m_lbName.Text = strName;

    public void SetEquip(bool bEquipped) => m_objEquipped?.Active = bEquipped;

    /// <summary>
    /// Without a socket widget the inner assignment yields null, so the item's picture is cleared
    /// in either case.
    /// </summary>
    public void Release() => m_texIcon.mainTexture = m_texSocketIcon?.mainTexture = null;
}
