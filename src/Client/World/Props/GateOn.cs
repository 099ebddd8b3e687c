namespace Ardo.World;

/// <summary>Plays the sound of an opening gate.</summary>
public sealed class GateOn : ProbSound;
