using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Shows short-lived status icons above units: stunned, unbeatable, won, lost, and combat roles.</summary>
public sealed class UnitStateUI : UnitHudLayer<UnitStateItem>
{
    const int ATTACK = 21304, DEFENCE = 21305, HEALING = 21306;
    const float ROLE_ICON_DURATION = 3;

    readonly MessageSubscriptions m_messages = new();

    UnitStateItem m_pcStateItem = null!;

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
        base.Initialize();
        m_pcStateItem = m_unitHudItemSet.MakeItem()!;
        m_messages
            .On<Message.GameStateMark>(message => SetState(message.eStateType, message.nUnitNetworkID, message.fDuration))
            .On<Message.GameStateRole>(message => SetStateRole(message.nUnitInstantId, message.eType));
    }

    public override void Destroy()
    {
        m_messages.Release();
        base.Destroy();
    }

    /// <summary>Shows an icon above a unit, in place of the unit's previous icon.</summary>
    public void SetState(eTYPE eStateType, int nUnitInstantId, float fDuration)
    {
        m_unitHudItemSet.GetItem(nUnitInstantId)?.Set(eStateType, nUnitInstantId, fDuration);
        SortAtOnce();
    }

    /// <summary>Shows a unit's combat role. The player's own role has a separate item, so that it doesn't replace his status icon.</summary>
    public void SetStateRole(int nUnitInstantId, eTYPE eType)
    {
        if (UnitManager.Instance?.IsPc(nUnitInstantId) == true) m_pcStateItem.Set(eType, nUnitInstantId, ROLE_ICON_DURATION);
        else SetState(eType, nUnitInstantId, ROLE_ICON_DURATION);
    }

    /// <summary>Returns the name of a combat role.</summary>
    public static string GetRoleText(eTYPE eType, float fValue) => eType switch
    {
        eTYPE.ROLE_ATTACK => LocalizeText.Translation(ATTACK),
        eTYPE.ROLE_DEFENSE => LocalizeText.Translation(DEFENCE),
        eTYPE.ROLE_HEAL_ACT or eTYPE.ROLE_HEAL_RECEIVE => LocalizeText.Translation(HEALING),
        _ => $"{eType} : {MathF.Round(fValue)}",
    };

    protected override void LateStep()
    {
        base.LateStep();
        if (m_pcStateItem.UnitInstantId != 0 && View is { } camera) m_pcStateItem.OnUpdate(camera.Node);
    }
}
