namespace Ardo.Core;

// Beside the one handler of a code, any number may listen to a kind of message.
public sealed partial class MessageManager
{
    readonly Dictionary<Type, SignalBase> m_dicListeners = [];

    /// <summary>Hears one kind of message until the result is disposed, together with whoever else listens.</summary>
    public IDisposable Listen<T>(Action<T> action)
        where T : struct, IMessage
    {
        if (m_dicListeners.GetValueOrDefault(typeof(T)) is not Signal<T> listeners) m_dicListeners[typeof(T)] = listeners = new Signal<T>();
        listeners.Add(action);
        return new Subscription(() => listeners.Remove(action));
    }

    /// <summary>Delivers the message before it returns. One that nobody waits for takes no memory.</summary>
    public void ExcuteMessage<T>(T message)
        where T : struct, IMessage
    {
        if (m_MessageQueue[(int)message.GetCate()].dicMessageEvent.TryGetValue((int)message.GetCode(), out Action<IMessage>? action))
            action(message);
        if (m_dicListeners.TryGetValue(typeof(T), out SignalBase? listeners)) ((Signal<T>)listeners).Invoke(message);
    }
}
