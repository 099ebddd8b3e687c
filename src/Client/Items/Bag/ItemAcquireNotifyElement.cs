using ardo_define;
using Ardo.Options;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>A card that shows a new item. The card closes by itself after a short time.</summary>
public sealed class ItemAcquireNotifyElement : Component
{
    const float NOTIFY_DURATION = 2;
    const int POWER = 20758;
    const string SOUND = "bundle/sound/ui/item_bag_drag";
    const float VOLUME = 0.5f;

    public ItemSlotUI m_slot = null!;
    public Label m_itemNameLabel = null!, m_equipScoreValue = null!;
    public Node m_equip = null!, m_objGlow = null!;

    /// <summary>Marks for an item that is missing in the collection book, and for one that the pet has found.</summary>
    public Node m_objNew = null!, m_objPet = null!;

    long m_lItemDbID;
    float m_fLeft;

    public bool IsOpened => Node.Active;

    public long ItemDbId => m_lItemDbID;

    /// <summary>Raised when the card has closed and can show the next item.</summary>
    public Signal Closed { get; } = new();

    public void Notify(Item.Element item, int count, bool isEquip)
    {
        (m_lItemDbID, Node.Active) = (item.DbId, true);
        m_slot.Set(item);
        m_slot.m_tooltip?.Enabled = false;
        m_slot.SetCount(count);
        (m_itemNameLabel.Text, m_itemNameLabel.Color) = (ItemTexts.NameOf(item), GameDataFunc.GetItemGradeColor(item.Meta.Grade));
        m_equip.Active = isEquip;
        m_equipScoreValue.Text = isEquip ? $"{LocalizeText.Translation(POWER)} {UiFormat.Number(item.GetBaseWithReinforceCombatPower())}" : "";
        m_objGlow.Active = item.Meta.Grade >= ItemGrade_e.Epic;
        m_fLeft = isEquip ? float.PositiveInfinity : NOTIFY_DURATION;
        SoundManager.Instance?.PlayUISound(SOUND, VOLUME);
    }

    /// <summary>Closes the card when its time is over. The time doesn't run while a cut-scene, a dialogue or a menu covers the card.</summary>
    protected override void Update()
    {
        if (!NoticeQueue.Instance.IsBlocked(eNOTICE_PRIORITY.News) && (m_fLeft -= Clock.RealDelta) <= 0) StartClose();
    }

    [Bound]
    public void StartClose()
    {
        if (!IsOpened) return;
        Node.Active = false;
        Closed.Invoke();
    }

    /// <summary>Equips the item if the player still has it.</summary>
    [Bound]
    public void Equip()
    {
        if (ItemManager.GetElement(m_lItemDbID, out Item.Element item) && !item.IsEquipped)
        {
            if (item.Category == Item.eCATEGORY.Plate) ItemManager.EquipPlate(item.Meta.Equip_type, item.DbId);
            else ItemManager.Instance.EquipItemWithSuccession(item, eUI_TYPE.InGameInfo);
        }
        StartClose();
    }
}
