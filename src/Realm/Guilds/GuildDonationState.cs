namespace Ardo.Realm.Guilds;

/// <summary>How many times a character has donated on a day, in all its guilds.</summary>
[StoredAs("GuildGifts")]
public sealed class GuildDonationState
{
    [PastDate]
    public DateTime Day { get; set; }
    public int Count { get; set; }

    /// <summary>How many times the character has reset the daily limit of donations on that day.</summary>
    public int Renewals { get; set; }
}
