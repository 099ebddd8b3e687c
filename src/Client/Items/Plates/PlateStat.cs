namespace Ardo.Items;

/// <summary>A stat of a plate or of a slot option.</summary>
/// <param name="Line">The stat and its value.</param>
/// <param name="InEffect">Whether the stat counts for this player with the worn plate.</param>
public readonly record struct PlateStat(StatLine Line, bool InEffect);
