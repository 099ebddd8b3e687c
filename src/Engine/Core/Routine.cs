namespace Ardo.Engine;

/// <summary>An operation that continues from frame to frame until it is done or its owner is destroyed.</summary>
public abstract class Routine
{
    readonly EngineObject m_owner;

    private protected Routine(EngineObject owner)
    {
        m_owner = owner;
        Began = App.Loop.Clock.Frame;
    }

    public bool Done { get; private set; }

    /// <summary>Pauses the routine while true.</summary>
    public bool Paused { get; set; }

    internal EngineObject Owner => m_owner;

    /// <summary>The frame in which the routine was started, or in which its iterator last ran a step.</summary>
    internal int Began { get; set; }

    public virtual void Stop() => Done = true;

    internal virtual void Advance()
    {
        if (Done || Paused || Began == App.Loop.Clock.Frame)
            return;
        if (m_owner.Destroyed)
        {
            Stop();
            return;
        }
        try
        {
            Run();
        }
        catch (Exception e)
        {
            Log.Fault(e, m_owner, GetType().Name);
        }
    }

    private protected abstract void Run();
}
