using Ardo.Data;

namespace Ardo.Core;

// Reset times, opening times, and texts for times.
public sealed partial class TimeManager
{
    const int DAYS = 23534, HOURS = 23533, MINUTES = 23532, SECONDS = 23531;
    const int ONLINE = 21017, JUST_NOW = 50518, MINUTES_AGO = 50504, HOURS_AGO = 50520, DAYS_AGO = 50521;

    /// <summary>Returns the next daily reset in local time, and the seconds until then.</summary>
    public static DateTime GetNextInitTime(out float remainTime)
    {
        DateTime now = Instance.GetCurrentTime(true);
        DateTime reset = Today.AddDays(1).AddHours(ConfigManager.Instance.config.reset_hour);
        remainTime = (float)Math.Ceiling((reset - now).TotalSeconds);
        return reset.AddTicks(now.Ticks % TimeSpan.TicksPerSecond);
    }

    /// <summary>Returns the time until a server time; negative if that has passed.</summary>
    public static TimeSpan GetRemainTimeSpan(DateTime dtEnd) => dtEnd - Instance.GetCurrentTime(false);

    /// <summary>Whether the current local time is between two dates from a table, both inclusive.</summary>
    public static bool IsNow(string start, string end)
    {
        DateTime now = Instance.GetCurrentTime(true);
        return StringEx.GetDatetime(start) <= now && now <= StringEx.GetDatetime(end);
    }

    /// <summary>Returns a text with the two largest units of a remaining time. From one day on, the text only contains the days.</summary>
    public static string GetDefaultTimeText(TimeSpan ts) => ts switch
    {
        { Days: > 0 } => LocalizeText.Translation(DAYS, ts.Days),
        { Hours: > 0 } => LocalizeText.Translation(HOURS, ts.Hours, ts.Minutes.ToString("D2")),
        { Minutes: > 0 } => LocalizeText.Translation(MINUTES, ts.Minutes.ToString("D2"), ts.Seconds.ToString("D2")),
        _ => LocalizeText.Translation(SECONDS, ts.Seconds.ToString("D2")),
    };

    /// <summary>Returns "online", or how long ago a player logged out.</summary>
    public static string GetConnectTimeText(bool isConnect, long lastLogoutDate, ServerTime? serverTime = null)
    {
        if (isConnect) return LocalizeText.Translation(ONLINE);
        long now = serverTime?.p_ServerTime ?? ServerTicks;
        TimeSpan gone = TimeSpan.FromTicks(now - lastLogoutDate);
        return gone.TotalMinutes switch
        {
            < 1 => LocalizeText.Translation(JUST_NOW),
            < 60 => LocalizeText.Translation(MINUTES_AGO, (int)gone.TotalMinutes),
            < 1440 => LocalizeText.Translation(HOURS_AGO, (int)gone.TotalHours),
            _ => LocalizeText.Translation(DAYS_AGO, (int)gone.TotalDays),
        };
    }

    /// <summary>Returns the short name of a weekday; 0 is Sunday.</summary>
    public static string GetDayOfWeekString(int dayOfWeek) => LocalizeText.Translation(900977306 + dayOfWeek);
}
