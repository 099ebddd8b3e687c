namespace Ardo.Engine;

/// <summary>A part of the engine that keeps state for one run; <c>App.System&lt;T&gt;()</c> gives the present run's.</summary>
public abstract class EngineSystem
{
    /// <summary>Lower ones work first within a phase.</summary>
    public virtual int Order => 0;

    /// <summary>Called in every phase of every frame.</summary>
    public virtual void Run(Phase phase)
    {
    }

    /// <summary>The run is over: free what the process would keep.</summary>
    public virtual void End()
    {
    }
}
