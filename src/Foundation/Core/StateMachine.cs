namespace Ardo.Core;

/// <summary>Keeps the one thing that its owner is about, and tells each when it begins and ends.</summary>
public sealed class StateMachine<T>
{
    public State<T>? CurrentState { get; private set; }

    public void Update(float fElapsed) => CurrentState?.Execute(fElapsed);

    /// <summary>Goes over to another state; what has not begun, or goes on anyway, stays as it is.</summary>
    public void ChangeState(State<T> pNewState)
    {
        if (CurrentState is not null && !IsInState(pNewState)) SetCurrentState(pNewState);
    }

    /// <summary>Begins with this state, once more if need be.</summary>
    public void SetCurrentState(State<T> pState)
    {
        CurrentState?.Exit();
        CurrentState = pState;
        pState.Enter();
    }

    public bool IsInState(State<T> pState) => ReferenceEquals(CurrentState, pState);

    /// <summary>Its owner is about nothing any more.</summary>
    public void Remove() => CurrentState = null;
}
