namespace Ardo.Engine;

/// <summary>A time span of a track. The timeline's file sets the clip's public fields and those of its field "template".</summary>
public abstract class TimelineClip
{
    /// <summary>In seconds from the start of the timeline.</summary>
    public double Start, End;

    /// <summary>Seconds in which the clip's weight rises at its start and falls at its end.</summary>
    public double EaseIn, EaseOut;

    public double Duration => End - Start;

    /// <summary>Returns the values for one playback. A clip whose values don't change during playback may return the same object each time.</summary>
    public abstract TimelineBehaviour CreatePlayable();

    internal float ProgressAt(double time) => Duration > 0 ? (float)Math.Clamp((time - Start) / Duration, 0, 1) : 1;

    internal float WeightAt(double time, double length)
    {
        if (time < Start || time > End || (time == End && End < length))
            return 0;
        double weight = 1;
        if (EaseIn > 0)
            weight = Math.Min(weight, (time - Start) / EaseIn);
        if (EaseOut > 0)
            weight = Math.Min(weight, (End - time) / EaseOut);
        return (float)weight;
    }
}
