namespace Ardo.Core;

/// <summary>Posts in-game messages: one operation for each, made from Messages.txt.</summary>
public sealed partial class MessageSender
{
    static readonly MessageSender m_Instance = new();

    MessageSender()
    {
    }

    public static MessageSender Instance => m_Instance;
}
