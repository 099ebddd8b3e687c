namespace Ardo.World;

/// <summary>Plays the sound of a closing gate.</summary>
public sealed class GateOff : ProbSound;
