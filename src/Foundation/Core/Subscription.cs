namespace Ardo.Core;

/// <summary>Something that goes on until it is disposed.</summary>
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
