namespace Ardo.Engine;

/// <summary>An event without arguments. Its handlers are called in the order in which they were added.</summary>
public sealed class Signal : SignalBase
{
    public void Add(Action h) => Put(h, once: false);

    public void AddOnce(Action h) => Put(h, once: true);

    public void Remove(Action h) => Take(h);

    public void Invoke()
    {
        int end = Begin();
        for (int i = 0; i < end; i++)
        {
            if (Next(i) is not { } handler)
                continue;
            try
            {
                ((Action)handler)();
            }
            catch (Exception e)
            {
                Log.Fault(e, handler.Target, handler.Method.Name);
            }
        }
        Finish();
    }

    private protected override Delegate MakeHandler(WiredCall call) => (Action)call.Invoke;
}
