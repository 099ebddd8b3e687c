namespace Ardo.World;

/// <summary>Base of all states of a pet's AI.</summary>
public abstract class AIPetState(PetAgent pet) : State<PetAgent>(pet)
{
    protected PetAgent Pet => Owner;
}
