using Ardo.Realm.Quests;

namespace Ardo.Realm.Rules;

/// <summary>The clocks where the realm stands, days that begin there at the reset hour, and weeks that begin on Mondays.</summary>
sealed class Calendar(GameServer server)
{
    public const int CycleDays = 7;

    /// <summary>How long people do without somebody once an errand is done. There are always enough others until then.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromMinutes(20);

    public TimeZoneInfo Zone => server.Settings.Clock.LocalTimeZone;

    /// <summary>What the clocks show.</summary>
    public DateTime LocalNow => Local(server.Now);

    /// <summary>When the present day began.</summary>
    public DateTime Today => DayOf(server.Now);

    public DayOfWeek Weekday => Local(Today).DayOfWeek;

    public DateTime Tomorrow => DayAfter(server.Now, 1);

    /// <summary>When the present period began; what was done before it counts no more.</summary>
    public DateTime StartOf(QuestPeriod period, QuestLog log) => period switch
    {
        QuestPeriod.Pause => server.Now - Pause,
        QuestPeriod.Day => Today,
        QuestPeriod.Week => DayOf(Today.AddDays(-(((int)Local(Today).DayOfWeek + 6) % 7)).AddHours(2)),
        QuestPeriod.Cycle => log.CycleBegan,
        _ => DateTime.MinValue,
    };

    /// <summary>Some can be done at certain hours only, the last of which belongs to them.</summary>
    public bool IsHourOf(quest_meta.quest_data row) => row is { Clear_time_start: 0 } or { Clear_time_end: 0 }
        || (LocalNow.Hour is var hour && row.Clear_time_start <= hour && hour <= row.Clear_time_end);

    /// <summary>When the day began, or begins, that comes so many days after this moment's.</summary>
    public DateTime DayAfter(DateTime time, int days) => DayOf(DayOf(time).AddDays(days).AddHours(12));

    /// <summary>The month to which a moment's day belongs.</summary>
    public (int Year, int Month) MonthOf(DateTime time)
    {
        DateTime day = Local(time).AddHours(-server.Data.Config.reset_hour);
        return (day.Year, day.Month);
    }

    /// <summary>When the hour of a moment began by the clocks, or whatever else is counted from midnight.</summary>
    public DateTime HourOf(DateTime time, TimeSpan length)
    {
        TimeSpan offset = Zone.GetUtcOffset(time);
        return new DateTime((time + offset).Ticks / length.Ticks * length.Ticks, DateTimeKind.Utc) - offset;
    }

    /// <summary>When the clocks show this. An hour that they skip is the next one.</summary>
    public DateTime FromLocal(DateTime local) => TimeZoneInfo.ConvertTimeToUtc(Zone.IsInvalidTime(local) ? local.AddHours(1) : local, Zone);

    DateTime DayOf(DateTime time)
    {
        int hour = server.Data.Config.reset_hour;
        return FromLocal(Local(time).AddHours(-hour).Date.AddHours(hour));
    }

    DateTime Local(DateTime time) =>
        DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(time, DateTimeKind.Utc), Zone), DateTimeKind.Unspecified);
}
