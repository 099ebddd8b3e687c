using System.Globalization;
using Ardo.Data;
using money_meta;

namespace Ardo.Core;

/// <summary>Formats numbers, times and amounts for the UI.</summary>
public static class UiFormat
{
    const string LACKS = "[E82222]";
    const int FROM_TO = 52521, DAYS = 20101, HOURS = 20103, MINUTES = 23519, SECONDS = 23531;
    const int LEFT_DAYS = 23554, LEFT_HOURS = 23555, LEFT_MINUTES = 23556, LEFT_SECONDS = 23557;

    /// <summary>Returns a number such as "12,500".</summary>
    public static string Number(long count) => count.ToString("n0", CultureInfo.CurrentCulture);

    /// <summary>Returns a number such as "12,500", or "" for null.</summary>
    public static string Number(long? count) => count is { } known ? Number(known) : "";

    /// <summary>Returns a ratio such as "8/20", for an existing and a required or maximum amount.</summary>
    public static string Ratio(long has, long needs) => $"{Number(has)}/{Number(needs)}";

    /// <summary>
    /// Returns the amount that the player has and the required one, such as "3/5", with or without separators for thousands. The first one is red if it is too
    /// small.
    /// </summary>
    public static string Price(long has, long needs, bool grouped = true)
    {
        (string held, string needed) = grouped ? (Number(has), Number(needs)) : ($"{has}", $"{needs}");
        return has < needs ? $"{LACKS}{held}[-]/{needed}" : $"{held}/{needed}";
    }

    /// <summary>Returns an amount such as "400 gold".</summary>
    public static string Amount(money_type_e money, long count, int value = 0) => $"{Number(count)} {Money(money, value)}";

    /// <summary>Returns a currency's name for use within a sentence, such as "gold". Only item names keep their capital letters.</summary>
    public static string Money(money_type_e money, int value = 0)
    {
        string name = GameDataFunc.GetMoneyLocalizeName(money, value);
        return money == money_type_e.item ? name : name.ToLower(CultureInfo.CurrentCulture);
    }

    /// <summary>Returns a date such as "28 Dec", with the year if it isn't the current one.</summary>
    public static string Day(DateTime local) =>
        local.ToString(local.Year == TimeManager.Instance.GetCurrentTime(true).Year ? "d MMM" : "d MMM yyyy", CultureInfo.CurrentCulture);

    /// <summary>Returns a date in figures such as "2024.03.05", or in another form. For the guild's windows.</summary>
    public static string Date(DateTime local, string form = "yyyy.MM.dd") => local.ToString(form, CultureInfo.InvariantCulture);

    /// <summary>Returns a time such as "18:05".</summary>
    public static string Hour(DateTime local) => local.ToString("HH:mm", CultureInfo.InvariantCulture);

    /// <summary>Formats a time of day with its seconds, like "18:05:33".</summary>
    public static string HourToSecond(DateTime local) => local.ToString("HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Returns a time such as "9:05", for the clock of the main screen.</summary>
    public static string TimeOfDay(DateTime local) => local.ToString("H:mm", CultureInfo.InvariantCulture);

    /// <summary>Returns a date such as "Mon, 28 Dec".</summary>
    public static string Weekday(DateTime local) => $"{TimeManager.GetDayOfWeekString((int)local.DayOfWeek)}, {Day(local)}";

    /// <summary>Returns a date such as "12.28(Mon)", for the rows of a schedule.</summary>
    public static string ScheduleDay(DateTime local) =>
        $"{local.ToString("MM.dd", CultureInfo.InvariantCulture)}({TimeManager.GetLocalizeDay(local.DayOfWeek)})";

    /// <summary>Returns a time such as "9 : 05", for the columns of a schedule.</summary>
    public static string ScheduleHour(DateTime local) => local.ToString("H : mm", CultureInfo.InvariantCulture);

    /// <summary>Returns a date and time such as "28 Dec, 18:05".</summary>
    public static string DateAndHour(DateTime local) => $"{Day(local)}, {Hour(local)}";

    /// <summary>Returns a period such as "28 Dec to 4 Jan" from two formatted dates or times.</summary>
    public static string Period(string from, string to) => LocalizeText.Translation(FROM_TO, from, to);

    /// <summary>Converts a server time in ticks to local time.</summary>
    public static DateTime Local(long serverTicks) => TimeManager.ToLocal(new DateTime(serverTicks));

    /// <summary>Returns a time such as "02:15", or "01:02:15" from one hour on. For running clocks.</summary>
    public static string Clock(TimeSpan time) => time < TimeSpan.Zero ? Clock(TimeSpan.Zero)
        : time.TotalHours < 1 ? $"{time.Minutes:00}:{time.Seconds:00}" : LongClock(time);

    /// <summary>Returns a time with its hours, such as "00:02:15".</summary>
    public static string LongClock(TimeSpan time) =>
        time < TimeSpan.Zero ? LongClock(TimeSpan.Zero) : $"{(int)time.TotalHours:00}:{time.Minutes:00}:{time.Seconds:00}";

    /// <summary>Returns a time of less than a day such as "5:03:09".</summary>
    public static string HourClock(TimeSpan time) => $"{time.Hours}:{time.Minutes:00}:{time.Seconds:00}";

    public static string Clock(double seconds) => Clock(TimeSpan.FromSeconds(seconds));

    /// <summary>Returns the remaining time of a buff in minutes and seconds, rounded up, such as "1 : 02".</summary>
    public static string Remaining(TimeSpan left)
    {
        (int minutes, int seconds) = Math.DivRem(Math.Max(0, (int)Math.Ceiling(left.TotalSeconds)), 60);
        return $"{minutes} : {seconds:00}";
    }

    /// <summary>Returns a time such as "02:15", without hours: 65 minutes are "65:00".</summary>
    public static string Minutes(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>Returns the remaining time of a match such as "9:05".</summary>
    public static string MatchClock(int seconds) => $"{Math.Max(0, seconds) / 60}:{Math.Max(0, seconds) % 60:00}";

    /// <summary>Returns the remaining time of a war in minutes and seconds, such as "04 : 07".</summary>
    public static string WarClock(TimeSpan time) => time < TimeSpan.Zero ? WarClock(TimeSpan.Zero) : $"{(int)time.TotalMinutes:00} : {time.Seconds:00}";

    /// <summary>Returns days, hours, minutes and seconds, for texts that contain all of them.</summary>
    public static object[] Parts(TimeSpan left) => [(int)left.TotalDays, left.Hours, left.Minutes, left.Seconds];

    /// <summary>Returns a time with hundredths of a second such as "02:15.07", without hours. For the clocks of dungeons and games.</summary>
    public static string Split(TimeSpan time) => $"{Minutes(Math.Max(0, (int)time.TotalSeconds))}.{Math.Max(0, time.Milliseconds) / 10:00}";

    /// <summary>Returns a remaining time such as "01:02:15", or only the days from one day on.</summary>
    public static string Countdown(TimeSpan left) => left.TotalDays < 1 ? Clock(left) : LocalizeText.Translation(DAYS, (int)left.TotalDays);

    /// <summary>Returns a remaining time such as " 1:05" or " 1:02:15", or only the days from one day on. For timers that stand alone.</summary>
    public static string RemainingClock(TimeSpan left) => left.TotalDays >= 1 ? Countdown(left)
        : left.TotalHours < 1 ? $" {left.Minutes}:{left.Seconds:00}" : $" {left.Hours}:{left.Minutes:00}:{left.Seconds:00}";

    /// <summary>Returns a remaining time in its two largest units, such as "2 h 05 min".</summary>
    public static string TimeLeft(TimeSpan left) => TimeManager.GetDefaultTimeText(left < TimeSpan.Zero ? TimeSpan.Zero : left);

    /// <summary>Returns a remaining time in all its units, such as "2 h 5 min 7 s".</summary>
    public static string TimeLeftInFull(TimeSpan left) => left switch
    {
        { TotalDays: >= 1 } => LocalizeText.Translation(LEFT_DAYS, left.Days, left.Hours, left.Minutes, left.Seconds),
        { TotalHours: >= 1 } => LocalizeText.Translation(LEFT_HOURS, left.Hours, left.Minutes, left.Seconds),
        { TotalMinutes: >= 1 } => LocalizeText.Translation(LEFT_MINUTES, left.Minutes, left.Seconds),
        _ => LocalizeText.Translation(LEFT_SECONDS, Math.Max(0, left.Seconds)),
    };

    /// <summary>Returns a fixed duration such as "30 min".</summary>
    public static string Duration(TimeSpan whole) => whole switch
    {
        { TotalDays: >= 1 } => TimeLeft(whole),
        { Hours: > 0, Minutes: 0 } => LocalizeText.Translation(HOURS, whole.Hours),
        { Hours: 0, Minutes: > 0, Seconds: 0 } => LocalizeText.Translation(MINUTES, whole.Minutes),
        { TotalMinutes: < 1 } => LocalizeText.Translation(SECONDS, whole.Seconds),
        _ => TimeLeft(whole),
    };
}
