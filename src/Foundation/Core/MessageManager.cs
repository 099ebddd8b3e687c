
namespace Ardo.Core;

/// <summary>Delivers messages between parts of the client as soon as they are sent, to one handler and any number of listeners.</summary>
public sealed partial class MessageManager : SingletonMB<MessageManager>
{
    readonly MessageQueue[] m_MessageQueue = [.. Enumerable.Range(0, (int)eMESSAGE_CATE._Max_).Select(_ => new MessageQueue())];

    /// <summary>Number of message codes with a handler.</summary>
    internal int HandlerCount => m_MessageQueue.Sum(queue => queue.dicMessageEvent.Count);

    /// <summary>Registers the handler of a message code. Logs an error if there already is one.</summary>
    public void AddMessageEvent(eMESSAGE_CODE eCode, Action<IMessage> action)
    {
        if (QueueOf(eCode).dicMessageEvent.TryAdd((int)eCode, action)) return;
        string text = $"{eCode} Message is arleady exist!!";
        Debug.LogError(text);
        NativeManager.FabricException("MessageManager_AddMessageEvent", text, "");
    }

    public void RemoveMessageEvent(eMESSAGE_CODE eCode)
    {
        if (!QueueOf(eCode).dicMessageEvent.Remove((int)eCode)) Debug.LogWarning($"{eCode} message is nothing!!");
    }

    /// <summary>
    /// Registers a handler for a message type until the returned object is disposed. Messages of another type with the same code are ignored. If the code
    /// already has a handler, the new one isn't registered.
    /// </summary>
    public IDisposable On<T>(Action<T> action)
        where T : struct, IMessage
    {
        Registration registration = new(this, default(T).GetCode(), message =>
        {
            if (message is T mine) action(mine);
        });
        AddMessageEvent(registration.Code, registration.Handler);
        return registration;
    }

    /// <summary>Delivers a message immediately.</summary>
    public void ExcuteMessage(IMessage message)
    {
        if (m_MessageQueue[(int)message.GetCate()].dicMessageEvent.TryGetValue((int)message.GetCode(), out Action<IMessage>? action))
            action(message);
    }

    /// <summary>Queues an update of the server time for the next fixed step. Thread-safe.</summary>
    public void TimeSyncMessage(IMessage message)
    {
        if (message.GetCode() != eMESSAGE_CODE.SystemServerTimeUpdate) return;
        Queue<IMessage> queue = m_MessageQueue[(int)message.GetCate()].queMessage;
        lock (queue) queue.Enqueue(message);
    }

    protected override void FixedStep()
    {
        while (Next() is { } message) ExcuteMessage((Message.SystemServerTimeUpdate)message);
    }

    protected override void OnDestroyed()
    {
        Debug.Log("========== MessageManager Destroy Start ==========");
        StopRoutines();
        Debug.Log("========== MessageManager Destroy End ==========");
    }

    /// <summary>Returns the next waiting message, or null. Only server time updates are queued, and these belong to the System category.</summary>
    IMessage? Next()
    {
        Queue<IMessage> queue = m_MessageQueue[(int)eMESSAGE_CATE.System].queMessage;
        lock (queue) return queue.TryDequeue(out IMessage? message) ? message : null;
    }

    MessageQueue QueueOf(eMESSAGE_CODE code) => m_MessageQueue[(int)code >> 16];

    sealed class Registration(MessageManager manager, eMESSAGE_CODE code, Action<IMessage> handler) : IDisposable
    {
        public eMESSAGE_CODE Code => code;

        public Action<IMessage> Handler => handler;

        public void Dispose()
        {
            Dictionary<int, Action<IMessage>> handlers = manager.QueueOf(code).dicMessageEvent;
            if (handlers.TryGetValue((int)code, out Action<IMessage>? present) && present == handler) handlers.Remove((int)code);
        }
    }
}
