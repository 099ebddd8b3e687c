namespace Ardo.Realm.Guilds;

/// <summary>Until when guilds have been paid for their places.</summary>
[StoredAs("GuildSeason")]
public sealed class GuildPayoutState
{
    /// <summary>0 before the first one.</summary>
    public int Season { get; set; }

    public int Week { get; set; }
}
