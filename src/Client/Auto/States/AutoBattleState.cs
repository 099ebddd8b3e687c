using Ardo.World;

namespace Ardo.Auto;

/// <summary>Fights the one that is aimed at until he has fallen, or can't be reached.</summary>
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
