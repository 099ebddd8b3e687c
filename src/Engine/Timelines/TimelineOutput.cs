namespace Ardo.Engine;

/// <summary>Connects a track of a timeline to its target.</summary>
public sealed class TimelineOutput(string name)
{
    public string Name => name;

    /// <summary>The object on which the track acts. Must be set before the playback starts.</summary>
    public EngineObject? Target { get; set; }
}
