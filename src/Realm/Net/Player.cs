using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Schema;
using ardo_msg;
using result_code;

namespace Ardo.Realm.Net;

/// <summary>Somebody who is connected, and how far he has come.</summary>
public sealed class Player
{
    private readonly Outbox m_outbox;

    internal Player(Connection connection, Outbox outbox) => (Connection, m_outbox) = (connection, outbox);

    /// <summary>The way to the player's game. What is said in a step goes through the player, so that it leaves when the step is saved.</summary>
    public Connection Connection { get; }

    /// <summary>Set by the login.</summary>
    public Session? Session { get; set; }

    public Account? Account => Session?.Account;

    /// <summary>How often the client has been told the time without a word back.</summary>
    public int UnansweredClocks { get; set; }

    /// <summary>True while a login is being checked, so that a second one waits for its answer.</summary>
    public bool IsLoggingIn { get; set; }

    /// <summary>The character in its zone; null in the lobby and while changing zones.</summary>
    public Avatar? Avatar { get; set; }

    public void Send(Id_e id, Record? body = null) => m_outbox.Send(Connection, id, body, ResultCode_e.SUCCESS);

    public void Refuse(Id_e answer, ResultCode_e reason, Record? body = null) => m_outbox.Send(Connection, answer, body, reason);

    /// <summary>Refuses when something speaks against it; false when nothing does.</summary>
    public bool Refuse(Id_e answer, ResultCode_e? problem)
    {
        if (problem is { } reason)
            Refuse(answer, reason);
        return problem is not null;
    }

    /// <summary>Ends the connection after all that was said.</summary>
    public void Close() => m_outbox.Close(Connection);
}
