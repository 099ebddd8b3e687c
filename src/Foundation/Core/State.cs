namespace Ardo.Core;

/// <summary>A state of a <see cref="StateMachine{T}"/>.</summary>
public abstract class State<T>(T pOwner)
{
    protected T Owner { get; } = pOwner;

    public virtual void Enter()
    {
    }

    public virtual void Execute(float fElapsed)
    {
    }

    public virtual void Exit()
    {
    }
}
