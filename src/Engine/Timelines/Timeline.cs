namespace Ardo.Engine;

/// <summary>Tracks that play together; made from a text by <see cref="TimelineReader"/>.</summary>
public sealed class Timeline(List<TimelineTrack> tracks, double duration) : EngineObject
{
    public IReadOnlyList<TimelineTrack> Tracks => tracks;

    /// <summary>In seconds.</summary>
    public double Duration => duration;
}
