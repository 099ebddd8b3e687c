using System.Reflection;

namespace Ardo.Engine;

/// <summary>An ordered list of event handlers without duplicates. Handlers may be added and removed while it is being called.</summary>
public abstract class SignalBase
{
    Entry[] m_entries = [];
    int m_end, m_calls;

    private protected SignalBase()
    {
    }

    public int Count { get; private set; }

    public void Clear()
    {
        Array.Clear(m_entries, 0, m_end);
        Count = 0;
        if (m_calls == 0)
            m_end = 0;
    }

    /// <summary>Adds a handler that a template defines: a component's method. Only such handlers are copied together with their component.</summary>
    internal void Wire(Component target, MethodInfo method, object? argument = null)
    {
        WiredCall call = new(target, method, argument);
        Put(MakeHandler(call), once: false, call);
    }

    internal void CopyWired(SignalBase original, Func<Component, Component> counterpart)
    {
        for (int i = 0; i < original.m_end; i++)
            if (original.m_entries[i].Wired is { } call)
                Wire(counterpart(call.Target), call.Method, call.Argument);
    }

    private protected abstract Delegate MakeHandler(WiredCall call);

    private protected void Put(Delegate handler, bool once, WiredCall? wired = null)
    {
        if (Find(handler) >= 0)
            return;
        if (m_end == m_entries.Length)
            Array.Resize(ref m_entries, Math.Max(2, m_end * 2));
        m_entries[m_end++] = new() { Handler = handler, Once = once, Wired = wired };
        Count++;
    }

    private protected void Take(Delegate handler)
    {
        int place = Find(handler);
        if (place >= 0)
            Drop(place);
    }

    private protected int Begin()
    {
        m_calls++;
        return m_end;
    }

    /// <summary>Returns the handler at this index, or null if it was removed or its target is destroyed. Removes a one-shot handler.</summary>
    private protected Delegate? Next(int place)
    {
        if (place >= m_end || m_entries[place].Handler is not { } handler)
            return null;
        bool dead = handler.Target is EngineObject { Destroyed: true };
        if (dead || m_entries[place].Once)
            Drop(place);
        return dead ? null : handler;
    }

    private protected void Finish()
    {
        if (--m_calls > 0 || Count == m_end)
            return;
        int kept = 0;
        for (int i = 0; i < m_end; i++)
            if (m_entries[i].Handler != null)
                m_entries[kept++] = m_entries[i];
        Array.Clear(m_entries, kept, m_end - kept);
        m_end = kept;
    }

    int Find(Delegate handler)
    {
        for (int i = 0; i < m_end; i++)
            if (handler.Equals(m_entries[i].Handler))
                return i;
        return -1;
    }

    void Drop(int place)
    {
        m_entries[place] = default;
        Count--;
        if (m_calls > 0)
            return;
        m_calls++;
        Finish();
    }

    struct Entry
    {
        public Delegate? Handler;
        public bool Once;
        public WiredCall? Wired;
    }
}
