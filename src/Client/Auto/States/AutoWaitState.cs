using Ardo.World;

namespace Ardo.Auto;

/// <summary>Stays at the objective's position until a target comes near, or the objective changes.</summary>
public sealed class AutoWaitState(AutoStateManager pOwner) : AutoState(pOwner)
{
    protected override void OnUpdate(PCController pc)
    {
        if (ProcessCounterAttack(pc) || FindTarget(pc)) return;
        if (m_objective is not { m_eObjective: eAutoObjective.Wait } post || !post.IsNear(pc.p_Transform.Position)) Owner.ChangeState(eAutoState.Move);
        else if (Data.IsHandwork) AutoPlayManager.Instance.LeaveToPlayer();
    }
}
