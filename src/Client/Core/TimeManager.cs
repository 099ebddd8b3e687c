using Ardo.Data;

namespace Ardo.Core;

/// <summary>The game server's clock, by which opening times, resets and count-downs go.</summary>
public sealed class TimeManager : Singleton<TimeManager>
{
    ServerTime? m_CurServerTime;

    public bool isInit { get; private set; }

    public ServerTime? getServerTime => m_CurServerTime;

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

    internal static DateTime ToLocal(DateTime time) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(time, DateTimeKind.Utc), Clock.Zone);
}
