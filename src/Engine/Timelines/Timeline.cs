namespace Ardo.Engine;

/// <summary>A sequence of several parallel tracks. <see cref="TimelineReader"/> creates it from a text.</summary>
public sealed class Timeline(List<TimelineTrack> tracks, double duration) : EngineObject
{
    public IReadOnlyList<TimelineTrack> Tracks => tracks;

    /// <summary>Duration in seconds.</summary>
    public double Duration => duration;
}
