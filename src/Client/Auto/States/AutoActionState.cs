/*
 * Enter starts the action for the objective's unit; OnUpdate waits until it ends, completes the
 * objective, then stops or returns to Move.
 */
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to a unit, and talks to it or uses it.</summary>
public sealed class AutoActionState(AutoStateManager pOwner) : AutoState(pOwner)
{
    AutoBaseAction? m_approach;
    bool m_bBegun;

    public override void Enter()
    {
        m_bBegun = !Data.IsForMaribel || UIManager.CanOpen(eUI_TYPE.QuestEvent);
        m_approach = m_bBegun && m_objective?.m_targetUnitObj.Live() is { } unit ? Data.GetAction(unit) : null;
        Owner.Doing.ChangeAction(m_approach);
    }

    protected override void OnUpdate(PCController pc)
    {
        // Retries on each update until the QuestEvent window can open.
        if (!m_bBegun) Enter();
        if (!m_bBegun) return;
        if (Owner.Doing.IsAction(eACTION.InterAction)) return;
        Data.CompleteObjective();
        // A null action, from a lost unit or too many NPC talks, also stops here.
        if (Data.EndApproach(m_approach is AutoActionInterAction { IsUsed: true }) || m_approach is null) Owner.Stop();
        else Owner.ChangeState(eAutoState.Move);
    }
}
