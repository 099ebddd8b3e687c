namespace Ardo.World;

/// <summary>A gate that somebody opens.</summary>
public sealed class GateOn : ProbSound;
