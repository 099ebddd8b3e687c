namespace Ardo.Realm.Net;

/// <summary>A connected client with its session, or a bot.</summary>
public sealed class Player
{
    readonly Connection? m_connection;
    readonly Outbox? m_outbox;
    readonly RollbackValue<Session?> m_session = new(null);

    internal Player(Connection connection, Outbox outbox) => (m_connection, m_outbox) = (connection, outbox);

    Player(Session session) => Session = session;

    /// <summary>Connection to the client. To send messages, use the methods of this class instead: they wait until the transaction is saved.</summary>
    public Connection Connection => m_connection ?? throw new InvalidOperationException("Nobody's game shows this character.");

    /// <summary>Whether the realm plays this character itself. Messages to a bot are discarded.</summary>
    public bool IsBot => m_connection is null;

    /// <summary>Creates a player without a client, for a character that the realm plays itself.</summary>
    public static Player CreateBot(Account household, Character character) => new(new Session(household, 0, "") { Character = character });

    /// <summary>Null before the login.</summary>
    public Session? Session { get => m_session.Value; set => m_session.Value = value; }

    public Account? Account => Session?.Account;

    /// <summary>Number of time messages in a row that the client hasn't answered.</summary>
    public int UnansweredClocks { get; set; }

    /// <summary>True while a login is being checked. Further logins on the same connection aren't accepted then.</summary>
    public bool IsLoggingIn { get; set; }

    /// <summary>Whether this connection continues a lost one. The client then still shows what it knew before, except for messages that were lost.</summary>
    public bool HasReconnected { get; set; }

    /// <summary>Limits how often the player may contact others.</summary>
    internal RateLimit Contacts { get; } = new();

    /// <summary>Limits how many of the player's requests may cause messages to others.</summary>
    internal BroadcastLimit BroadcastLimit { get; } = new(aSecond: 30, atOnce: 30);

    /// <summary>Like <see cref="BroadcastLimit"/>, for requests that the client sends all the time, such as movement and hits.</summary>
    internal BroadcastLimit FrequentBroadcastLimit { get; } = new(aSecond: 60, atOnce: 300);

    /// <summary>Whether the current transaction also sends messages to other players.</summary>
    internal bool HasBroadcast => m_connection is not null && m_outbox!.HasMessagesForOthers(m_connection);

    /// <summary>Whether the current transaction sends messages to this player.</summary>
    internal bool HasMessages => m_connection is not null && m_outbox!.HasMessagesFor(m_connection);

    /// <summary>The character in its zone; null in the lobby and while changing zones.</summary>
    public Avatar? Avatar { get; set; }

    public void Send(Record message) => Send(message.GetRecordType().Message!.Value, message);

    /// <summary>Sends a record under the ID of another message.</summary>
    internal void Send(Id_e id, Record message) => m_outbox?.Send(Connection, id, message, ResultCode_e.SUCCESS);

    /// <summary>
    /// Refuses a request with the answer that the client waits for. A few handlers of the client also read the values in <paramref name="answer"/>.
    /// </summary>
    public void Refuse<T>(ResultCode_e reason, T? answer = null) where T : Record, new() => m_outbox?.Send(Connection, MessageOf<T>.Id, answer, reason);

    /// <summary>Refuses a request if there is a problem. Returns whether there is one.</summary>
    public bool Refuse<T>(ResultCode_e? problem) where T : Record, new()
    {
        if (problem is { } reason)
            Refuse<T>(reason);
        return problem is not null;
    }

    /// <summary>Refuses a request without knowing the record type of its answer, because the request has no handler or its handler has failed.</summary>
    internal void Refuse(Id_e answer, ResultCode_e reason) => m_outbox?.Send(Connection, answer, null, reason);

    /// <summary>Closes the connection after the queued messages.</summary>
    public void Close() => m_outbox?.Close(Connection);
}
