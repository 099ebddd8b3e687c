using Ardo.Realm.Quests;

namespace Ardo.Realm.Rules;

/// <summary>Days that begin at the reset hour, where the realm stands, and weeks that begin on Mondays.</summary>
sealed class Calendar(GameServer server)
{
    public const int CycleDays = 7;

    /// <summary>How long people do without somebody once an errand is done. There are always enough others until then.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromMinutes(20);

    /// <summary>When the present day began.</summary>
    public DateTime Today => DayOf(server.Now);

    public DayOfWeek Weekday => Local(Today).DayOfWeek;

    public DateTime Tomorrow => DayAfter(server.Now, 1);

    /// <summary>When the present period began; what was done before it counts no more.</summary>
    public DateTime Begin(QuestPeriod period, QuestLog log) => period switch
    {
        QuestPeriod.Pause => server.Now - Pause,
        QuestPeriod.Day => Today,
        QuestPeriod.Week => DayOf(Today.AddDays(-(((int)Local(Today).DayOfWeek + 6) % 7)).AddHours(2)),
        QuestPeriod.Cycle => log.CycleBegan,
        _ => DateTime.MinValue,
    };

    /// <summary>Some can be done at certain hours only, the last of which belongs to them.</summary>
    public bool IsHourOf(quest_meta.quest_data row) => row is { Clear_time_start: 0 } or { Clear_time_end: 0 }
        || (Local(server.Now).Hour is var hour && row.Clear_time_start <= hour && hour <= row.Clear_time_end);

    /// <summary>When the day began, or begins, that comes so many days after this moment's.</summary>
    public DateTime DayAfter(DateTime time, int days) => DayOf(DayOf(time).AddDays(days).AddHours(12));

    TimeZoneInfo Zone => server.Settings.Clock.LocalTimeZone;

    DateTime DayOf(DateTime time)
    {
        int hour = server.Data.Limits.reset_hour;
        DateTime day = Local(time).AddHours(-hour).Date.AddHours(hour);
        // An hour that the clocks skip is the next one.
        return TimeZoneInfo.ConvertTimeToUtc(Zone.IsInvalidTime(day) ? day.AddHours(1) : day, Zone);
    }

    DateTime Local(DateTime time) => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(time, Zone), DateTimeKind.Unspecified);
}
