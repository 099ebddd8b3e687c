namespace Ardo.Engine;

/// <summary>Base of everything that can be destroyed while references to it remain: nodes, components, textures, materials, clips.</summary>
public abstract class EngineObject
{
    /// <summary>Unique for the run, rising in the order of creation.</summary>
    public int InstanceId { get; } = App.Loop.NextId();

    internal bool Destroyed;
}
