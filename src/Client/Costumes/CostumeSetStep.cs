using Ardo.Items;

namespace Ardo.Costumes;

/// <summary>What a set gives from so many pieces on.</summary>
/// <param name="SetLevel">So many pieces.</param>
/// <param name="Line">What they give.</param>
/// <param name="IsActiveStat">They are worn.</param>
/// <param name="IsNext">The piece that the player looks at is the missing one.</param>
public readonly record struct CostumeSetStep(int SetLevel, StatLine Line, bool IsActiveStat, bool IsNext = false);
