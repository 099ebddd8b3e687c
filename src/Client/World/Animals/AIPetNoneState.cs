namespace Ardo.World;

/// <summary>The pet stands still until it gets another state.</summary>
public sealed class AIPetNoneState(PetAgent pet) : AIPetState(pet);
