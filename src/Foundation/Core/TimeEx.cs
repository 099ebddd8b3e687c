namespace Ardo.Core;

/// <summary>Splits a remaining time into days, hours, minutes and seconds.</summary>
public static class TimeEx
{
    const float DAY = 86_400;
    const float HOUR = 3600;
    const float MINUTE = 60;

    /// <summary>Returns the next midnight plus the fraction of the current second in dt, so that the time until then is a whole number of seconds.</summary>
    public static DateTime GetNextDay(DateTime dt) => dt.Date.AddDays(1).AddTicks(dt.Ticks % TimeSpan.TicksPerSecond);

    public static int GetRemainDays(TimeSpan ts) => Whole((float)ts.TotalSeconds / DAY);

    public static int GetRemainHours(TimeSpan ts) => Whole((float)ts.TotalSeconds % DAY / HOUR);

    public static int GetRemainMinutes(TimeSpan ts) => Whole((float)ts.TotalSeconds % HOUR / MINUTE);

    public static int GetRemainSeconds(TimeSpan ts) => Whole((float)ts.TotalSeconds % MINUTE);

    static int Whole(float value) => (int)MathF.Floor(value);
}
