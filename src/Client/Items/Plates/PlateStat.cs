using ardo_define;

namespace Ardo.Items;

/// <summary>A stat of a plate or of a slot option.</summary>
/// <param name="Line">The stat and its value.</param>
/// <param name="InEffect">Whether the stat counts for this player with the worn plate.</param>
/// <param name="Carving">The grade of the slot option; 0 for a stat of a plate.</param>
/// <param name="OfClass">Whether the stat is only for one class.</param>
public readonly record struct PlateStat(StatLine Line, bool InEffect, ItemGrade_e Carving = 0, bool OfClass = false);
