namespace Ardo.Engine;

/// <summary>A value that notifies its subscribers when it changes.</summary>
public sealed class Observable<T>(T value)
{
    readonly Signal<T> m_changed = new();
    T m_value = value;

    public T Value
    {
        get => m_value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(m_value, value))
                return;
            m_value = value;
            m_changed.Invoke(value);
        }
    }

    /// <summary>Calls h with the current value, unless skipFirst is true, and then with each new value until the subscription is disposed.</summary>
    public IDisposable Subscribe(Action<T> h, bool skipFirst = false)
    {
        Subscription subscription = new(m_changed, h);
        m_changed.Add(subscription.Notify);
        if (!skipFirst)
            h(m_value);
        return subscription;
    }

    sealed class Subscription(Signal<T> changed, Action<T> handler) : IDisposable
    {
        public void Notify(T value) => handler(value);

        public void Dispose() => changed.Remove(Notify);
    }
}
