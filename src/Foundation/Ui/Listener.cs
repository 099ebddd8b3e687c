namespace Ardo.Ui;

/// <summary>
/// A component that subscribes to messages, signals and values. Subclasses decide when the subscriptions end, for example when the window closes.
/// </summary>
public abstract class Listener : Component
{
    /// <summary>Adds a subscription. It ends together with the component's other subscriptions.</summary>
    public abstract void Keep(IDisposable subscription);

    /// <summary>Subscribes to a message. There can be several subscribers.</summary>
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

    /// <summary>Calls the action with the current value and then with each change.</summary>
    public void On<T>(Observable<T> value, Action<T> action) => Keep(value.Subscribe(action));

    /// <summary>Calls the action at once and then at this interval in seconds.</summary>
    public void Repeat(float seconds, Action action)
    {
        // The timer runs on the window's UiRect: closing the window stops all routines of the window component itself, even those started in Initialize.
        Routine timer = (Node.Get<UiRect>() ?? (Component)this).Every(seconds, action, realTime: true);
        Keep(new Subscription(timer.Stop));
        action();
    }

    protected static void End(List<IDisposable> subscriptions)
    {
        foreach (IDisposable subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
    }
}
