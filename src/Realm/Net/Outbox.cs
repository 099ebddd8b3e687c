namespace Ardo.Realm.Net;

/// <summary>The messages of the current transaction. They are sent when its changes are saved, and discarded if it fails.</summary>
sealed class Outbox
{
    readonly List<Message> m_messages = [];

    // The last serialised record, so that a message to many players is serialised only once.
    (Record? Body, byte[] Bytes) m_last = (null, []);

    /// <summary>Whether a transaction is running.</summary>
    public bool IsOpen { get; set; }

    /// <summary>Queues a message. It is serialised at once, so that an error fails the transaction; the record must not be changed afterwards.</summary>
    public void Send(Connection to, Id_e id, Record? body, ResultCode_e result)
    {
        if (m_last.Body != body)
            m_last = (body, body?.ToBytes() ?? []);
        m_messages.Add(new(to, id, m_last.Bytes, result));
        if (!IsOpen)
            Deliver();
    }

    /// <summary>Closes a connection after its queued messages.</summary>
    public void Close(Connection connection)
    {
        m_messages.Add(new(connection, null, [], 0));
        if (!IsOpen)
            Deliver();
    }

    /// <summary>Whether the current transaction has messages for any other connection.</summary>
    public bool HasMessagesForOthers(Connection own) => m_messages.Exists(message => message.To != own);

    public bool HasMessagesFor(Connection connection) => m_messages.Exists(message => message.To == connection);

    public void Deliver()
    {
        foreach (Message message in m_messages)
        {
            if (message.Id is { } id)
                message.To.Send(id, message.Body, message.Result);
            else
                message.To.Close();
        }
        Discard();
    }

    public void Discard()
    {
        m_messages.Clear();
        m_last = (null, []);
    }

    readonly record struct Message(Connection To, Id_e? Id, byte[] Body, ResultCode_e Result);
}
