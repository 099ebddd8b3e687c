namespace Ardo.Engine;

/// <summary>The clock of one run of the engine. Its time doesn't change within a frame.</summary>
sealed class FrameClock
{
    public float Delta, RealDelta, Scale = 1;
    public double Time, RealTime;
    public int Frame, FrameRate = 40;

    /// <summary>Total seconds during which the program hung. They are not part of RealTime.</summary>
    public double Missed;

    /// <summary>Duration of the last frame in seconds, without the wait for the next one.</summary>
    public double Busy;

    /// <summary>Returns the device's UTC time. If null, UtcNow is advanced by the frame times alone.</summary>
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
