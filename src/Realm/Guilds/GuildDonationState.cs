namespace Ardo.Realm.Guilds;

/// <summary>The donations of one day to all guilds: those of an account's characters together, or those of a single bot.</summary>
[StoredAs("GuildGifts")]
public sealed class GuildDonationState
{
    [PastDate]
    public DateTime Day { get; set; }
    public int Count { get; set; }

    /// <summary>How many times the daily limit of donations was reset on that day.</summary>
    public int Renewals { get; set; }
}
