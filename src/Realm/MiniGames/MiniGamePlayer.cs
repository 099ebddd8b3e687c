using Ardo.Realm.Bots;

namespace Ardo.Realm.MiniGames;

/// <summary>A player or bot in a mini game. <paramref name="number"/> is the starting position, from 0.</summary>
public sealed class MiniGamePlayer(Character character, int number)
{
    public Character Character => character;
    public int Number => number;

    /// <summary>The player's latest avatar; null before the player has arrived.</summary>
    public Avatar? Avatar { get; internal set; }

    /// <summary>The bot that plays this character; null for players.</summary>
    public Bot? Bot { get; internal set; }

    public int Points { get; internal set; }

    /// <summary>The rank, from 1.</summary>
    public int Rank { get; internal set; }

    /// <summary>Whether the character is in the game's zone and the client has loaded it.</summary>
    public bool IsHere => Avatar is { IsReady: true } avatar && avatar.Player.Avatar == avatar;

    /// <summary>Whether the character has ever arrived. From then on the other clients know it, even while the connection is lost.</summary>
    public bool IsKnown { get; internal set; }

    /// <summary>Unit ID of the avatar; 0 before the player has arrived.</summary>
    public int UnitId => Avatar?.Id ?? 0;
}
