namespace Ardo.Engine;

/// <summary>One line of a timeline: clips that act on one target.</summary>
public abstract class TimelineTrack
{
    public IReadOnlyList<TimelineClip> Clips { get; internal set; } = [];

    /// <summary>The name of its output.</summary>
    public string Name { get; internal set; } = "";

    /// <summary>The object below the player that it acts on, unless code sets another target.</summary>
    internal string TargetName { get; set; } = "";

    /// <summary>Gives an empty clip of the track's kind.</summary>
    public abstract TimelineClip CreateClip();

    /// <summary>Called when a play starts.</summary>
    public abstract TimelineMixer CreateTrackMixer(int inputCount);
}
