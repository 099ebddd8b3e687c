namespace Ardo.Wire;

/// <summary>
/// The data of a character that <see cref="EntryRequirements"/> checks. The server reads it from the character, the client from the messages that it has
/// received.
/// </summary>
/// <param name="Level">The character's level.</param>
/// <param name="Energy">The energy that the character has left.</param>
/// <param name="HasDone">Whether the character has completed the quest with this ID.</param>
/// <param name="CountOf">Returns how many of an item the character has.</param>
/// <param name="HasPet">Whether the character has an active pet.</param>
/// <param name="HasMount">Whether the character has an active vehicle.</param>
public sealed record EntryCandidate(int Level, int Energy, Func<int, bool> HasDone, Func<int, long> CountOf, bool HasPet, bool HasMount);
