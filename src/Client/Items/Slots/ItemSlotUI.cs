using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using costume_meta;
using item_meta;

namespace Ardo.Items;

/// <summary>The square icon of an item, used by all windows. It shows an item of the player or of another player, or an item type from its table row.</summary>
public sealed partial class ItemSlotUI : Component, IToolTipTarget, UIManager.ICopyClipboardMetaID
{
    public Sprite? m_spBg;
    public TextureWidget? m_texItem;
    public ItemTipButton? m_tooltip;

    item_data? m_itemMeta;

    /// <summary>Id of the shown item; 0 if only a table row is shown.</summary>
    public long DbID { get; private set; }

    /// <summary>Id of the inserted socket item; 0 if there is none.</summary>
    public long LinkDbID { get; private set; }

    public int MetaID => m_itemMeta?.Meta_id ?? 0;

    /// <summary>Hides all marks.</summary>
    public void Initialize()
    {
        foreach (Widget? mark in (ReadOnlySpan<Widget?>)[m_checkSprite, m_selectSprite, m_awakeSprite, m_lockSprite, m_spriteArrow,
            m_equipImpossibleSpirte, m_labelRatio, m_spriteEquip, m_equipLimitLevelLabel])
            mark?.Active = false;
        foreach (Node? mark in (ReadOnlySpan<Node?>)[m_objOptionAdd, m_objTreasure, m_objSoketUpgradeExp, m_objSoketUpgradeComplete,
            m_objOver]) mark?.Active = false;
        Node.Get<Widget>()?.Alpha = 1;
        m_itemMeta = null;
    }

    /// <summary>Releases the textures.</summary>
    public void Release()
    {
        m_texItem?.mainTexture = m_texSocketIcon?.mainTexture = null;
        (m_itemMeta, DbID, LinkDbID) = (null, 0, 0);
    }

    /// <summary>Shows an item of the player, of the character that the player is viewing, or of the auction house.</summary>
    public void Set(long lItemDbId, sex_e eSex = 0)
    {
        if (ItemManager.GetElementOtherAndMe(lItemDbId, out _, out Item.Element element)
            || DataManager.Instance.Access<Auction>().GetElement(lItemDbId, out element)) Set(element, eSex);
        else SetEmpty();
    }

    public void Set(Item.Element element, sex_e eSex = 0)
    {
        SetElement(element, eSex);
        SetSocket(element.Meta, element.LinkDbId);
        SetAwaken(element.Awaken);
        SetVisible(true);
    }

    /// <summary>Shows an item together with the given socket item instead of the one that is inserted.</summary>
    public void Set(Item.Element element, Item.Element socket, sex_e eSex = 0)
    {
        SetElement(element, eSex);
        SetSocket(ItemManager.CheckWithSocket(element.Meta));
        SetSocketIcon(socket.IsValid ? socket.Meta : null);
        SetVisible(true);
    }

    /// <summary>Shows an item type from its table row, with the description as tooltip.</summary>
    public void Set(int nItemMetaId, ItemGrade_e eGrade, int nTranscend, int nCount, long lSocketDbId = 0)
    {
        SetVisible(false);
        (DbID, LinkDbID) = (0, 0);
        if (MetaTable.Instance.Get<item_data>(nItemMetaId) is not { } row) return;
        SetMain(row, eGrade, nTranscend, nCount, 0);
        SetSocket(row, lSocketDbId);
        SetActiveItem(false);
        m_tooltip?.SetTipDesc(row.ItemName, row.Description, row.Type_name, this);
        SetVisible(true);
    }

    public void Set(item_data itemMeta, ItemGrade_e eGrade, int nTranscend, int nCount)
    {
        SetVisible(false);
        SetMain(itemMeta, eGrade, nTranscend, nCount, 0);
        SetVisible(true);
    }

    public void SetCostume(costume_data costumeMeta, int nCount)
    {
        m_texItem?.mainTexture = ItemManager.GetIconTexture(costumeMeta.Costume_icon_path);
        if (MetaTable.Instance.Get<item_data>(CostumeLookups.GetCostumeItemMetaId(costumeMeta)) is { } item) SetBg(item.Grade);
        else SetBg(GameDataFunc.GetCostumeSlotBGSpriteName());
        SetLevel("");
        SetTranscend(0);
        SetSocket(false);
        SetCount(nCount);
    }

    public void SetEmpty()
    {
        (DbID, LinkDbID) = (0, 0);
        SetBg(GameDataFunc.GetItemySlotEmptyBGSpriteName());
        SetVisible(false);
    }

    public void SetOnlyTexure(Texture? texture)
    {
        SetLevel("");
        SetTranscend(0);
        SetSocket(false);
        m_texItem?.mainTexture = texture;
        m_texItem?.Active = true;
    }

    public void SetVisible(bool bVisible) => Node.Active = bVisible;

    /// <summary>Returns this slot to the object pool.</summary>
    public void OnInsertPool()
    {
        Release();
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Item, Node, bPool: true);
    }

    /// <summary>Does nothing: unlike other targets, an item slot doesn't close its tooltip when it disappears.</summary>
    public void OnRegistCloseCallBack(Action? close)
    {
    }

    public void OnCopyClipboardMetaID(bool displayMetaID) => ItemManager.OnCopyClipboardMetaID(m_itemMeta, displayMetaID);

    /// <summary>Creates an empty item slot below a node. Returns null if the template can't be loaded.</summary>
    public static ItemSlotUI? MakeItemSlotUI(Node? parentTransform)
    {
        Node? made = RuntimeObjectManager.Instance?.New<Node>(ConfigData.ITEMSLOT_PATH, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Item);
        if (made?.Get<ItemSlotUI>() is not { } slot) return null;
        slot.Node.SetParent(parentTransform, keepWorld: false);
        (slot.Node.LocalPosition, slot.Node.LocalScale) = (Vector3.Zero, Vector3.One);
        slot.Initialize();
        return slot;
    }

    void SetElement(Item.Element element, sex_e eSex)
    {
        SetVisible(false);
        // Clothes of the viewed character are shown with the icons for that character's sex.
        if (eSex == 0 && DataManager.Instance.Access<CharacterInfo>() is var viewed && viewed.GetItem(element.DbId, out _)) eSex = viewed.Sex;
        SetMain(element.Meta, (ItemGrade_e)element.Grade, element.Transcend, element.Count, eSex);
        (DbID, LinkDbID) = (element.DbId, element.LinkDbId);
        SetLevel(GetLevel(element));
        SetEquipped(element.IsEquipped);
        SetLock(element.Lock);
        SetOptionAdd(false);
        SetActiveItem(element.IsActive);
    }

    void SetMain(item_data row, ItemGrade_e eGrade, int nTranscend, int nCount, sex_e eSex)
    {
        m_itemMeta = row;
        m_texItem?.mainTexture = ItemManager.GetIconTexture(row, eSex);
        SetBg(row.Extra_type == Extra_Type_e.Vehicle_meta_id ? row.Grade : eGrade);
        SetName(row.ItemName);
        SetLimits(row);
        SetTranscend(nTranscend);
        SetOver(!ItemManager.IsUsableItem(row));
        SetCount(nCount);
        // Stackable items show a count even if there is only one.
        m_lbCount?.Active = row.StackCount > 1 && nCount > 0;
        SetLevel("");
    }

    static string GetLevel(Item.Element element) => element.Meta.Item_type switch
    {
        ItemType_e.EquipNormal => element.ReinforceLevel > 0 ? element.ReinforceLevel.ToString() : "",
        ItemType_e.SocketItem when element.GetGrowNext() is not Item.eGrowNext.Upgradeable => ItemManager.GetItemLevel(element),
        ItemType_e.SocketItem or ItemType_e.Plate or ItemType_e.SpecialPlate => ItemManager.GetStrTier(element.AbilityMeta),
        _ => "",
    };
}
