namespace Ardo.Engine;

/// <summary>An event with one argument. Its handlers are called in the order in which they were added.</summary>
public sealed class Signal<T> : SignalBase
{
    public void Add(Action<T> h) => Put(h, once: false);

    public void AddOnce(Action<T> h) => Put(h, once: true);

    public void Remove(Action<T> h) => Take(h);

    public void Invoke(T v)
    {
        int end = Begin();
        for (int i = 0; i < end; i++)
        {
            if (Next(i) is not { } handler)
                continue;
            try
            {
                ((Action<T>)handler)(v);
            }
            catch (Exception e)
            {
                Log.Fault(e, handler.Target, handler.Method.Name);
            }
        }
        Finish();
    }

    private protected override Delegate MakeHandler(WiredCall call) => (Action<T>)call.Invoke;
}
