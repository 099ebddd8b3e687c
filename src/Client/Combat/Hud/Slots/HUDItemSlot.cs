using System.Globalization;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using item_meta;

namespace Ardo.Combat;

/// <summary>One potion slot. The potion in the first slot is used automatically when health is low.</summary>
public sealed class HUDItemSlot : HUDCoolTimeSlot
{
    /// <summary>
    /// Seconds until an empty slot hints that the player has other potions, because the next best potion may still take its place. While a zone loads, the hint
    /// that he has none waits as long, because the inventory may be loaded later than this screen.
    /// </summary>
    const float HINT_DELAY = 1;

    const float HINT_TIME = 3;
    const int AUTO_SLOT = 0, GRADE_WEIGHT = 1000;
    const int NO_POTION = 84930, CHOOSE = 84931, DRUNK_ALONE = 84932, OTHERS = 84938;

    public ItemIcon m_objItem = null!;
    public Label m_lbCount = null!;

    /// <summary>Shown while the slot is empty.</summary>
    public Sprite m_spriteDefault = null!;

    /// <summary>Marks the slot whose potion the character uses automatically.</summary>
    public Node? m_objActive;

    /// <summary>Covers the screen while the panel is open; a click closes the panel.</summary>
    public Button m_btnCloseView = null!;

    public PressChecker m_pressChecker = null!;

    /// <summary>Tells the player that he has no health potion left.</summary>
    public Node m_objNone = null!;

    /// <summary>Tells the player to choose another health potion, because those in the slot have run out.</summary>
    public Node m_objOthers = null!;

    int m_nUseIndex;
    bool m_bUsable = true;
    Action<int>? m_actionViewItemList;
    Action? m_actionCloseView;
    Routine? m_DisposeTimer;

    public bool IsEmpty => !m_objItem.Node.Active;

    /// <summary>Describes the potion in the first slot. The second slot never holds a potion: a click on it opens the panel with all other potions.</summary>
    public override (string Name, string Help) Tooltip => m_nUseIndex != AUTO_SLOT ? (LocalizeText.Translation(OTHERS), LocalizeText.Translation(CHOOSE))
        : IsEmpty || MetaTable.Instance.Get<item_data>(Entry.MetaId) is not { } row ? (LocalizeText.Translation(NO_POTION), LocalizeText.Translation(CHOOSE))
        : (row.ItemName ?? "", LocalizeText.Translation(DRUNK_ALONE));

    QuickSlot.ItemInfo Entry => DataManager.Instance.Access<QuickSlot>().GetItem(m_nUseIndex);

    public override void Initialize()
    {
        base.Initialize();
        Item.AddEvent_ChangeAction(OnChangeCount);
    }

    public override void Release()
    {
        base.Release();
        Item.RemoveEvent_ChangeAction(OnChangeCount);
    }

    public override void Set(iSlotData data)
    {
        if (data is not ItemSlotData slot) return;
        (m_nUseIndex, m_actionViewItemList, m_actionCloseView) = (slot.nUseIndex, slot.longPressCallBack, slot.actionCloseView);
        setAutoPotion(slot.nUseIndex);
        SetCoolTime(CoolTime.eTYPE.Item, slot.nUseIndex);
        if (MetaTable.Instance.Get<item_data>(Entry.MetaId) is not { } row || !SetCount(row.Meta_id))
        {
            SetEmpty();
            return;
        }
        m_bUsable = row.UsableZoneType == 0 || row.UsableZoneType != DataManager.Instance.Access<Data.World>().ZoneType;
        m_objItem.Set(row);
        Show(item: true);
        SetNoneObj(false);
    }

    /// <summary>Updates item count and cool-down.</summary>
    public void Refresh()
    {
        setAutoPotion(m_nUseIndex);
        SetCoolTime(CoolTime.eTYPE.Item, m_nUseIndex);
        if (!SetCount(Entry.MetaId)) SetEmpty();
    }

    public void setAutoPotion(int nIndex)
    {
        m_nUseIndex = nIndex;
        m_objActive?.Active = nIndex == AUTO_SLOT;
    }

    public void SetActiveCloseButton(bool bActive) => m_btnCloseView.Active = bActive;

    /// <summary>Keeps the slot clickable during the cool-down, so that the player can choose another potion.</summary>
    public override void StartCoolTime(float fRemainTime, float fMaxTime)
    {
        base.StartCoolTime(fRemainTime, fMaxTime);
        SetEnable(true);
    }

    public override void OnPressButton(bool bPress)
    {
        if (!m_bUsable) return;
        if (bPress) m_pressChecker.OnStartPress(OnViewItemList, OnViewItemList);
        else m_pressChecker.OnEndPress();
    }

    protected override bool IsEndWhenEmptySkillCoolTime(CoolTime? data) => false;

    void OnViewItemList()
    {
        m_actionViewItemList?.Invoke(m_nUseIndex);
        SetActiveCloseButton(true);
    }

    [Bound]
    void OnClickCloseViewButton()
    {
        m_actionCloseView?.Invoke();
        SetActiveCloseButton(false);
    }

    bool SetCount(int nMetaId)
    {
        int count = nMetaId == 0 ? 0 : InventoryManager.GetInventoryItemCount(nMetaId);
        m_lbCount.Text = count.ToString(CultureInfo.InvariantCulture);
        return count != 0;
    }

    void SetEmpty()
    {
        Show(item: false);
        SetNoneObj(true);
    }

    void Show(bool item) => (m_objItem.Node.Active, m_lbCount.Active, m_spriteDefault.Active) = (item, item, !item);

    void SetNoneObj(bool bShow)
    {
        m_DisposeTimer?.Stop();
        (m_objNone.Active, m_objOthers.Active) = (false, false);
        if (bShow) m_DisposeTimer = StartRoutine(coNone());
    }

    IEnumerator coNone()
    {
        m_objNone.Active = PlayerAttention.IsZoneLoaded && !InventoryManager.GetPotionItems(EquipType_e.PotionRecovery).Any();
        float time = m_objNone.Active ? HINT_TIME - HINT_DELAY : HINT_TIME;
        yield return Wait.Seconds(HINT_DELAY);
        Item.Element[] left = [.. InventoryManager.GetPotionItems(EquipType_e.PotionRecovery)];
        m_objNone.Active = left.Length == 0;
        m_objOthers.Active = m_nUseIndex == AUTO_SLOT && DataManager.Instance.Access<QuickSlot>().RanOut
            && Array.Exists(left, potion => ItemTexts.CanUse(potion.AbilityMeta));
        yield return Wait.Seconds(time);
        (m_objNone.Active, m_objOthers.Active) = (false, false);
    }

    /// <summary>Empties the slot when its last potion is used. With the auto-equip option on, the next best potion takes its place.</summary>
    void OnChangeCount(int nMetaId, Item.eCHANGE_TYPE eChangeType)
    {
        if (Entry is not { IsValid: true } entry || entry.MetaId != nMetaId || SetCount(nMetaId)) return;
        SetEmpty();
        if (m_nUseIndex == AUTO_SLOT && DataManager.Instance.Access<SystemOption>().GameOptionState.AutoEquip) OnAutoChange();
    }

    void OnAutoChange()
    {
        int level = DataManager.Instance.Player?.Level ?? 0;
        Item.Element next = InventoryManager.GetPotionItems(InventoryManager.GetEquipPositionType(m_nUseIndex))
            .Where(element => element.AbilityMeta.Use_limit_level <= level)
            .OrderByDescending(element => ((int)element.AbilityMeta.Grade * GRADE_WEIGHT) + element.Count).FirstOrDefault();
        if (next.IsValid) NetworkManager.Instance?.cq_autoconsume_regist(m_nUseIndex, next.MetaId, next.Grade, next.AbilityMeta.Equip_type);
    }
}
