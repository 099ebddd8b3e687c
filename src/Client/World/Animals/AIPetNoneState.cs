namespace Ardo.World;

/// <summary>It stands where it is until somebody has something else in mind.</summary>
public sealed class AIPetNoneState(PetAgent pet) : AIPetState(pet);
