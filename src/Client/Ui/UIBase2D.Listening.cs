namespace Ardo.Ui;

// What a window, or a part of it, listens to. What begins in Initialize ends when the window is destroyed; what begins
// in OnOpen or later ends when it closes.
public abstract partial class UIBase2D
{
    readonly List<IDisposable> m_listUntilDestroyed = [];
    readonly List<IDisposable> m_listUntilClosed = [];

    bool m_bListensUntilClosed;

    /// <summary>Hears a message of the game. Several open windows may hear the same one.</summary>
    public void On<T>(Action<T> action)
        where T : struct, IMessage
    {
        if (MessageManager.Instance is { } messages) Keep(messages.Listen(action));
    }

    public void On<T>(Action action)
        where T : struct, IMessage => On<T>(_ => action());

    public void On(Signal signal, Action action)
    {
        signal.Add(action);
        Keep(new Subscription(() => signal.Remove(action)));
    }

    public void On<T>(Signal<T> signal, Action<T> action)
    {
        signal.Add(action);
        Keep(new Subscription(() => signal.Remove(action)));
    }

    /// <summary>Tells the present value at once, then each change.</summary>
    public void On<T>(Observable<T> value, Action<T> action) => Keep(value.Subscribe(action));

    /// <summary>Calls at once, then every so many seconds.</summary>
    public void Repeat(float seconds, Action action)
    {
        // Of the panel: closing ends all timers of the window itself, also what began in Initialize.
        Routine timer = Node.Get<Panel>()!.Every(seconds, action, realTime: true);
        Keep(new Subscription(timer.Stop));
        action();
    }

    /// <summary>Ends anything else together with the window.</summary>
    public void Keep(IDisposable subscription) => (m_bListensUntilClosed ? m_listUntilClosed : m_listUntilDestroyed).Add(subscription);

    static void End(List<IDisposable> subscriptions)
    {
        foreach (IDisposable subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
    }
}
