namespace Ardo.Core;

/// <summary>Calls an action once when it is disposed, usually to remove an event handler.</summary>
public sealed class Subscription(Action end) : IDisposable
{
    Action? m_end = end;

    public void Dispose()
    {
        Action? last = m_end;
        m_end = null;
        last?.Invoke();
    }
}
