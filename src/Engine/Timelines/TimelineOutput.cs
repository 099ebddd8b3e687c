namespace Ardo.Engine;

/// <summary>Where a track of a timeline leads to.</summary>
public sealed class TimelineOutput(string name)
{
    public string Name => name;

    /// <summary>Set it before play.</summary>
    public EngineObject? Target { get; set; }
}
