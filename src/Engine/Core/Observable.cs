namespace Ardo.Engine;

/// <summary>A value that tells its subscribers at once when it becomes a different one.</summary>
public sealed class Observable<T>(T value)
{
    readonly Signal<T> _changed = new();
    T _value = value;

    public T Value
    {
        get => _value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(_value, value))
                return;
            _value = value;
            _changed.Invoke(value);
        }
    }

    /// <summary>Tells the present value at once, unless it is skipped, then each change until disposed.</summary>
    public IDisposable Subscribe(Action<T> h, bool skipFirst = false)
    {
        Subscription subscription = new(_changed, h);
        _changed.Add(subscription.Tell);
        if (!skipFirst)
            h(_value);
        return subscription;
    }

    sealed class Subscription(Signal<T> changed, Action<T> handler) : IDisposable
    {
        public void Tell(T value) => handler(value);

        public void Dispose() => changed.Remove(Tell);
    }
}
