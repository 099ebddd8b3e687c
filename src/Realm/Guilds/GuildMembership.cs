namespace Ardo.Realm.Guilds;

/// <summary>The guild of a character. What stands here stands in the guild too.</summary>
[StoredAs("Membership")]
public sealed class GuildMembership
{
    /// <summary>0 for none.</summary>
    public long Guild { get; set; }

    /// <summary>The guild whose answer the character waits for; 0 for none.</summary>
    public long AppliedTo { get; set; }

    /// <summary>When he last left a guild of his own will.</summary>
    [PastDate]
    public DateTime? LeftAt { get; set; }
}
