/*
 * Hangs marks over units in answer to two messages: GameStateMark brings its own duration, while
 * GameStateRole gets a fixed one. SetState takes the unit's item from a set that reuses items, and
 * the item then fills itself in. LateStep moves and ages the items. Initialize has to run first,
 * because it creates the set that the other methods use.
 */
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Short-lived marks over units: stunned, unbeatable, won, lost, and the part that somebody plays in a fight.</summary>
public sealed class UnitStateUI : UIBase3D
{
    const int RESERVE = 5;
    const float ROLE_ICON_DURATION = 3;

    public UnitStateItem m_objItem = null!;

    readonly HudMessages m_messages = new();

    UnitHudItemSet<UnitStateItem> m_unitHudItemSet = null!;

    public enum eTYPE
    {
        STURN = 0,
        UNBEATABLE = 1,
        FIELD_PVP_WIN = 2,
        FIELD_PVP_LOSE = 3,
        FIELD_PVP_DRAW = 4,
        SERCH_QUEST = 5,
        ROLE_ATTACK = 6,
        ROLE_DEFENSE = 7,
        ROLE_HEAL_ACT = 8,
        ROLE_HEAL_RECEIVE = 9,
        ALLIANCE_QUEST = 10,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitState;

    public override void Initialize()
    {
        // The set deactivates m_objItem and uses it as the template for its copies; it makes more
        // when the reserve is used up.
        m_unitHudItemSet = new(m_objItem, Node, RESERVE);
        m_messages
            .On<Message.GameStateMark>(message => SetState(message.eStateType, message.nUnitNetworkID, message.fDuration))
            .On<Message.GameStateRole>(message => SetState(message.eType, message.nUnitInstantId, ROLE_ICON_DURATION));
    }

    public override void Destroy()
    {
        m_messages.Release();
        m_unitHudItemSet.RemoveAllItem();
    }

    /// <summary>A unit has one mark; a new one takes its place.</summary>
    public void SetState(eTYPE eStateType, int nUnitInstantId, float fDuration) =>
        m_unitHudItemSet.GetItem(nUnitInstantId).Set(eStateType, nUnitInstantId, fDuration);

    protected override void LateStep()
    {
        // Durations count down inside UpdateItem, so without a camera the marks don't expire
        // either.
        if (View is { } camera) m_unitHudItemSet.UpdateItem(camera);
    }
}
