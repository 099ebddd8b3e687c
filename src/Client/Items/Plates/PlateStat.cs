namespace Ardo.Items;

/// <summary>A value of a plate or a carving.</summary>
/// <param name="Line">The value.</param>
/// <param name="InEffect">It counts for this player, with the plate that is worn.</param>
public readonly record struct PlateStat(StatLine Line, bool InEffect);
