namespace Ardo.DevTools;

/// <summary>Runs a state on an object.</summary>
sealed class TestRef<T>(T obj)
{
    public State<T>? state { get; set; }

    public void Test() => state?.execute(obj);
}

class State<T>
{
    public virtual void execute(T pUnit)
    {
    }
}
