namespace Ardo.Realm.Net;

/// <summary>A player's login. It is kept for some minutes after the connection is lost, so that the player can reconnect.</summary>
public sealed class Session(Account account, long reconnectId, string key)
{
    readonly RollbackValue<Character?> m_character = new(null);

    public Account Account { get; } = account;

    /// <summary>Secret number that a client has to send to reconnect.</summary>
    public long ReconnectId { get; } = reconnectId;

    public string Key { get; } = key;

    /// <summary>The character that is being played; null in the lobby.</summary>
    public Character? Character { get => m_character.Value; set => m_character.Value = value; }

    /// <summary>Channel of the zone to which the player is changing; 0 for none.</summary>
    public int Channel { get; set; }

    /// <summary>When the connection was lost; null while it is open.</summary>
    public DateTime? LostAt { get; set; }
}
