namespace Ardo.Realm.Social;

/// <summary>A room in which players gather before a dungeon.</summary>
/// <param name="Id">The room's ID.</param>
/// <param name="Zone">ID of the zone that the players will enter.</param>
/// <param name="Difficulty">The chosen difficulty of the dungeon.</param>
/// <param name="People">Number of players in the room.</param>
/// <param name="WhyNot">
/// Returns why a character can't be invited: it is in the room already, the room is full, or the character's level is too low. Null if the character can be
/// invited.
/// </param>
/// <param name="Ask">Remembers that a character was invited, and lets it come if it is a bot. With null, everybody counts as invited.</param>
/// <param name="TakeIn">Lets an invited player in. Returns null on success, otherwise why the player can't enter.</param>
public sealed record PartyRoom(long Id, int Zone, sbyte Difficulty, int People, Func<Character, ResultCode_e?> WhyNot, Action<Character?> Ask,
    Func<Player, ResultCode_e?> TakeIn);
