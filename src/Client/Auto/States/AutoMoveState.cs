using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to the place of the current objective. Fighting, waiting, and talking to units are done by other states.</summary>
public sealed class AutoMoveState(AutoStateManager pOwner) : AutoState(pOwner)
{
    protected override void OnUpdate(PCController pc)
    {
        if (ProcessCounterAttack(pc) || FindTarget(pc)) return;
        switch (m_objective)
        {
            case null:
                Owner.Stop();
                break;
            case { m_eObjective: eAutoObjective.Interact }:
                Owner.ChangeState(eAutoState.Action);
                break;
            case { m_eObjective: eAutoObjective.Wait } post when post.IsNear(pc.p_Transform.Position):
                Owner.ChangeState(eAutoState.Wait);
                break;
            case { m_eObjective: eAutoObjective.Follow } when pc.MoveNpcController is not null:
                if (!Owner.Doing.IsAction(eACTION.FollowGuardian)) Owner.Doing.ChangeAction(new AutoActionFollowGuardian());
                break;
            case { } objective:
                ProcessMove(pc, objective);
                break;
        }
    }

    void ProcessMove(PCController pc, AutoObjective objective)
    {
        bool found = Data.GetDestination(pc, objective) is var (place, radius) && Owner.Go(pc, place, radius, objective.m_bOnFoot);
        // Without a destination the state machine stops, unless the objective is to fight everything: then it waits until monsters appear.
        if (!found && objective.m_eObjective != eAutoObjective.KillThemAll) Owner.Stop();
        if (objective.m_eSearch != eAutoSearchOption.None || !objective.IsNear(pc.p_Transform.Position)) return;
        Data.CompleteObjective();
        if (m_objective is null) Owner.Stop();
    }
}
