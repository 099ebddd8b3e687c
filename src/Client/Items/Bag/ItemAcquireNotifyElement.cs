using ardo_define;
using Ardo.Options;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>One thing that has come into the bag. It goes by itself, unless it would make the player stronger.</summary>
public sealed class ItemAcquireNotifyElement : Component
{
    const float NOTIFY_DURATION = 2;
    const int POWER = 20758;
    const string SOUND = "bundle/sound/ui/item_bag_drag";
    const float VOLUME = 0.5f;

    public ItemSlotUI m_slot = null!;
    public Label m_itemNameLabel = null!, m_equipScoreValue = null!;
    public Node m_equip = null!, m_objGlow = null!;

    /// <summary>It is new for the book of finds; the pet has found it.</summary>
    public Node m_objNew = null!, m_objPet = null!;

    long m_lItemDbID;
    float m_fLeft;

    public bool IsOpened => Node.Active;

    public long ItemDbId => m_lItemDbID;

    /// <summary>There is room for the next one.</summary>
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

    /// <summary>Nobody sees it behind a scene, a talk or a menu.</summary>
    protected override void Update()
    {
        if (!NoticeQueue.Instance.IsHeld(eNOTICE_PRIORITY.News) && (m_fLeft -= Clock.RealDelta) <= 0) StartClose();
    }

    [Bound]
    public void StartClose()
    {
        if (!IsOpened) return;
        Node.Active = false;
        Closed.Invoke();
    }

    /// <summary>Puts it on, if it is still there.</summary>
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
