using Ardo.Data;

namespace Ardo.Core;

// Resets and opening times, and times as texts.
public sealed partial class TimeManager
{
    /// <summary>The next daily reset in the player's time, and the seconds until it.</summary>
    public static DateTime GetNextInitTime(out float remainTime)
    {
        DateTime now = Instance.GetCurrentTime(true);
        DateTime reset = now.Date.AddHours(ConfigManager.Instance.config.reset_hour);
        if (reset <= now) reset = reset.AddDays(1);
        remainTime = (float)Math.Ceiling((reset - now).TotalSeconds);
        return reset.AddTicks(now.Ticks % TimeSpan.TicksPerSecond);
    }

    /// <summary>Until a time of the server; less than nothing when it is over.</summary>
    public static TimeSpan GetRemainTimeSpan(DateTime dtEnd) => dtEnd - Instance.GetCurrentTime(false);

    /// <summary>Whether it is now between two dates of a table, in the player's time.</summary>
    public static bool IsNow(string start, string end)
    {
        DateTime now = Instance.GetCurrentTime(true);
        return StringEx.GetDatetime(start) <= now && now <= StringEx.GetDatetime(end);
    }

    /// <summary>A remaining time in its two greatest units.</summary>
    public static string GetDefaultTimeText(TimeSpan ts) => ts switch
    {
        { Days: > 0 } => LocalizeText.Translation(23534, ts.Days),
        { Hours: > 0 } => LocalizeText.Translation(23533, ts.Hours, ts.Minutes.ToString("D2")),
        { Minutes: > 0 } => LocalizeText.Translation(23532, ts.Minutes.ToString("D2"), ts.Seconds.ToString("D2")),
        _ => LocalizeText.Translation(23531, ts.Seconds.ToString("D2")),
    };

    /// <summary>"Online", or how long ago a player left.</summary>
    public static string GetConnectTimeText(bool isConnect, long lastLogoutDate, ServerTime? serverTime = null)
    {
        if (isConnect) return LocalizeText.Translation(21017);
        long now = serverTime?.p_ServerTime ?? ServerTicks;
        TimeSpan gone = TimeSpan.FromTicks(now - lastLogoutDate);
        return gone.TotalMinutes switch
        {
            < 1 => LocalizeText.Translation(50518),
            < 60 => LocalizeText.Translation(50504, (int)gone.TotalMinutes),
            < 1440 => LocalizeText.Translation(50520, (int)gone.TotalHours),
            _ => LocalizeText.Translation(50521, (int)gone.TotalDays),
        };
    }

    /// <summary>The day's short name; Sunday is 0.</summary>
    public static string GetDayOfWeekString(int dayOfWeek) => LocalizeText.Translation(900977306 + dayOfWeek);
}
