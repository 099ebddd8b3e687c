namespace Ardo.Engine;

/// <summary>A value that tells its subscribers at once when it becomes a different one.</summary>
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

    /// <summary>Tells the present value at once, unless it is skipped, then each change until disposed.</summary>
    public IDisposable Subscribe(Action<T> h, bool skipFirst = false)
    {
        Subscription subscription = new(m_changed, h);
        m_changed.Add(subscription.Tell);
        if (!skipFirst)
            h(m_value);
        return subscription;
    }

    sealed class Subscription(Signal<T> changed, Action<T> handler) : IDisposable
    {
        public void Tell(T value) => handler(value);

        public void Dispose() => changed.Remove(Tell);
    }
}
