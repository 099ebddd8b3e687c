using System.Reflection;

namespace Ardo.Engine;

/// <summary>An ordered list of handlers that holds equal ones once and may change while it is called.</summary>
public abstract class SignalBase
{
    Entry[] _entries = [];
    int _end, _calls;

    private protected SignalBase()
    {
    }

    public int Count { get; private set; }

    public void Clear()
    {
        Array.Clear(_entries, 0, _end);
        Count = 0;
        if (_calls == 0)
            _end = 0;
    }

    /// <summary>Adds a method by its name, as templates do; unlike other handlers it goes along when the component is copied.</summary>
    internal void Wire(Component target, MethodInfo method, object? argument = null)
    {
        WiredCall call = new(target, method, argument);
        Put(MakeHandler(call), once: false, call);
    }

    internal void CopyWired(SignalBase original, Func<Component, Component> counterpart)
    {
        for (int i = 0; i < original._end; i++)
            if (original._entries[i].Wired is { } call)
                Wire(counterpart(call.Target), call.Method, call.Argument);
    }

    private protected abstract Delegate MakeHandler(WiredCall call);

    private protected void Put(Delegate handler, bool once, WiredCall? wired = null)
    {
        if (Find(handler) >= 0)
            return;
        if (_end == _entries.Length)
            Array.Resize(ref _entries, Math.Max(2, _end * 2));
        _entries[_end++] = new() { Handler = handler, Once = once, Wired = wired };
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
        _calls++;
        return _end;
    }

    /// <summary>The handler at this place, unless it has left; one-shot handlers leave here.</summary>
    private protected Delegate? Next(int place)
    {
        if (place >= _end || _entries[place].Handler is not { } handler)
            return null;
        bool dead = handler.Target is EngineObject { Destroyed: true };
        if (dead || _entries[place].Once)
            Drop(place);
        return dead ? null : handler;
    }

    private protected void Finish()
    {
        if (--_calls > 0 || Count == _end)
            return;
        int kept = 0;
        for (int i = 0; i < _end; i++)
            if (_entries[i].Handler != null)
                _entries[kept++] = _entries[i];
        Array.Clear(_entries, kept, _end - kept);
        _end = kept;
    }

    int Find(Delegate handler)
    {
        for (int i = 0; i < _end; i++)
            if (handler.Equals(_entries[i].Handler))
                return i;
        return -1;
    }

    void Drop(int place)
    {
        _entries[place] = default;
        Count--;
        if (_calls > 0)
            return;
        _calls++;
        Finish();
    }

    struct Entry
    {
        public Delegate? Handler;
        public bool Once;
        public WiredCall? Wired;
    }
}
