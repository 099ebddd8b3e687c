using Ardo.Net;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>State machine of auto-play: moves, fights, interacts or waits, depending on the top entry of the objective stack.</summary>
public sealed class AutoStateManager : AutoBaseController
{
    /// <summary>Maximum number of state changes in one frame; several are allowed so that the character doesn't idle between states.</summary>
    const int MOST_CHANGES = 4;

    readonly StateMachine<AutoStateManager> m_machine = new();
    readonly Dictionary<eAutoState, AutoState> m_dicState;

    bool m_bTravels;

    public AutoStateManager() => m_dicState = new()
    {
        [eAutoState.Move] = new AutoMoveState(this),
        [eAutoState.Battle] = new AutoBattleState(this),
        [eAutoState.Action] = new AutoActionState(this),
        [eAutoState.Wait] = new AutoWaitState(this),
    };

    public override Vector3 GetGoalPosition => m_data?.m_vGoalPosition ?? default;

    /// <summary>The goal and objective stack of the present auto-play task.</summary>
    public AutoPlayControlData? m_data { get; private set; }

    public eAutoState m_curState => m_dicState.FirstOrDefault(pair => m_machine.IsInState(pair.Value)).Key;

    internal AutoUnitAction Doing => Actions;

    protected override float UpdateTime => 0.01f;

    bool IsHere => m_data!.m_zoneMetaID is var zone && (zone == 0 || zone == World.ZoneMetaID);

    /// <summary>Selects a unit of the present task as the target, or else any enemy.</summary>
    public override void FindTarget(PCController pc)
    {
        if (!Targets.Find(pc, m_data?.m_listTarget)) Targets.Find(pc);
    }

    public void ChangeState(eAutoState state) => m_machine.ChangeState(m_dicState[state]);

    /// <summary>Ends the state machine: nothing is left to do, or the objective can't be reached.</summary>
    public void Stop() => m_machine.Remove();

    /// <summary>Starts moving to a place, unless the character is already there or on its way there. Returns false when the place can't be reached.</summary>
    internal bool Go(PCController pc, Vector3 place, float radius, bool bOnFoot) => SetMoveState(pc, place, radius, !bOnFoot);

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        m_data = new(pAutoData);
        m_bTravels = pAutoData is ApproachContollerData { warpId: not 0 };
        if (pAutoData is ApproachContollerData { warpId: not 0 } approach) NetworkManager.Instance?.cq_move_warppoint(approach.warpId, approach.zoneMetaId);
        if (!IsHere) return m_bTravels || ProcessWarp(m_data.m_zoneMetaID);
        pc.p_TargetProcessor.ClearTarget();
        if (!m_data.SetMainObjective(pc)) return false;
        m_machine.SetCurrentState(m_dicState[eAutoState.Move]);
        // Advance returns false when the character is at its destination already; for a walk that is a success.
        return Advance() || pAutoData is IWalkData;
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (!IsHere) return m_bTravels || ProcessWarp(m_data!.m_zoneMetaID);
        return m_data!.UpdateQuest(pc) && Advance();
    }

    protected override void OnEnd()
    {
        m_machine.Remove();
        m_data = null;
    }

    /// <summary>
    /// Updates the current state, and again after each change of state, until the state stays the same. Returns false when nothing is left to do.
    /// </summary>
    bool Advance()
    {
        for (int i = 0; i < MOST_CHANGES; i++)
        {
            State<AutoStateManager>? before = m_machine.CurrentState;
            m_machine.Update(Clock.Delta);
            if (m_machine.CurrentState == before) break;
        }
        return m_machine.CurrentState is not null;
    }
}
