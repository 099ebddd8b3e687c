using Ardo.Realm.Quests;

namespace Ardo.Realm.Rules;

/// <summary>The realm's local time. Days begin at the reset hour, and weeks on Mondays.</summary>
sealed class Calendar(GameServer server)
{
    public const int CycleDays = 7;

    /// <summary>How long a player has to wait before a completed quest with <see cref="QuestPeriod.Pause"/> can be done again.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromMinutes(20);

    public TimeZoneInfo Zone => server.Settings.Clock.LocalTimeZone;

    public DateTime LocalNow => Local(server.Now);

    /// <summary>When the current game day began, in UTC.</summary>
    public DateTime Today => DayOf(server.Now);

    public DayOfWeek Weekday => Local(Today).DayOfWeek;

    public DateTime Tomorrow => DayAfter(server.Now, 1);

    /// <summary>When the current period began. A quest can be done again if it was last completed before this time.</summary>
    public DateTime StartOf(QuestPeriod period, QuestLog log) => period switch
    {
        QuestPeriod.Pause => server.Now - Pause,
        QuestPeriod.Day => Today,
        QuestPeriod.Week => DayOf(Today.AddDays(-(((int)Local(Today).DayOfWeek + 6) % 7)).AddHours(2)),
        QuestPeriod.Cycle => log.CycleBegan,
        _ => DateTime.MinValue,
    };

    /// <summary>Whether the quest can be done at this hour. Some quests have a first and a last hour, both inclusive.</summary>
    public bool IsHourOf(quest_meta.quest_data row) => row is { Clear_time_start: 0 } or { Clear_time_end: 0 }
        || (LocalNow.Hour is var hour && row.Clear_time_start <= hour && hour <= row.Clear_time_end);

    /// <summary>Returns the start of the game day that is this many days after the game day of the given time.</summary>
    public DateTime DayAfter(DateTime time, int days) => DayOf(DayOf(time).AddDays(days).AddHours(12));

    /// <summary>Returns the month to which the game day of the given time belongs.</summary>
    public (int Year, int Month) MonthOf(DateTime time)
    {
        DateTime day = Local(time).AddHours(-server.Data.Config.reset_hour);
        return (day.Year, day.Month);
    }

    /// <summary>
    /// Returns the start of the time span that contains the given time. With a length of one hour, this is the last full hour. Spans are counted from local
    /// midnight.
    /// </summary>
    public DateTime HourOf(DateTime time, TimeSpan length)
    {
        TimeSpan offset = Zone.GetUtcOffset(time);
        return new DateTime((time + offset).Ticks / length.Ticks * length.Ticks, DateTimeKind.Utc) - offset;
    }

    /// <summary>Converts a local time to UTC. When the clocks go forward, one hour doesn't exist; a time in it is moved one hour later.</summary>
    public DateTime FromLocal(DateTime local) => TimeZoneInfo.ConvertTimeToUtc(Zone.IsInvalidTime(local) ? local.AddHours(1) : local, Zone);

    DateTime DayOf(DateTime time)
    {
        int hour = server.Data.Config.reset_hour;
        return FromLocal(Local(time).AddHours(-hour).Date.AddHours(hour));
    }

    DateTime Local(DateTime time) =>
        DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(time, DateTimeKind.Utc), Zone), DateTimeKind.Unspecified);
}
