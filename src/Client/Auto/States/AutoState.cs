using Ardo.Data;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Base class of the auto-play states, with the checks that the states make first: whether there is a unit to fight or to interact with.</summary>
public abstract class AutoState(AutoStateManager pOwner) : State<AutoStateManager>(pOwner)
{
    protected AutoPlayControlData Data => Owner.m_data!;

    protected AutoObjective? m_objective => Data.GetCurrentObjective();

    static AutoTargets Targets => AutoPlayManager.Instance.Targets;

    public override void Execute(float fElapsed)
    {
        if (UnitManager.Instance?.PC is { } pc) OnUpdate(pc);
    }

    public override void Exit() => Owner.Doing.ChangeAction(null);

    protected abstract void OnUpdate(PCController pc);

    /// <summary>Switches to battle when a monster attacks the player, or endangers an NPC that walks with him. Returns whether the state has changed.</summary>
    protected bool ProcessCounterAttack(PCController pc)
    {
        bool needed = IsInNeed(pc.MoveNpcController) || IsInNeed(pc.WithNpcController);
        return (pc.p_TargetProcessor.CheckAttackMonsterID() || (needed && Targets.Find(pc))) && Begin(new(eAutoObjective.CounterAttack), eAutoState.Battle);
    }

    /// <summary>Switches to battle or interaction when a unit that the objective searches for is near. Returns whether there is such a unit.</summary>
    protected bool FindTarget(PCController pc)
    {
        if (m_objective is not { m_eSearch: not eAutoSearchOption.None } objective) return false;
        if (objective.m_eSearch == eAutoSearchOption.Both && !Data.IsHunt)
            return FindUnit(pc) is { } unit && Begin(new(eAutoObjective.Interact) { m_targetUnitObj = unit }, eAutoState.Action);
        if (DataManager.Instance.Access<Data.World>().IsTown) return false;
        bool near = objective.m_SearchRange > 0
            && WalkPath.Distance(pc.p_Transform.Position, objective.m_vTargetPosition) <= Math.Min(objective.m_SearchRange, AutoTargets.SEARCH_DISTANCE);
        return (Targets.Find(pc, Data.m_listTarget) || (near && Targets.Find(pc, null, objective.m_SearchRange)))
            && Begin(new(eAutoObjective.TargetHunt), eAutoState.Battle);
    }

    static bool IsInNeed(UnitController? friend) => friend is { p_UnitState: var state } && (state.IsHitedState(bGuard: true) || state.IsSkill());

    bool Begin(AutoObjective objective, eAutoState state)
    {
        Data.AddObjective(objective);
        Owner.ChangeState(state);
        return true;
    }

    UnitController? FindUnit(PCController pc) => UnitManager.Instance?.Units
        .Where(unit => Data.m_listTarget.Contains(unit.p_UnitData.UnitMetaData.Meta_id)
            && (unit is not GimmickController gimmick || AutoApproachController.CanUse(gimmick)))
        .MinBy(unit => Vector3.DistanceSquared(unit.p_Transform.Position, pc.p_Transform.Position));
}
