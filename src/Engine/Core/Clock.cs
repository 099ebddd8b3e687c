namespace Ardo.Engine;

/// <summary>The time of the present frame.</summary>
public static class Clock
{
    /// <summary>Scaled seconds since the last frame.</summary>
    public static float Delta => App.Loop.Clock.Delta;

    public static float RealDelta => App.Loop.Clock.RealDelta;

    /// <summary>Scaled seconds since the start.</summary>
    public static float Time => (float)App.Loop.Clock.Time;

    /// <summary>Seconds of the game's frames since the start. After one that hung it goes on from there, as the player does.</summary>
    public static double RealTime => App.Loop.Clock.RealTime;

    /// <summary>All seconds since the start, as others count them: what ends at a moment of the server goes by it.</summary>
    public static double WallTime => App.Loop.Clock.RealTime + App.Loop.Clock.Missed;

    public static int Frame => App.Loop.Clock.Frame;

    /// <summary>1 is real speed, 0 stops everything that follows scaled time.</summary>
    public static float Scale { get => App.Loop.Clock.Scale; set => App.Loop.Clock.Scale = Math.Max(0, value); }

    /// <summary>The most frames a second.</summary>
    public static int FrameRate { get => App.Loop.Clock.FrameRate; set => App.Loop.Clock.FrameRate = value; }

    /// <summary>The device's time in its time zone.</summary>
    public static DateTime Now => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone), DateTimeKind.Local);

    public static DateTime UtcNow => App.Loop.Clock.UtcNow;

    public static TimeZoneInfo Zone { get => App.Loop.Clock.Zone; set => App.Loop.Clock.Zone = value; }

    /// <summary>Seconds that the last frame took, without the wait for the next one.</summary>
    public static double WorkTime { get => App.Loop.Clock.Busy; internal set => App.Loop.Clock.Busy = value; }

    /// <summary>Done after this much real time, in a later frame.</summary>
    public static Task Delay(float seconds, CancellationToken cancel = default) => App.System<Delays>().Wait(seconds, cancel);
}
