namespace Ardo.Wire;

/// <summary>
/// When guilds fight. Challenges stand for a full hour, and each takes one of a guild's places; the people of the coast look in at half past, and take none.
/// </summary>
public static class GuildWarSchedule
{
    public const int GuestsMinute = 30;

    /// <summary>A challenge stands for one of these hours of an evening, so many days later.</summary>
    public const int DaysAhead = 3, FirstHour = 20, LastHour = 23;

    /// <summary>How long whoever leads at a beacon has to answer another guild.</summary>
    public const int TruceSeconds = 15;

    /// <summary>Whether a war that begins then takes a place of both guilds.</summary>
    public static bool TakesPlace(DateTime start, TimeZoneInfo zone) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(start, DateTimeKind.Utc), zone) is not { Minute: GuestsMinute, Second: 0 };
}
