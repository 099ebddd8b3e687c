/*
 * Keeps the bars of units in m_unitHudItemSet and drives them by messages. Initialize builds the
 * set and subscribes the handlers; GameEnableUnitStatusBar sets up or releases a bar, and the
 * other messages change bars that are in use. LateStep updates the bars with the current view, and
 * TouchAt matches a tap to a bar. Destroy ends the subscriptions and empties the set.
 */
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>The names and health bars over the units of the world; units and features reach them by messages alone.</summary>
public sealed class UnitStatusUI : UIBase3D
{
    const int RESERVE = 20;

    /// <summary>What each bar is copied from.</summary>
    public UnitStatusBarItem m_objItem = null!;

    readonly HudMessages m_messages = new();

    UnitHudItemSet<UnitStatusBarItem> m_unitHudItemSet = null!;
    /// <summary>
    /// Kept so that bars set up after SetSatusBarOn start with the same switch.
    /// </summary>
    bool m_StateOn = true;

    /// <summary>What a unit is there for, or what has become of it.</summary>
    public enum eSTATUS_TYPE
    {
        None = 0,
        Dialog = 1,
        QuestDialog = 2,
        QuestCondition = 3,
        QuestGesture = 4,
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
        WonderfulFaint = 16,
        StoreHighMission = 17,
        DonationNPC = 18,
        StoreFieldPVP = 19,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitStatus;

    public override void Initialize()
    {
        // The set has to exist before the handlers below are subscribed, as they look bars up in
        // it.
        m_unitHudItemSet = new(m_objItem, Node, RESERVE);
        // Handlers for a single unit tolerate a missing bar, so a message about a unit without one
        // has no effect.
        m_messages
            .On<Message.GameEnableUnitStatusBar>(SetStatus)
            .On<Message.GameUpdateUnitStatusBar>(SetUpdateStatus)
            .On<Message.GameUpdateUnitStatusMobState>(message => GetUnitStatus(message.nUnitInstanceId)?.SetMobState(message.eMobState))
            .On<Message.GameUpdateUnitStatusVehicle>(message => GetUnitStatus(message.nUnitInstanceId)?.SetHeight())
            .On<Message.GameUpdateUnitStatusGuild>(message => GetUnitStatus(message.nUnitInstanceId)?.UpdateGuild())
            .On<Message.GameUpdateUnitStatusTitle>(message => GetUnitStatus(message.nUnitInstanceId)?.UpdateTitle())
            .On<Message.GameUpdateUnitStatusWanted>(message => GetUnitStatus(message.nUnitInstanceId)?.UpdateWanted())
            .On<Message.GameUpdateQuestUnitStatusBar>(_ => SetQuestCondition())
            .On<Message.GameBuffNotify>(message => GetUnitStatus(message.unitInstID)?.NotifyBuffInfo(message.buffName, message.buffType))
            .On<Message.GameUpdateUnitStatusInMinigame>(message => GetUnitStatus(message.nUnitInstanceID)?.ChangeStatus(eSTATUS_TYPE.None))
            .On<Message.GameUpdateUnitStatusCombatPower>(_ => All(static item => item.CheckCombatPower()))
            .On<Message.GameUpdateUnitNameColor>(_ => All(static item =>
            {
                item.CheckCombatPower();
                item.UpdateUnitNameColor();
            }))
            .On<Message.GameUpdateUnitGuildColor>(_ => All(static item => item.UpdateUnitGuildColor()))
            .On<Message.GameUpdateStatusGuild>(_ => All(static item => item.UpdateGuild()))
            .On<Message.GameUpdateStatusUnitName>(_ => All(static item => item.UpdateName()));
    }

    public override void Destroy()
    {
        // Handlers go first, so that no message can ask for a bar while the set is being emptied.
        m_messages.Release();
        m_unitHudItemSet.RemoveAllItem();
    }

    public UnitStatusBarItem? GetUnitStatus(int nUnitInstantId) => m_unitHudItemSet.GetUseItem(nUnitInstantId);

    /// <summary>Whether players have bars, as on pictures they may not.</summary>
    public void SetSatusBarOn(bool bOn)
    {
        m_StateOn = bOn;
        All(item => item.OnStatusBar(bOn));
    }

    /// <summary>Quests have changed: everybody may have something else to say.</summary>
    public void SetQuestCondition() => All(static item => item.UpdateQuestStatus());

    /// <summary>The place over a unit that takes a tap at this point of the screen.</summary>
    public static UnitStatusItemTouch? TouchAt(Vector2 pos)
    {
        if (UIManager.Instance?.Get<UnitStatusUI>(eUI_TYPE.UnitStatus) is not { } ui || ui.View is not { } camera) return null;
        // The select is lazy, so the search ends at the first bar in list order that yields a
        // touch, even if another lies under the point too.
        return ui.m_unitHudItemSet.listUseItem.Select(item => item.TouchAt(camera, pos)).FirstOrDefault(touch => touch is not null);
    }

    /// <summary>After the units and the camera have moved.</summary>
    protected override void LateStep()
    {
        if (View is { } camera) m_unitHudItemSet.UpdateItem(camera);
    }

    void SetStatus(Message.GameEnableUnitStatusBar message)
    {
        int id = message.nUnitInstanceID;
        // Id 0 never gets a bar; the bar's own OnUpdate also treats 0 as having no unit.
        if (id == 0) return;
        if (message.bActive) m_unitHudItemSet.GetItem(id).Set(id, message.bActiveName, message.bActiveHelth, message.bAlwaysHelth, m_StateOn);
        else m_unitHudItemSet.Release(GetUnitStatus(id));
    }

    void SetUpdateStatus(Message.GameUpdateUnitStatusBar message)
    {
        if (GetUnitStatus(message.nUnitInstanceID) is not { } item) return;
        // Death only changes the status and leaves the bar's stored health and shield as they
        // were. A revival passes even with health 0, so it still takes the bar through the steps
        // below.
        if (!message.bRevival && (message.fHealth <= 0 || message.bDead))
        {
            item.ChangeStatus(eSTATUS_TYPE.Dead);
            return;
        }
        // The status is renewed before the health, because SetHelth decides on visibility partly
        // from the status.
        if (item.StatusType == eSTATUS_TYPE.Dead) item.UpdateQuestStatus();
        item.SetHelth(message.fHealth, message.fHealthPer);
        item.SetShield(message.fShield, message.fShieldPer);
    }

    /// <summary>
    /// An action must not add or release bars, since the set's own list is being walked.
    /// </summary>
    void All(Action<UnitStatusBarItem> action)
    {
        foreach (UnitStatusBarItem item in m_unitHudItemSet.listUseItem) action(item);
    }
}
