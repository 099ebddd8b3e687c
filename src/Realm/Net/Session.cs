namespace Ardo.Realm.Net;

/// <summary>A login; it outlives a broken connection for some minutes, so that the player can go on.</summary>
public sealed class Session(Account account, long reconnectId, string key)
{
    readonly RollbackValue<Character?> m_character = new(null);

    public Account Account { get; } = account;

    /// <summary>What a reconnecting client has to know beside its password.</summary>
    public long ReconnectId { get; } = reconnectId;

    public string Key { get; } = key;

    /// <summary>The character that plays; null in the lobby.</summary>
    public Character? Character { get => m_character.Value; set => m_character.Value = value; }

    /// <summary>The channel of the zone to which the player is just changing; 0 for none.</summary>
    public int Channel { get; set; }

    /// <summary>When the connection broke; null while it stands.</summary>
    public DateTime? LostAt { get; set; }
}
