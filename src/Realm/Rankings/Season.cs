namespace Ardo.Realm.Rankings;

/// <summary>A ranking season of four weeks, which starts on a Monday. The seasons are the same on all servers.</summary>
public readonly record struct Season(int Number)
{
    static readonly DateTime s_first = new(2025, 12, 1, 0, 0, 0, DateTimeKind.Utc);
    static readonly TimeSpan s_length = TimeSpan.FromDays(28), s_week = TimeSpan.FromDays(7);

    public DateTime Begins => s_first + ((Number - 1) * s_length);

    public DateTime Ends => Begins + s_length;

    /// <summary>Number of days of the season that have begun; 28 for a whole season.</summary>
    public int Days { get; private init; } = (int)s_length.TotalDays;

    public static Season At(DateTime now)
    {
        Season season = new((int)((now - s_first) / s_length) + 1);
        return season with { Days = (int)(now - season.Begins).TotalDays + 1 };
    }

    /// <summary>Returns the season as it was at the end of a week. The weeks are counted as in <see cref="WeekAt"/>.</summary>
    public static Season AtEndOf(int week) => At(s_first + (week * s_week) - TimeSpan.FromTicks(1));

    /// <summary>Returns the number of the day, counted from the start of the first season.</summary>
    public static int DayAt(DateTime now) => (int)(now - s_first).TotalDays + 1;

    public static int WeekAt(DateTime now) => (int)((now - s_first) / s_week) + 1;

    internal season_rank_info Info() => new() { Season = Number, Season_start = Begins.Ticks, Season_end = Ends.Ticks };
}
