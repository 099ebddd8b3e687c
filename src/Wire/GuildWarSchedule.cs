namespace Ardo.Wire;

/// <summary>
/// When guild wars take place. Wars between guilds start on the hour and take one battle slot of each guild; those against bot guilds start at half past and
/// take none.
/// </summary>
public static class GuildWarSchedule
{
    public const int GuestsMinute = 30;

    /// <summary>Days between a challenge and its war, and the first and the last hour at which the war can start.</summary>
    public const int DaysAhead = 3, FirstHour = 20, LastHour = 23;

    /// <summary>Seconds in which a guild's leader can answer another guild's proposal of an alliance in a territory war.</summary>
    public const int TruceSeconds = 15;

    /// <summary>Whether a war that starts at this time takes a battle slot of both guilds.</summary>
    public static bool TakesPlace(DateTime start, TimeZoneInfo zone) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(start, DateTimeKind.Utc), zone) is not { Minute: GuestsMinute, Second: 0 };
}
