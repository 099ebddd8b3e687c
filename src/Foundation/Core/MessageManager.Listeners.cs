namespace Ardo.Core;

// Each message code has a single handler. In addition, any number of listeners can subscribe to a message type.
public sealed partial class MessageManager
{
    readonly Dictionary<Type, SignalBase> m_dicListeners = [];

    /// <summary>Calls the action for each message of this type until the returned object is disposed.</summary>
    public IDisposable Listen<T>(Action<T> action)
        where T : struct, IMessage
    {
        if (m_dicListeners.GetValueOrDefault(typeof(T)) is not Signal<T> listeners) m_dicListeners[typeof(T)] = listeners = new Signal<T>();
        listeners.Add(action);
        return new Subscription(() => listeners.Remove(action));
    }

    /// <summary>Delivers a message immediately. Without a receiver this allocates nothing.</summary>
    public void ExcuteMessage<T>(T message)
        where T : struct, IMessage
    {
        if (m_MessageQueue[(int)message.GetCate()].dicMessageEvent.TryGetValue((int)message.GetCode(), out Action<IMessage>? action))
            action(message);
        if (m_dicListeners.TryGetValue(typeof(T), out SignalBase? listeners)) ((Signal<T>)listeners).Invoke(message);
    }
}
