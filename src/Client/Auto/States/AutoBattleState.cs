using Ardo.World;

namespace Ardo.Auto;

/// <summary>Fights the current target until it is dead or can't be reached.</summary>
public sealed class AutoBattleState(AutoStateManager pOwner) : AutoState(pOwner)
{
    public override void Enter() => Owner.Doing.ChangeAction(new AutoActionBattle());

    protected override void OnUpdate(PCController pc)
    {
        if (Owner.Doing.GetCurrentState<AutoActionBattle>() is not null) return;
        Data.CompleteObjective();
        Owner.ChangeState(eAutoState.Move);
    }
}
