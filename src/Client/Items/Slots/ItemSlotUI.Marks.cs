/*
 * Switches and fills the small marks drawn over an item's icon, such as the count, level, lock and
 * socket. The methods that show an item call these setters one after another, and each setter
 * writes straight to its widget or does nothing if the template lacks it. The widgets themselves
 * hold the state: slots are reused, so a mark stays as it is until a setter or Initialize changes
 * it. The equipped mark has to be set before the lock, because the lock reads it.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using item_meta;
using itemset_meta;

namespace Ardo.Items;

// Marks on an item's icon. Fields that are null aren't in the template.
public sealed partial class ItemSlotUI
{
    /// <summary>
    /// Id of the translated text that SetUpgradeExp shows for a percentage above 0 but below 1.
    /// </summary>
    const int LESS_THAN_ONE = 900980548;

    public Label? m_lbCount, m_lbLevel, m_lbTranscend, m_equipLimitLevelLabel, m_ItemName, m_labelRatio, m_lbUpgradeExp;
    public Node? m_objSocketRoot, m_objOptionAdd, m_objTreasure, m_objNew, m_objNotFound, m_objSoketUpgradeExp, m_objSoketUpgradeComplete,
        m_objOver;
    public TextureWidget? m_texSocketIcon;
    public Sprite? m_equipImpossibleSpirte, m_spriteEquip, m_checkSprite, m_selectSprite, m_lockSprite, m_awakeSprite, m_spriteArrow,
        m_sprFood;

    public void SetCheck(bool b) => m_checkSprite?.Active = b;

    public void SetSelect(bool b) => m_selectSprite?.Active = b;

    /// <summary>
    /// Call this before SetLock, which hides the lock only if this mark is already active.
    /// </summary>
    public void SetEquipped(bool b) => m_spriteEquip?.Active = b;

    public bool GetEquipSpriteActive() => m_spriteEquip is { Active: true };

    /// <summary>Shows whether the item is locked; worn items show only that they are worn.</summary>
    public void SetLock(bool b) => m_lockSprite?.Active = b && !GetEquipSpriteActive();

    /// <summary>
    /// Hides the mark if the id is 0 or has no row in the table.
    /// </summary>
    public void SetAwaken(int setMetaId)
    {
        itemset_data? row = setMetaId == 0 ? null : MetaTable.Instance.Get<itemset_data>(setMetaId);
        m_awakeSprite?.Active = row is not null;
        if (row is null) return;
        m_awakeSprite?.SpriteName = row.Icon_name;
        // The table holds the colour without the leading #. If it can't be parsed, the sprite
        // keeps its colour.
        if (Color.TryParse("#" + row.Icon_color, out Color color)) m_awakeSprite?.Color = color;
    }

    /// <summary>Shows the comparison with the worn item: above 0 is better, below 0 worse.</summary>
    public void SetArrow(int compare)
    {
        m_spriteArrow?.Active = compare != 0;
        m_spriteArrow?.SpriteName = StatArrow.GetArrowSpriteName(compare);
    }

    public void SetOptionAdd(bool b) => m_objOptionAdd?.Active = b;

    public void OnSetRatio(bool bShow, int ratio)
    {
        m_labelRatio?.Active = bShow;
        m_labelRatio?.Text = $"{UiFormat.Number(ratio)}%";
    }

    public void SetLimitLevel(bool bShow, int level, int limitLevel)
    {
        if (bShow) KuiUtil.SetLimitLevel(m_equipLimitLevelLabel, level, limitLevel);
        else m_equipLimitLevelLabel?.Active = false;
    }

    /// <summary>
    /// An empty name hides the mark, which is how SetLimits clears it on a reused slot.
    /// </summary>
    public void OnSetLimitJobSprite(string name)
    {
        m_equipImpossibleSpirte?.SpriteName = name;
        OnSetLimitJobView(name != "");
    }

    public void OnSetLimitJobView(bool b) => m_equipImpossibleSpirte?.Active = b;

    public void SetActiveItem(bool b) => m_objTreasure?.Active = b;

    public void SetNew(bool b) => m_objNew?.Active = b;

    public void SetFound(bool b) => m_objNotFound?.Active = b;

    public void SetTranscend(int n) => Write(m_lbTranscend, n > 0 ? n.ToString() : "");

    /// <summary>
    /// The number is written even when the label is hidden: 1 gives the text "1" but no visible
    /// label. SetMain relies on this when it turns the label on for a single stackable item.
    /// </summary>
    public void SetCount(int n) => Write(m_lbCount, n > 1 ? n.ToString() : "", n.ToString());

    public void SetCountColor(Color color) => m_lbCount?.Color = color;

    public void SetLevel(string strLevel) => Write(m_lbLevel, strLevel);

    public void SetLevel(int nLevel) => SetLevel(nLevel > 0 ? nLevel.ToString() : "");

    public void SetName(string strName) => m_ItemName?.Text = strName;

    public void SetBg(ItemGrade_e eGrade) => SetBg(GameDataFunc.GetItemSlotBGSpriteName(eGrade));

    public void SetBg(string strSprite)
    {
        m_spBg?.Active = strSprite != "";
        m_spBg?.SpriteName = strSprite;
    }

    public void SetSocket(bool b) => m_objSocketRoot?.Active = b;

    public Widget? GetSocketWidget() => m_texSocketIcon;

    public void SetUpgradeExp(bool b) => m_objSoketUpgradeExp?.Active = b;

    /// <summary>
    /// At 0.4 the label shows the translated text, at 0 it shows "0%", and from 100 on the
    /// completion mark replaces it.
    /// </summary>
    public void SetUpgradeExp(float percent)
    {
        SetUpgradeExp(true);
        // The cast cuts off decimals, so 99.9 appears as 99% and never as 100% before the upgrade
        // is complete.
        m_lbUpgradeExp?.Text = percent is > 0 and < 1 ? LocalizeText.Translation(LESS_THAN_ONE) : $"{(int)percent}%";
        m_objSoketUpgradeComplete?.Active = percent >= 100;
        m_lbUpgradeExp?.Active = percent < 100;
    }

    public void SetFoodItem(Extra_Type_e extraType)
    {
        m_sprFood?.SpriteName = extraType == Extra_Type_e.Pet_AddExp ? "mark_pet" : "mark_vehicle";
        m_sprFood?.Active = true;
    }

    public void SetOver(bool b) => m_objOver?.Active = b;

    /// <summary>
    /// Only the first string decides whether the label is visible; the second, if given, replaces
    /// the written text.
    /// </summary>
    static void Write(Label? label, string shown, string? text = null)
    {
        label?.Text = text ?? shown;
        label?.Active = shown != "";
    }

    /// <summary>Shows whether the item has a socket and which socket item is in it.</summary>
    void SetSocket(item_data row, long lSocketDbId)
    {
        SetSocket(ItemManager.CheckWithSocket(row));
        // An id of 0 or of an unknown item gives null, which hides the icon but leaves the empty
        // socket visible.
        SetSocketIcon(ItemManager.GetElementOtherAndMe(lSocketDbId, out _, out Item.Element socket) ? socket.Meta : null);
    }

    void SetSocketIcon(item_data? socket)
    {
        m_texSocketIcon?.mainTexture = ItemManager.GetIconTexture(socket);
        m_texSocketIcon?.Active = socket is not null;
    }

    /// <summary>Marks equipment for other classes, and shows the required level.</summary>
    void SetLimits(item_data row)
    {
        bool foreign = row.Item_type == ItemType_e.EquipNormal && !InventoryManager.IsMatchJob(row);
        // A weapon with a weapon row gets the sprite of its weapon type, other foreign equipment
        // the icon of its class.
        OnSetLimitJobSprite(!foreign ? "" : row.Equip_type == EquipType_e.Weapon && ItemManager.GetWeaponMeta(row) is { } weapon
            ? GameDataFunc.GetItemEquipImpossibleSpriteName(weapon.Weapon_type) : GameDataFunc.GetClassIconName(row.JobType));
        // Without a player the level counts as 0.
        SetLimitLevel(true, DataManager.Instance.Player?.Level ?? 0, row.Use_limit_level);
    }
}
