using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The game server's clock, on which opening times, resets and countdowns are based.</summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    ServerTime? m_CurServerTime;

    public bool isInit { get; private set; }

    public ServerTime? getServerTime => m_CurServerTime;

    /// <summary>The server's current time in UTC ticks.</summary>
    public static long ServerTicks => DataManager.Instance.Access<ServerTime>().p_ServerTime;

    /// <summary>The current game day in local time. It starts at the reset hour, not at midnight.</summary>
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

    /// <summary>Returns the server's time. Before the first time message it is the device's time.</summary>
    public DateTime GetCurrentTime(bool isLocalTime)
    {
        DateTime now = m_CurServerTime is null ? Clock.UtcNow : new DateTime(m_CurServerTime.p_ServerTime, DateTimeKind.Utc);
        return isLocalTime ? ToLocal(now) : now;
    }

    /// <summary>Starts a countdown on the target's node to a server time in ticks.</summary>
    public void PlayFlowTime(TimeTickTypes type, Component? target, long distTime, Action<TimeSpan>? onTick = null, Action? onComplete = null) =>
        PlayFlowTime(type, target, ToLocal(new DateTime(distTime)), onTick, onComplete);

    public void PlayFlowTime(TimeTickTypes type, Component? target, DateTime distTime, Action<TimeSpan>? onTick = null, Action? onComplete = null) =>
        GetTimer(target)?.PlayTimer(type, distTime, onTick, onComplete);

    /// <summary>Starts a countdown to an opening time and then one to the closing time, both as server time in ticks.</summary>
    public void PlayFlowLoopTime(
        TimeTickTypes type, Component? target, long openTime, long closeTime, Action<TimeSpan>? onOpenTick, Action<TimeSpan>? onCloseTick,
        Action? onComplete = null) =>
        GetTimer(target)?.PlayLoopTimer(type, ToLocal(new DateTime(openTime)), ToLocal(new DateTime(closeTime)), onOpenTick, onCloseTick, onComplete);

    public void StopFlowTime(Component? target) => target.Live()?.Node.Get<TimerComponent>()?.StopTimer();

    /// <summary>Calls trueAction if the server's time has reached distTime (in ticks), otherwise falseAction.</summary>
    public void CheckAndDoAction(long distTime, Action? trueAction, Action? falseAction) =>
        (GetCurrentTime(false).Ticks >= distTime ? trueAction : falseAction)?.Invoke();

    public void CheckAndDoAction(DateTime distTime, bool isLocalTime, Action? trueAction, Action? falseAction) =>
        (GetCurrentTime(isLocalTime) >= distTime ? trueAction : falseAction)?.Invoke();

    /// <summary>Returns the given hour on the next of these weekdays, which can be today.</summary>
    public DateTime GetTargetDate(IReadOnlyCollection<DayOfWeek> dayOfWeek, int hour, bool isLocalTime)
    {
        DateTime now = GetCurrentTime(isLocalTime);
        // Keeps the fraction of the current second, so that the remaining time is a whole number of seconds.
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
