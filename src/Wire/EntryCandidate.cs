namespace Ardo.Wire;

/// <summary>What a <see cref="EntryRequirements"/> looks at in somebody: the realm reads it from his character, the game from what it was told.</summary>
/// <param name="Level">How far he has come.</param>
/// <param name="Energy">What he has left for today.</param>
/// <param name="HasDone">Whether he has done a quest.</param>
/// <param name="CountOf">How many of an item he has.</param>
/// <param name="HasPet">One goes along with him.</param>
/// <param name="HasMount">He has something to ride.</param>
public sealed record EntryCandidate(int Level, int Energy, Func<int, bool> HasDone, Func<int, long> CountOf, bool HasPet, bool HasMount);
