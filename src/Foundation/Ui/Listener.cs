namespace Ardo.Ui;

/// <summary>Hears messages, signals and values for as long as its kind says: a window, or a page of it.</summary>
public abstract class Listener : Component
{
    /// <summary>Ends anything else at the same time.</summary>
    public abstract void Keep(IDisposable subscription);

    /// <summary>Hears a message of the game. Several may hear the same one.</summary>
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
        // Of the place on the screen: closing ends all timers of the window itself, also what began in Initialize.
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
