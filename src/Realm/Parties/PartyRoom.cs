namespace Ardo.Realm.Social;

/// <summary>A room in which somebody gathers people for a dungeon.</summary>
/// <param name="Id">Its number.</param>
/// <param name="Zone">Where it leads.</param>
/// <param name="Difficulty">Which step of it.</param>
/// <param name="People">How many wait in it.</param>
/// <param name="WhyNot">Why somebody can't be asked: he waits in it himself, or it is full.</param>
/// <param name="Ask">Remembers who was asked to come; null asks everybody.</param>
/// <param name="TakeIn">Lets a guest in who was asked; null when he is in, else why he isn't.</param>
public sealed record PartyRoom(long Id, int Zone, sbyte Difficulty, int People, Func<Character, ResultCode_e?> WhyNot, Action<Character?> Ask,
    Func<Player, ResultCode_e?> TakeIn);
