using Ardo.Items;

namespace Ardo.Costumes;

/// <summary>A stat that a costume set gives from a certain number of pieces.</summary>
/// <param name="SetLevel">The required number of pieces.</param>
/// <param name="Line">The stat.</param>
/// <param name="IsActiveStat">Whether enough pieces are equipped.</param>
/// <param name="IsNext">Whether the costume that is shown would complete this level.</param>
public readonly record struct CostumeSetStep(int SetLevel, StatLine Line, bool IsActiveStat, bool IsNext = false);
