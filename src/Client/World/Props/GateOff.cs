namespace Ardo.World;

/// <summary>A gate that falls shut.</summary>
public sealed class GateOff : ProbSound;
