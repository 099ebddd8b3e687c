namespace Ardo.Realm.Guilds;

/// <summary>How many times a character, or the masters of a guild, have restocked the guild shop in a week.</summary>
[StoredAs("GuildShelfWeek")]
public sealed class GuildShopState
{
    [PastDate]
    public DateTime Began { get; set; }

    public int Renewals { get; set; }
}
