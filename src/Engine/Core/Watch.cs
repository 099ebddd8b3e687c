/*
 * Polls a value on every run of the routine and calls a handler when it differs from the last one;
 * unless skipFirst is set, the constructor already reports the initial value.
 */
namespace Ardo.Engine;

sealed class Watch<T> : Routine, IDisposable
{
    readonly Func<T> _value;
    readonly Action<T> _changed;
    T _last;

    public Watch(Component owner, Func<T> value, Action<T> changed, bool skipFirst)
        : base(owner)
    {
        (_value, _changed) = (value, changed);
        _last = value();
        if (!skipFirst)
            changed(_last);
    }

    public void Dispose() => Stop();

    private protected override void Run()
    {
        T now = _value();
        if (EqualityComparer<T>.Default.Equals(now, _last))
            return;
        // Stored before the call, so that a handler that throws doesn't get the same change again.
        _last = now;
        _changed(now);
    }
}
