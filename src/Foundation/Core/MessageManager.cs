
namespace Ardo.Core;

/// <summary>The in-game message bus: one handler for each code, called at once when a message is posted.</summary>
public sealed partial class MessageManager : SingletonMB<MessageManager>
{
    readonly MessageQueue[] m_MessageQueue = [.. Enumerable.Range(0, (int)eMESSAGE_CATE._Max_).Select(_ => new MessageQueue())];

    /// <summary>How many codes have a handler.</summary>
    internal int HandlerCount => m_MessageQueue.Sum(queue => queue.dicMessageEvent.Count);

    /// <summary>Registers the code's only handler; a second one is refused.</summary>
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
    /// Registers a handler for one kind of message until the result is disposed. Messages of another kind under the same
    /// code are ignored, and a refused registration leaves the other handler alone when it ends.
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

    /// <summary>Delivers the message before it returns.</summary>
    public void ExcuteMessage(IMessage message)
    {
        if (m_MessageQueue[(int)message.GetCate()].dicMessageEvent.TryGetValue((int)message.GetCode(), out Action<IMessage>? action))
            action(message);
    }

    /// <summary>Keeps a server-time update for the next fixed step; any thread may call it.</summary>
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

    /// <summary>Only server-time updates ever wait, so only the first category has a queue to empty.</summary>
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
