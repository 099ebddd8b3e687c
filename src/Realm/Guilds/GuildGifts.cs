namespace Ardo.Realm.Guilds;

/// <summary>How often somebody has given something to guilds on a day, whichever they were.</summary>
public sealed class GuildGifts
{
    [Past]
    public DateTime Day { get; set; }
    public int Count { get; set; }

    /// <summary>How often he began to count anew.</summary>
    public int Renewals { get; set; }
}
