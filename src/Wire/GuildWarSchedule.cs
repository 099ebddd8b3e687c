namespace Ardo.Wire;

/// <summary>
/// Defines when guild wars take place. Wars between players' guilds start on the hour and take up one battle slot of each guild. Wars against bot guilds start
/// at half past the hour and take up no slot.
/// </summary>
public static class GuildWarSchedule
{
    public const int GuestsMinute = 30;

    /// <summary>
    /// DaysAhead: days between a challenge and the war. FirstHour and LastHour: the first and the last hour of the day at which the war can start.
    /// </summary>
    public const int DaysAhead = 3, FirstHour = 20, LastHour = 23;

    /// <summary>Seconds in which a guild's leader can answer another guild's proposal of an alliance in a territory war.</summary>
    public const int TruceSeconds = 15;

    /// <summary>Whether a war that starts at this time takes a battle slot of both guilds.</summary>
    public static bool TakesPlace(DateTime start, TimeZoneInfo zone) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(start, DateTimeKind.Utc), zone) is not { Minute: GuestsMinute, Second: 0 };
}
