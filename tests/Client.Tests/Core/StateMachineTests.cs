/*
 * Drives a StateMachine through two Told states that write each call into the shared list m_told,
 * then compares that list with the expected order.
 */
namespace Ardo.Core;

public class StateMachineTests
{
    readonly List<string> m_told = [];

    [Fact]
    public void EachStateBeginsAndEndsOnce()
    {
        StateMachine<List<string>> machine = new();
        Told rest = new(m_told, "rest"), run = new(m_told, "run");
        // No state has been set yet, so this change and the update after it write nothing.
        machine.ChangeState(run);
        machine.Update(1);
        machine.SetCurrentState(rest);
        machine.ChangeState(rest);
        machine.ChangeState(run);
        machine.Update(2);
        machine.SetCurrentState(run);
        // Remove writes no "run ends", and the change and the update after it have no effect
        // either.
        machine.Remove();
        machine.ChangeState(rest);
        machine.Update(3);
        Assert.Equal(["rest begins", "rest ends", "run begins", "run 2", "run ends", "run begins"], m_told);
    }

    sealed class Told(List<string> pOwner, string name) : State<List<string>>(pOwner)
    {
        public override void Enter() => Owner.Add($"{name} begins");

        public override void Execute(float fElapsed) => Owner.Add($"{name} {fElapsed}");

        public override void Exit() => Owner.Add($"{name} ends");
    }
}
