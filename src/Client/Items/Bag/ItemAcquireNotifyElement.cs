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
    const float VOLUME = 0.6f;

    /// <summary>Seconds in which the card appears or disappears, and its scale at the beginning.</summary>
    const float FADE_SECONDS = 0.2f, SMALL = 0.9f;

    public ItemSlotUI m_slot = null!;
    public Label m_itemNameLabel = null!, m_equipScoreValue = null!;
    public Node m_equip = null!, m_objGlow = null!;

    /// <summary>Background, which depends on the grade from Epic on.</summary>
    public Sprite m_ground = null!;

    /// <summary>Marks for an item that is missing in the collection book, and for one that the pet has found.</summary>
    public Node m_objNew = null!, m_objPet = null!;

    long m_lItemDbID;
    float m_fLeft, m_fShown;

    /// <summary>Whether the card shows an item. While a closed card fades out, it can already show the next item.</summary>
    public bool IsOpened { get; private set; }

    public long ItemDbId => m_lItemDbID;

    /// <summary>Raised when the card has closed and can show the next item.</summary>
    public Signal Closed { get; } = new();

    public void Notify(Item.Element item, int count, bool isEquip)
    {
        Fade(0);
        (m_lItemDbID, IsOpened, Node.Active) = (item.DbId, true, true);
        m_slot.Set(item);
        m_slot.m_tooltip?.Enabled = false;
        m_slot.SetCount(count);
        (m_itemNameLabel.Text, m_itemNameLabel.Color) = (ItemTexts.NameOf(item), GameDataFunc.GetItemGradeColor(item.Meta.Grade));
        m_equip.Active = isEquip;
        int power = item.GetBaseWithReinforceCombatPower(), worn = ItemManager.FindEquippedOrPlate(item)?.GetBaseWithReinforceCombatPower() ?? 0;
        m_equipScoreValue.Text = isEquip ? $"{LocalizeText.Translation(POWER)} {UiFormat.Number(power)}" : "";
        m_equipScoreValue.Color = Math.Sign(power - worn) switch
        {
            > 0 => ConfigData.UIColor.EQUIP_ITEM_STAT_CHANGE_UPWARD,
            < 0 => ConfigData.UIColor.EQUIP_ITEM_STAT_CHANGE_DOWNWARD,
            _ => ConfigData.UIColor.EQUIP_ITEM_STAT_CHANGE_EQUAL,
        };
        m_ground.SpriteName = item.Meta.Grade switch
        {
            ItemGrade_e.Epic => "autoequip_frame",
            ItemGrade_e.Unique => "autoequip_frame1",
            ItemGrade_e.Legend => "autoequip_frame2",
            _ => "tip",
        };
        m_objGlow.Active = item.Meta.Grade == ItemGrade_e.Legend;
        m_fLeft = isEquip ? float.PositiveInfinity : NOTIFY_DURATION;
        SoundManager.Instance?.PlayUISound(SOUND, VOLUME);
    }

    /// <summary>Closes the card when its time is over. The time doesn't run while a cut-scene, a dialogue or a menu covers the card.</summary>
    protected override void Update()
    {
        Fade(m_fShown + ((IsOpened ? Clock.RealDelta : -Clock.RealDelta) / FADE_SECONDS));
        if (!IsOpened) Node.Active = m_fShown > 0;
        else if (!NoticeQueue.Instance.IsBlocked(eNOTICE_PRIORITY.News) && (m_fLeft -= Clock.RealDelta) <= 0) StartClose();
    }

    [Bound]
    public void StartClose()
    {
        if (!IsOpened) return;
        IsOpened = false;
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

    void Fade(float share)
    {
        m_fShown = Math.Clamp(share, 0, 1);
        Node.Get<Widget>()?.Alpha = m_fShown;
        Node.LocalScale = Vector3.One * (SMALL + ((1 - SMALL) * m_fShown));
    }
}
