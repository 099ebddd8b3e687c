namespace Ardo.Engine;

/// <summary>A track of a timeline: clips that act on the same target.</summary>
public abstract class TimelineTrack
{
    public IReadOnlyList<TimelineClip> Clips { get; internal set; } = [];

    /// <summary>Name of the track's output.</summary>
    public string Name { get; internal set; } = "";

    /// <summary>
    /// Name of the target node below the <see cref="TimelinePlayer"/>'s node. Code can set another target in <see cref="TimelineOutput.Target"/>.
    /// </summary>
    internal string TargetName { get; set; } = "";

    /// <summary>Creates an empty clip of the track's type.</summary>
    public abstract TimelineClip CreateClip();

    /// <summary>Creates the mixer for one playback.</summary>
    public abstract TimelineMixer CreateTrackMixer(int inputCount);
}
