namespace Ardo.World;

/// <summary>One thing that a pet can be about.</summary>
public abstract class AIPetState(PetAgent pet) : State<PetAgent>(pet)
{
    protected PetAgent Pet => Owner;
}
