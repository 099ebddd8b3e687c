namespace Ardo.Realm.Guilds;

/// <summary>The last season and week for which ranking rewards were handed out to guilds.</summary>
[StoredAs("GuildSeason")]
public sealed class GuildPayoutState
{
    /// <summary>0 before the first payout.</summary>
    public int Season { get; set; }

    public int Week { get; set; }
}
