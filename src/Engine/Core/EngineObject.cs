namespace Ardo.Engine;

/// <summary>Base class of everything that can be destroyed while references to it remain: nodes, components, textures, materials, clips.</summary>
public abstract class EngineObject
{
    /// <summary>Unique within a run; rises in the order of creation.</summary>
    public int InstanceId { get; } = App.Loop.NextId();

    internal bool Destroyed;
}
