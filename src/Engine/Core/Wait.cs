namespace Ardo.Engine;

/// <summary>A condition for which a routine waits. It has no state, so that many routines can share an instance.</summary>
public abstract class Wait
{
    /// <summary>Tolerance in seconds for rounding errors when frame times are added up.</summary>
    internal const double Slack = 1e-5;

    /// <summary>Waits until the current frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    /// <summary>Whether the wait is over. Called once a frame with the time since its start, in scaled seconds, real seconds and frames.</summary>
    public abstract bool IsOver(float seconds, double realSeconds, int frames);

    public static Wait Frames(int n) => new FrameWait(n);

    public static Wait Seconds(float s) => new SecondsWait(s);

    public static Wait RealSeconds(float s) => new RealWait(s);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    sealed class FrameEnd : Wait
    {
        public override bool IsOver(float seconds, double realSeconds, int frames) => false;
    }

    sealed class FrameWait(int n) : Wait
    {
        public override bool IsOver(float seconds, double realSeconds, int frames) => frames >= n;
    }

    sealed class SecondsWait(float s) : Wait
    {
        public override bool IsOver(float seconds, double realSeconds, int frames) => seconds >= s - Slack;
    }

    sealed class RealWait(float s) : Wait
    {
        public override bool IsOver(float seconds, double realSeconds, int frames) => realSeconds >= s - Slack;
    }

    sealed class Condition(Func<bool> condition) : Wait
    {
        public override bool IsOver(float seconds, double realSeconds, int frames) => condition();
    }
}
