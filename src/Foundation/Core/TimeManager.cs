using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The game server's clock, by which opening times, resets and count-downs go.</summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    ServerTime? m_CurServerTime;

    public bool isInit { get; private set; }

    public ServerTime? getServerTime => m_CurServerTime;

    /// <summary>The server's time in ticks of universal time, as its records have them.</summary>
    public static long ServerTicks => DataManager.Instance.Access<ServerTime>().p_ServerTime;

    /// <summary>The day of the game, in the player's time; it begins at the reset hour, not at midnight.</summary>
    public static DateTime Today => Instance.GetCurrentTime(true).AddHours(-ConfigManager.Instance.config.reset_hour).Date;

    public void Initialize()
    {
        m_CurServerTime = DataManager.Instance.Access<ServerTime>();
        isInit = true;
    }

    public void Release()
    {
        m_CurServerTime = null;
        isInit = false;
    }

    /// <summary>The server's time; before its first message the device's stands in.</summary>
    public DateTime GetCurrentTime(bool isLocalTime)
    {
        DateTime now = m_CurServerTime is null ? Clock.UtcNow : new DateTime(m_CurServerTime.p_ServerTime, DateTimeKind.Utc);
        return isLocalTime ? ToLocal(now) : now;
    }

    /// <summary>Counts down on the target's object to a time of the server, in ticks.</summary>
    public void PlayFlowTime(TimeTickTypes type, Component? target, long distTime, Action<TimeSpan>? onTick = null, Action? onComplete = null) =>
        PlayFlowTime(type, target, ToLocal(new DateTime(distTime)), onTick, onComplete);

    public void PlayFlowTime(TimeTickTypes type, Component? target, DateTime distTime, Action<TimeSpan>? onTick = null, Action? onComplete = null) =>
        GetTimer(target)?.PlayTimer(type, distTime, onTick, onComplete);

    /// <summary>Counts down to an opening time, then to the closing time, both in the server's ticks.</summary>
    public void PlayFlowLoopTime(
        TimeTickTypes type, Component? target, long openTime, long closeTime, Action<TimeSpan>? onOpenTick, Action<TimeSpan>? onCloseTick,
        Action? onComplete = null) =>
        GetTimer(target)?.PlayLoopTimer(type, ToLocal(new DateTime(openTime)), ToLocal(new DateTime(closeTime)), onOpenTick, onCloseTick, onComplete);

    public void StopFlowTime(Component? target) => target.Live()?.Node.Get<TimerComponent>()?.StopTimer();

    /// <summary>Runs one of two actions, by whether the server's clock has reached a time in ticks.</summary>
    public void CheckAndDoAction(long distTime, Action? trueAction, Action? falseAction) =>
        (GetCurrentTime(false).Ticks >= distTime ? trueAction : falseAction)?.Invoke();

    public void CheckAndDoAction(DateTime distTime, bool isLocalTime, Action? trueAction, Action? falseAction) =>
        (GetCurrentTime(isLocalTime) >= distTime ? trueAction : falseAction)?.Invoke();

    /// <summary>The next time that it is this hour on one of these days.</summary>
    public DateTime GetTargetDate(IReadOnlyCollection<DayOfWeek> dayOfWeek, int hour, bool isLocalTime)
    {
        DateTime now = GetCurrentTime(isLocalTime);
        // Stepping whole seconds keeps what lies below a second.
        TimeSpan fraction = TimeSpan.FromTicks(now.Ticks % TimeSpan.TicksPerSecond);
        DateTime day = now.Date;
        if (!dayOfWeek.Contains(day.DayOfWeek) || now.Hour >= hour)
            do day = day.AddDays(1);
            while (!dayOfWeek.Contains(day.DayOfWeek));
        return day.AddHours(hour) + fraction;
    }

    public static DateTime ToLocal(DateTime time) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(time, DateTimeKind.Utc), Clock.Zone);

    static TimerComponent? GetTimer(Component? target)
    {
        if (target.Live() is not { Node: { } node })
        {
            Debug.LogError("target == null");
            return null;
        }
        node.Active = true;
        return node.GetOrAddComponent<TimerComponent>();
    }
}
