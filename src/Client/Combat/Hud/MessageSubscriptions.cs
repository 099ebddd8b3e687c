namespace Ardo.Combat;

/// <summary>Collects the message subscriptions of a part of the main screen, so that they can be ended together.</summary>
public sealed class MessageSubscriptions
{
    readonly List<IDisposable> m_listHandler = [];

    public MessageSubscriptions On<T>(Action<T> action)
        where T : struct, IMessage
    {
        if (MessageManager.Instance is { } messages) m_listHandler.Add(messages.Listen(action));
        return this;
    }

    public void Release()
    {
        m_listHandler.ForEach(handler => handler.Dispose());
        m_listHandler.Clear();
    }
}
