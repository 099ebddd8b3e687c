namespace Ardo.Companions;

/// <summary>One thing that a pet can be about.</summary>
public abstract class AIPetState(PetAgent pet)
{
    protected PetAgent Pet { get; } = pet;

    public virtual void Enter()
    {
    }

    public virtual void Execute(float fElapsed)
    {
    }
}
