namespace Ardo.Engine;

/// <summary>Something that goes on from frame to frame for its owner, and ends with it.</summary>
public abstract class Routine
{
    readonly EngineObject m_owner;

    private protected Routine(EngineObject owner)
    {
        m_owner = owner;
        Began = App.Loop.Clock.Frame;
    }

    public bool Done { get; private set; }

    /// <summary>Set it to hold the routine where it is.</summary>
    public bool Paused { get; set; }

    internal EngineObject Owner => m_owner;

    /// <summary>The frame in which it last ran.</summary>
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
