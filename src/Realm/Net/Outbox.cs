namespace Ardo.Realm.Net;

/// <summary>What a step of the realm has to say. It leaves when all that the step did is saved, and never if the step fails.</summary>
sealed class Outbox
{
    readonly List<Message> m_messages = [];

    // What a crowd hears is put into bytes once.
    (Record? Body, byte[] Bytes) m_last = (null, []);

    /// <summary>True during a step.</summary>
    public bool IsOpen { get; set; }

    /// <summary>Puts the message into bytes at once, so that one that can't be fails the step; its record must not be changed any more.</summary>
    public void Send(Connection to, Id_e id, Record? body, ResultCode_e result)
    {
        if (m_last.Body != body)
            m_last = (body, body?.ToBytes() ?? []);
        m_messages.Add(new(to, id, m_last.Bytes, result));
        if (!IsOpen)
            Deliver();
    }

    /// <summary>Ends a connection after all that was said to it.</summary>
    public void Close(Connection connection)
    {
        m_messages.Add(new(connection, null, [], 0));
        if (!IsOpen)
            Deliver();
    }

    /// <summary>Whether this step has something to say to anybody else than this one.</summary>
    public bool IsHeardBeside(Connection own) => m_messages.Exists(message => message.To != own);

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
