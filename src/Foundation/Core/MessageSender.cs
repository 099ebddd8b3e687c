namespace Ardo.Core;

/// <summary>Sends client messages. Its other part, with a method for each message, is generated from Messages.txt.</summary>
public sealed partial class MessageSender
{
    static readonly MessageSender m_Instance = new();

    MessageSender()
    {
    }

    public static MessageSender Instance => m_Instance;
}
