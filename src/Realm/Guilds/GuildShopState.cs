namespace Ardo.Realm.Guilds;

/// <summary>How often somebody, or a guild's masters, had its shelves filled anew in a week.</summary>
[StoredAs("GuildShelfWeek")]
public sealed class GuildShopState
{
    [PastDate]
    public DateTime Began { get; set; }

    public int Renewals { get; set; }
}
