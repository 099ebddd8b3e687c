namespace Ardo.Core;

/// <summary>A simple state machine. Calls Enter and Exit of its states.</summary>
public sealed class StateMachine<T>
{
    public State<T>? CurrentState { get; private set; }

    public void Update(float fElapsed) => CurrentState?.Execute(fElapsed);

    /// <summary>Changes to another state. Does nothing if the machine hasn't been started or is already in this state.</summary>
    public void ChangeState(State<T> pNewState)
    {
        if (CurrentState is not null && !IsInState(pNewState)) SetCurrentState(pNewState);
    }

    /// <summary>Sets the state, even if it is the current one. Starts the machine if necessary.</summary>
    public void SetCurrentState(State<T> pState)
    {
        CurrentState?.Exit();
        CurrentState = pState;
        pState.Enter();
    }

    public bool IsInState(State<T> pState) => ReferenceEquals(CurrentState, pState);

    /// <summary>Clears the state without calling its Exit.</summary>
    public void Remove() => CurrentState = null;
}
