namespace Ardo.Realm.Net;

/// <summary>Somebody who is connected, and how far he has come.</summary>
public sealed class Player
{
    readonly Connection? m_connection;
    readonly Outbox? m_outbox;
    readonly RollbackValue<Session?> m_session = new(null);

    internal Player(Connection connection, Outbox outbox) => (m_connection, m_outbox) = (connection, outbox);

    Player(Session session) => Session = session;

    /// <summary>The way to the player's game. What is said in a step goes through the player, so that it leaves when the step is saved.</summary>
    public Connection Connection => m_connection ?? throw new InvalidOperationException("Nobody's game shows this character.");

    /// <summary>The realm plays this character itself: it does all that others do, and what it is told goes nowhere.</summary>
    public bool IsBot => m_connection is null;

    /// <summary>Somebody whom no game shows, for a character that the realm plays itself.</summary>
    public static Player CreateBot(Account household, Character character) => new(new Session(household, 0, "") { Character = character });

    /// <summary>Set by the login.</summary>
    public Session? Session { get => m_session.Value; set => m_session.Value = value; }

    public Account? Account => Session?.Account;

    /// <summary>How often the client has been told the time without a word back.</summary>
    public int UnansweredClocks { get; set; }

    /// <summary>True while a login is being checked, so that a second one waits for its answer.</summary>
    public bool IsLoggingIn { get; set; }

    /// <summary>How often he has lately turned to others.</summary>
    internal RateLimit Contacts { get; } = new();

    /// <summary>What of his doings others have lately heard of.</summary>
    internal BroadcastLimit Heard { get; } = new(aSecond: 30, atOnce: 30);

    /// <summary>The same for steps, blows and whatever else a game sends all the time.</summary>
    internal BroadcastLimit HeardOften { get; } = new(aSecond: 60, atOnce: 300);

    /// <summary>Whether what this step says goes to others, too.</summary>
    internal bool IsHeardByOthers => m_connection is not null && m_outbox!.IsHeardBeside(m_connection);

    /// <summary>The character in its zone; null in the lobby and while changing zones.</summary>
    public Avatar? Avatar { get; set; }

    public void Send(Record message) => Send(message.GetRecordType().Message!.Value, message);

    /// <summary>For a record that travels under another's number.</summary>
    internal void Send(Id_e id, Record message) => m_outbox?.Send(Connection, id, message, ResultCode_e.SUCCESS);

    /// <summary>Refuses with the answer that the player's game waits for; some games look into it all the same.</summary>
    public void Refuse<T>(ResultCode_e reason, T? answer = null) where T : Record, new() => m_outbox?.Send(Connection, MessageOf<T>.Id, answer, reason);

    /// <summary>Refuses when something speaks against it; false when nothing does.</summary>
    public bool Refuse<T>(ResultCode_e? problem) where T : Record, new()
    {
        if (problem is { } reason)
            Refuse<T>(reason);
        return problem is not null;
    }

    /// <summary>For code that knows no record: a request that no feature takes, or one that failed.</summary>
    internal void Refuse(Id_e answer, ResultCode_e reason) => m_outbox?.Send(Connection, answer, null, reason);

    /// <summary>Ends the connection after all that was said.</summary>
    public void Close() => m_outbox?.Close(Connection);
}
