namespace Ardo.Engine;

/// <summary>The time of one run. It stands still within a frame.</summary>
sealed class FrameClock
{
    public float Delta, RealDelta, Scale = 1;
    public double Time, RealTime;
    public int Frame, FrameRate = 40;

    /// <summary>Seconds in which the program hung, and the game didn't go on.</summary>
    public double Missed;

    /// <summary>How long the last frame took, without the wait for the next one.</summary>
    public double Busy;

    /// <summary>The device's own clock; without one the time is advanced by the frames alone.</summary>
    public Func<DateTime>? Device = static () => DateTime.UtcNow;

    public DateTime UtcNow = DateTime.UtcNow;
    public TimeZoneInfo Zone = TimeZoneInfo.Local;

    public void Advance(double seconds)
    {
        Frame++;
        RealTime += seconds;
        RealDelta = (float)seconds;
        Time += seconds * Scale;
        Delta = (float)(seconds * Scale);
        UtcNow = Device?.Invoke() ?? UtcNow.AddSeconds(seconds);
    }

    public void Sleep(TimeSpan time) => UtcNow = Device?.Invoke() ?? UtcNow + time;
}
