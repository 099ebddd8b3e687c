namespace Ardo.Core;

/// <summary>One thing that somebody can be about.</summary>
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
