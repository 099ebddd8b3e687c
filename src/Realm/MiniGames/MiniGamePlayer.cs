using Ardo.Realm.Bots;

namespace Ardo.Realm.MiniGames;

/// <summary>Somebody who plays in a game: a player, or one of the coast's people.</summary>
/// <param name="character">Who.</param>
/// <param name="number">His place in the row of the start, from 0.</param>
public sealed class MiniGamePlayer(Character character, int number)
{
    public Character Character => character;
    public int Number => number;

    /// <summary>His latest body; none before he has come.</summary>
    public Avatar? Avatar { get; internal set; }

    /// <summary>None for players.</summary>
    public Bot? Mate { get; internal set; }

    public int Points { get; internal set; }

    /// <summary>1 for the first.</summary>
    public int Rank { get; internal set; }

    /// <summary>Stands in the game's zone, and his game has loaded it.</summary>
    public bool IsHere => Avatar is { IsReady: true } avatar && avatar.Player.Avatar == avatar;

    /// <summary>He has been there once: from then on the others' games know him, also while his line is broken.</summary>
    public bool IsKnown { get; internal set; }

    /// <summary>How others know him; 0 before he has come.</summary>
    public int UnitId => Avatar?.Id ?? 0;
}
