using System.Globalization;
using Ardo.Data;
using money_meta;

namespace Ardo.Core;

/// <summary>How numbers, times and amounts read, the same everywhere.</summary>
public static class UiFormat
{
    const string LACKS = "[EC4A4AFF]";
    const int HAVE = 78096, FROM_TO = 52521, DAYS = 20101, HOURS = 20103, MINUTES = 23519, SECONDS = 23531;

    /// <summary>"12,500".</summary>
    public static string Number(long count) => count.ToString("n0", CultureInfo.CurrentCulture);

    /// <summary>Nothing where there is none.</summary>
    public static string Number(long? count) => count is { } known ? Number(known) : "";

    /// <summary>"8/20": how many there are, of how many it takes or holds.</summary>
    public static string Ratio(long has, long needs) => $"{Number(has)}/{Number(needs)}";

    /// <summary>"4 · have 11": how many things something takes, and how many there are; too few are red.</summary>
    public static string Price(long has, long needs)
    {
        string have = LocalizeText.Translation(HAVE, Number(has));
        return $"{Number(needs)} · {(has < needs ? $"{LACKS}{have}[-]" : have)}";
    }

    /// <summary>"400 gold".</summary>
    public static string Amount(money_type_e money, long count, int value = 0) => $"{Number(count)} {Money(money, value)}";

    /// <summary>"gold", as it stands in a sentence. Things keep their capitals.</summary>
    public static string Money(money_type_e money, int value = 0)
    {
        string name = GameDataFunc.GetMoneyLocalizeName(money, value);
        return money == money_type_e.item ? name : name.ToLower(CultureInfo.CurrentCulture);
    }

    /// <summary>"28 Dec" by the player's clock, with the year when it is another one.</summary>
    public static string Day(DateTime local) =>
        local.ToString(local.Year == TimeManager.Instance.GetCurrentTime(true).Year ? "d MMM" : "d MMM yyyy", CultureInfo.CurrentCulture);

    /// <summary>"18:05".</summary>
    public static string Hour(DateTime local) => local.ToString("HH:mm", CultureInfo.InvariantCulture);

    /// <summary>"Mon, 28 Dec".</summary>
    public static string Weekday(DateTime local) => $"{TimeManager.GetDayOfWeekString((int)local.DayOfWeek)}, {Day(local)}";

    /// <summary>"28 Dec, 18:05".</summary>
    public static string DateAndHour(DateTime local) => $"{Day(local)}, {Hour(local)}";

    /// <summary>"28 Dec to 4 Jan": from one of these to another.</summary>
    public static string Period(string from, string to) => LocalizeText.Translation(FROM_TO, from, to);

    /// <summary>A time of the server, by the player's clock.</summary>
    public static DateTime Local(long serverTicks) => TimeManager.ToLocal(new DateTime(serverTicks));

    /// <summary>"2:15", or "1:02:15" from an hour on: a clock that one watches.</summary>
    public static string Clock(TimeSpan time) => time < TimeSpan.Zero ? Clock(TimeSpan.Zero)
        : time.TotalHours < 1 ? $"{time.Minutes}:{time.Seconds:00}" : $"{(int)time.TotalHours}:{time.Minutes:00}:{time.Seconds:00}";

    public static string Clock(double seconds) => Clock(TimeSpan.FromSeconds(seconds));

    /// <summary>"2:15.07": the clock of a race.</summary>
    public static string Split(TimeSpan time) => $"{Clock(time)}.{Math.Max(0, time.Milliseconds) / 10:00}";

    /// <summary>"1:02:15", or whole days while nobody needs a clock yet.</summary>
    public static string Countdown(TimeSpan left) => left.TotalDays < 1 ? Clock(left) : LocalizeText.Translation(DAYS, (int)left.TotalDays);

    /// <summary>"2 h 05 min": a time that is left, in its two greatest units.</summary>
    public static string TimeLeft(TimeSpan left) => TimeManager.GetDefaultTimeText(left < TimeSpan.Zero ? TimeSpan.Zero : left);

    /// <summary>"30 min": how long something lasts, which nobody counts down.</summary>
    public static string Duration(TimeSpan whole) => whole switch
    {
        { TotalDays: >= 1 } => TimeLeft(whole),
        { Hours: > 0, Minutes: 0 } => LocalizeText.Translation(HOURS, whole.Hours),
        { Hours: 0, Minutes: > 0, Seconds: 0 } => LocalizeText.Translation(MINUTES, whole.Minutes),
        { TotalMinutes: < 1 } => LocalizeText.Translation(SECONDS, whole.Seconds),
        _ => TimeLeft(whole),
    };
}
