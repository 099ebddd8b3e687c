namespace Ardo.Engine;

/// <summary>The time of the current frame.</summary>
public static class Clock
{
    /// <summary>Scaled seconds since the last frame.</summary>
    public static float Delta => App.Loop.Clock.Delta;

    public static float RealDelta => App.Loop.Clock.RealDelta;

    /// <summary>Scaled seconds since the start.</summary>
    public static float Time => (float)App.Loop.Clock.Time;

    /// <summary>Unscaled seconds since the start, as a sum of frame times. Time during which the program hung isn't included.</summary>
    public static double RealTime => App.Loop.Clock.RealTime;

    /// <summary>Unscaled seconds since the start including time during which the program hung. Use it for times that the server sets.</summary>
    public static double WallTime => App.Loop.Clock.RealTime + App.Loop.Clock.Missed;

    public static int Frame => App.Loop.Clock.Frame;

    /// <summary>Time scale: 1 is normal speed, 0 stops everything that uses scaled time.</summary>
    public static float Scale { get => App.Loop.Clock.Scale; set => App.Loop.Clock.Scale = Math.Max(0, value); }

    /// <summary>The maximum number of frames per second.</summary>
    public static int FrameRate { get => App.Loop.Clock.FrameRate; set => App.Loop.Clock.FrameRate = value; }

    /// <summary>The device's current time, converted to the time zone <see cref="Zone"/>.</summary>
    public static DateTime Now => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone), DateTimeKind.Local);

    public static DateTime UtcNow => App.Loop.Clock.UtcNow;

    /// <summary>The device's time at this moment in UTC. Unlike <see cref="UtcNow"/>, it also passes during a frame. Thread-safe.</summary>
    public static DateTime UtcMoment => App.Loop.Clock.Device?.Invoke() ?? UtcNow;

    public static TimeZoneInfo Zone { get => App.Loop.Clock.Zone; set => App.Loop.Clock.Zone = value; }

    /// <summary>Duration of the last frame in seconds, without the wait for the next one.</summary>
    public static double WorkTime { get => App.Loop.Clock.Busy; internal set => App.Loop.Clock.Busy = value; }

    /// <summary>Returns a task that completes in a later frame, after this many unscaled seconds.</summary>
    public static Task Delay(float seconds, CancellationToken cancel = default) => App.System<Delays>().Wait(seconds, cancel);
}
