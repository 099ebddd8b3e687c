/*
 * Turns messages into calls on the status bar of the unit they name, or on all bars in use. Bars
 * are kept in m_unitHudItemSet and found by unit instance id. SetStatus adds or releases them, and
 * most other updates skip a unit that has no bar; a crop update creates the bar itself. Initialize
 * subscribes the handlers in two groups, for one unit and for all, and Destroy releases them
 * together.
 */
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_area;

namespace Ardo.Combat;

/// <summary>Shows the status bars above units. Other code controls them only through messages.</summary>
public sealed class UnitStatusUI : UnitHudLayer<UnitStatusBarItem>
{
    readonly MessageSubscriptions m_messages = new();

    /// <summary>
    /// Handed to the bar on each activating SetStatus call, so a change doesn't touch bars already
    /// shown. Set applies it to players only; bars of other units show regardless.
    /// </summary>
    bool m_StateOn = true;

    /// <summary>The purpose or state of a unit, which decides its icon.</summary>
    public enum eSTATUS_TYPE
    {
        /// <summary>
        /// Must stay 0, because the shop lookup in GetStatusType relies on the enum's default value
        /// meaning no icon.
        /// </summary>
        None = 0,
        Dialog = 1,
        QuestDialog = 2,
        QuestCondition = 3,
        QuestGesture = 4,
        /// <summary>
        /// Survives quest updates, which skip dead units. GetStatusType never returns it; it is set
        /// from the unit's state or a health update.
        /// </summary>
        Dead = 5,
        GImmick = 6,
        Prop = 7,
        NpcQuest = 8,
        Crop = 9,
        StoreFarm = 10,
        StoreFishing = 11,
        StoreSpa = 12,
        StoreColosseum = 13,
        StoreEvent = 14,
        SeaFishing = 15,
        /// <summary>
        /// Set when a debuff lands in the pet mini game. GetStatusType never returns it, so the
        /// next recalculation replaces it.
        /// </summary>
        WonderfulFaint = 16,
        StoreHighMission = 17,
        DonationNPC = 18,
        StoreFieldPVP = 19,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitStatus;

    public override void Initialize()
    {
        base.Initialize();
        ListenToOne();
        ListenToAll();
    }

    public override void Destroy()
    {
        // Released before the base class shuts down, so that no message reaches a layer being
        // destroyed.
        m_messages.Release();
        base.Destroy();
    }

    public UnitStatusBarItem? GetUnitStatus(int nUnitInstantId) => m_unitHudItemSet.GetUseItem(nUnitInstantId);

    /// <summary>Sets whether the status bars of newly added units are visible; off in photo mode, for example.</summary>
    public void SetSatusBarOn(bool bOn) => m_StateOn = bOn;

    /// <summary>Adds or removes a unit's status bar. Mini games show no health.</summary>
    public void SetStatus(int id, bool bActive, bool bActiveName, bool bActiveHelth, bool bAlwaysHelth, bool bOptionApply)
    {
        // Id 0 stands for no unit; OnUpdate in the bar skips it as well.
        if (id == 0) return;
        // With health off, the bar's SetHelth and SetShield return early, so later health messages
        // have no effect on it.
        bActiveHelth &= !RunProcessor.IsGame;
        if (bActive) m_unitHudItemSet.GetItem(id)?.Set(id, bActiveName, bActiveHelth, bAlwaysHelth, bOptionApply, m_StateOn);
        else SetDestory(id);
    }

    public void SetDestory(int id) => m_unitHudItemSet.Release(GetUnitStatus(id));

    public void SetUpdateStatus(int id, float fHealth, float fHealthPer, bool bDead, float fShield, float fShieldPer, bool bRevival)
    {
        if (GetUnitStatus(id) is not { } item) return;
        // Checked before death, so a revival message with health 0 still clears the Dead icon. The
        // health and shield values below are then applied as usual.
        if (bRevival) item.ChangeStatus(eSTATUS_TYPE.None);
        else if (fHealth <= 0 || bDead)
        {
            // ChangeStatus already takes health to 0, and the shield is left as it was. Either
            // condition is enough: health 50 with bDead set also ends here.
            item.ChangeStatus(eSTATUS_TYPE.Dead);
            return;
        }
        item.SetHelth(fHealth, fHealthPer);
        item.SetShield(fShield, fShieldPer);
    }

    public void SetGuild(int id) => GetUnitStatus(id)?.UpdateGuild();

    public void SetTitle(int id) => GetUnitStatus(id)?.UpdateTitle();

    public void SetWanted(int id) => GetUnitStatus(id)?.UpdateWanted();

    public void SetMobState(int id, MobPlayState_e eMobState) => GetUnitStatus(id)?.SetMobState(eMobState);

    public void SetHeight(int id) => GetUnitStatus(id)?.SetHeight();

    /// <summary>Updates all icons after quest changes.</summary>
    public void SetQuestCondition() => All(static item => item.UpdateQuestStatus());

    /// <summary>Updates a crop's growing time. The first update creates its status bar.</summary>
    public void UpdateStateCrop(int id, CropController.ePROGRESS eProgress, DateTime dtComplete)
    {
        bool grows = eProgress != CropController.ePROGRESS.Destroy;
        // Destroy releases the bar. For any other stage a bar is created only if there is none, so
        // a later update doesn't set it up again.
        if (!grows || GetUnitStatus(id) is null)
            SetStatus(id, grows, bActiveName: true, bActiveHelth: false, bAlwaysHelth: false, bOptionApply: true);
        // Looked up again because the bar may just have been created or released. On a new bar,
        // this replaces the icon chosen during setup with the crop's icon for this stage.
        GetUnitStatus(id)?.UpdateStateCrop(eProgress, dtComplete);
    }

    /// <summary>Returns the clickable area of a status bar at this screen position; null for none.</summary>
    public static UnitStatusItemTouch? TouchAt(Vector2 pos) =>
        UIManager.Instance?.Get<UnitStatusUI>(eUI_TYPE.UnitStatus) is { View: { } camera } ui
            ? ui.m_unitHudItemSet.listUseItem.Select(item => item.TouchAt(camera, pos)).FirstOrDefault(touch => touch is not null)
            : null;

    /// <summary>
    /// Handlers for messages that concern a single unit. Most go through GetUnitStatus, so a
    /// message for a unit without a bar is dropped.
    /// </summary>
    void ListenToOne() => m_messages
        .On<Message.GameEnableUnitStatusBar>(bar =>
            SetStatus(bar.nUnitInstanceID, bar.bActive, bar.bActiveName, bar.bActiveHelth, bar.bAlwaysHelth, bar.bOptionApply))
        .On<Message.GameUpdateUnitStatusBar>(bar =>
            SetUpdateStatus(bar.nUnitInstanceID, bar.fHealth, bar.fHealthPer, bar.bDead, bar.fShield, bar.fShieldPer, bar.bRevival))
        .On<Message.GameUpdateUnitStatusMobState>(message => SetMobState(message.nUnitInstanceId, message.eMobState))
        .On<Message.GameUpdateUnitStatusVehicle>(message => SetHeight(message.nUnitInstanceId))
        .On<Message.GameUpdateUnitStatusGuild>(message => SetGuild(message.nUnitInstanceId))
        .On<Message.SystemOptionTold>(message =>
        {
            // Goes through all units rather than all bars; SetGuild ignores those without one.
            if (message.bGuildNames) UnitManager.Instance?.Units.ToList().ForEach(unit => SetGuild(unit.p_UnitData.InstantID));
        })
        .On<Message.GameUpdateUnitStatusTitle>(message => SetTitle(message.nUnitInstanceId))
        .On<Message.GameUpdateUnitStatusWanted>(message => SetWanted(message.nUnitInstanceId))
        .On<Message.GameUpdateNpcGimmickActive>(message => GetUnitStatus(message.InstanceID)?.ActiveGatherIcon(message.IsActive))
        .On<Message.GameBuffNotify>(message => GetUnitStatus(message.unitInstID)?.NotifyBuffInfo(message.buffName, message.buffType))
        .On<Message.GameUpdateUnitCrop>(message => UpdateStateCrop(message.nUnitInstantId, message.eProgress, message.dtComplete))
        .On<Message.PrologueNPCIcon>(message =>
            GetUnitStatus(message.unitInstID)?.ChangeStatus(message.bShow ? eSTATUS_TYPE.QuestDialog : eSTATUS_TYPE.None))
        .On<Message.GameUpdateUnitStatusInMinigame>(OnUpdateInMinigame);

    /// <summary>
    /// Handlers that refresh every bar in use, for changes that can affect many units at once.
    /// </summary>
    void ListenToAll() => m_messages
        .On<Message.GameUpdateQuestUnitStatusBar>(_ => SetQuestCondition())
        .On<Message.GameUpdateUnitStatusCombatPower>(_ => All(static item => item.CheckCombatPower()))
        .On<Message.GameUpdateUnitNameColor>(_ => All(static item =>
        {
            item.CheckCombatPower();
            // Updates the stored default color even while a crop countdown runs, but leaves the
            // label's color alone until the countdown ends.
            item.UpdateUnitNameColor();
            item.SetHPColor();
        }))
        .On<Message.GameUpdateUnitGuildColor>(_ => All(static item => item.UpdateUnitGuildColor()))
        .On<Message.GameUpdateStatusGuild>(_ => All(static item => item.UpdateGuild()))
        .On<Message.GameUpdateStatusUnitName>(_ => All(static item => item.UpdateName()));

    /// <summary>
    /// Recalculates the unit's icon. The icon isn't cleared, because this message also arrives whenever a buff ends, and a quest or shop icon must stay.
    /// </summary>
    void OnUpdateInMinigame(Message.GameUpdateUnitStatusInMinigame message)
    {
        if (GetUnitStatus(message.nUnitInstanceID) is not { } item) return;
        // Also ends the WonderfulFaint icon, since the type is worked out afresh; a dead unit
        // stays Dead.
        item.UpdateQuestStatus();
        // Only ever turns hiding on: a message with bHide false leaves a hidden bar hidden.
        item.IsHidden |= message.bHide;
    }

    void All(Action<UnitStatusBarItem> action)
    {
        // Walks the live collection, so an action must not add or release bars.
        foreach (UnitStatusBarItem item in m_unitHudItemSet.listUseItem) action(item);
    }
}
