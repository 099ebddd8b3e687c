using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows an item's icon on the background of its grade, with its marks.</summary>
public class ItemIcon : Component, UIManager.ICopyClipboardMetaID
{
    public Sprite? m_spFrame;
    public TextureWidget m_texItem = null!;
    public Sprite? m_ExtraType;
    public Node? m_Questitem;
    public Label? m_labelLimitLevel;

    protected item_data? m_itemMeta;

    /// <summary>The shown item, for developers who copy its id. Windows that set only the picture set it, too.</summary>
    public item_data? ItemMeta { set => m_itemMeta = value; }

    public void Set(item_data? itemMeta)
    {
        if (itemMeta is not null) Set(itemMeta, itemMeta.Grade);
    }

    public void Set(item_data itemMeta, ItemGrade_e grade)
    {
        m_itemMeta = itemMeta;
        m_texItem.mainTexture = ItemManager.GetIconTexture(itemMeta);
        SetFrame(grade);
        SetLimitLevel(itemMeta.Use_limit_level);
    }

    public void Set(Item.Element element) => Set(element.Meta, (ItemGrade_e)element.Grade);

    public void SetTexture(Texture? picture) => m_texItem.mainTexture = picture;

    public void SetFrame(ItemGrade_e grade) => m_spFrame?.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(grade);

    /// <summary>Shows the required level if the player's level is lower.</summary>
    public void SetLimitLevel(int nLimitLevel) =>
        KuiUtil.SetLimitLevel(m_labelLimitLevel, DataManager.Instance.Player?.Level ?? 0, nLimitLevel);

    /// <summary>Marks items that can be fed to vehicles or pets.</summary>
    public void SetExtraType(Extra_Type_e type)
    {
        string mark = type switch { Extra_Type_e.Vehicle_AddExp => "mark_vehicle", Extra_Type_e.Pet_AddExp => "mark_pet", _ => "" };
        m_ExtraType?.SpriteName = mark;
        m_ExtraType?.Active = mark != "";
    }

    public void SetQuestVisible(bool bVisible) => m_Questitem?.Active = bVisible;

    public virtual void SetVisible(bool bVisible) => Node.Active = bVisible;

    public void Release() => m_texItem.mainTexture = null;

    public void OnCopyClipboardMetaID(bool displayMetaID) => ItemManager.OnCopyClipboardMetaID(m_itemMeta, displayMetaID);
}
