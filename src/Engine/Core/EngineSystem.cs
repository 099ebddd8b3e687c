namespace Ardo.Engine;

/// <summary>A part of the engine that keeps state for one run of the engine. <c>App.System&lt;T&gt;()</c> returns the instance of the current run.</summary>
public abstract class EngineSystem
{
    /// <summary>Systems with a lower number run first within a phase.</summary>
    public virtual int Order => 0;

    /// <summary>Called in every phase of every frame.</summary>
    public virtual void Run(Phase phase)
    {
    }

    /// <summary>Called at the end of the run. Must free everything that would outlive the run.</summary>
    public virtual void End()
    {
    }
}
