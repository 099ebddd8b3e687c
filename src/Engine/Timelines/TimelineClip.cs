namespace Ardo.Engine;

/// <summary>A stretch of a track. A timeline's file fills the clip's public fields, and those of a field named "template".</summary>
public abstract class TimelineClip
{
    /// <summary>In seconds from the timeline's start.</summary>
    public double Start, End;

    /// <summary>Seconds over which it gains and loses its weight.</summary>
    public double EaseIn, EaseOut;

    public double Duration => End - Start;

    /// <summary>Gives the values for one play; who only reads them may give its template.</summary>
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
