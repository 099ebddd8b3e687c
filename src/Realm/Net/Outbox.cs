using Ardo.Schema;
using ardo_msg;
using result_code;

namespace Ardo.Realm.Net;

/// <summary>What a step of the realm has to say. It leaves when all that the step did is saved, and never if the step fails.</summary>
internal sealed class Outbox
{
    private readonly List<Message> m_messages = [];

    /// <summary>True during a step.</summary>
    public bool IsOpen { get; set; }

    public void Send(Connection to, Id_e id, Record? body, ResultCode_e result)
    {
        m_messages.Add(new(to, id, body, result));
        if (!IsOpen)
            Deliver();
    }

    /// <summary>Ends a connection after all that was said to it.</summary>
    public void Close(Connection connection)
    {
        m_messages.Add(new(connection, null, null, 0));
        if (!IsOpen)
            Deliver();
    }

    public void Deliver()
    {
        // What a crowd hears is put into bytes once.
        (Record? body, byte[] bytes) = (null, []);
        foreach (Message message in m_messages)
        {
            if (message.Body != body)
                (body, bytes) = (message.Body, message.Body?.ToBytes() ?? []);
            if (message.Id is { } id)
                message.To.Send(id, bytes, message.Result);
            else
                message.To.Close();
        }
        m_messages.Clear();
    }

    public void Discard() => m_messages.Clear();

    private readonly record struct Message(Connection To, Id_e? Id, Record? Body, ResultCode_e Result);
}
