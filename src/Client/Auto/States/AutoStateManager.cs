using Ardo.Net;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Leads a run by four states: the topmost thing on the pile tells which one comes next.</summary>
public sealed class AutoStateManager : AutoBaseController
{
    /// <summary>So many changes follow each other at once, so that nobody stands about between them.</summary>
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

    /// <summary>What the present run is about.</summary>
    public AutoPlayControlData? m_data { get; private set; }

    public eAutoState m_curState => m_dicState.FirstOrDefault(pair => m_machine.IsInState(pair.Value)).Key;

    /// <summary>What the character does in the present state.</summary>
    internal AutoUnitAction Doing => Actions;

    bool IsHere => m_data!.m_zoneMetaID is var zone && (zone == 0 || zone == World.ZoneMetaID);

    /// <summary>Aims at those whom the run is about before all others.</summary>
    public override void FindTarget(PCController pc)
    {
        if (!Targets.Find(pc, m_data?.m_listTarget)) Targets.Find(pc);
    }

    public void ChangeState(eAutoState state) => m_machine.ChangeState(m_dicState[state]);

    /// <summary>Nothing is left to do, or nothing can be done.</summary>
    public void Stop() => m_machine.Remove();

    /// <summary>Sets out for a place, unless the character is there or on its way; false when it can't get there.</summary>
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
        // Whoever stands at the place already has arrived.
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

    /// <summary>False when nothing is left to do.</summary>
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
