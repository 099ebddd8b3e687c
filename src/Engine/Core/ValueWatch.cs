/*
 * Polls a value each time it runs and reports changes; the constructor already reports the first
 * value unless skipFirst is set.
 */
namespace Ardo.Engine;

sealed class ValueWatch<T> : Routine, IDisposable
{
    readonly Func<T> m_value;
    readonly Action<T> m_changed;
    T m_last;

    public ValueWatch(Component owner, Func<T> value, Action<T> changed, bool skipFirst)
        : base(owner)
    {
        (m_value, m_changed) = (value, changed);
        m_last = value();
        if (!skipFirst)
            changed(m_last);
    }

    public void Dispose() => Stop();

    private protected override void Run()
    {
        T now = m_value();
        if (EqualityComparer<T>.Default.Equals(now, m_last))
            return;
        // Set first, so that a handler that throws is not called again for the same value.
        m_last = now;
        m_changed(now);
    }
}
