namespace Ardo.Engine;

/// <summary>What a routine waits for. It holds no state, so one object may serve many routines.</summary>
public abstract class Wait
{
    /// <summary>Sums of frame times miss round numbers by less than this.</summary>
    internal const double Slack = 1e-5;

    /// <summary>After this frame is drawn.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    /// <summary>Asked once a frame with what has passed since the wait began: scaled seconds, real seconds, frames.</summary>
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
