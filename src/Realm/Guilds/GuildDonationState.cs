namespace Ardo.Realm.Guilds;

/// <summary>How often somebody has given something to guilds on a day, whichever they were.</summary>
[StoredAs("GuildGifts")]
public sealed class GuildDonationState
{
    [PastDate]
    public DateTime Day { get; set; }
    public int Count { get; set; }

    /// <summary>How often he began to count anew.</summary>
    public int Renewals { get; set; }
}
