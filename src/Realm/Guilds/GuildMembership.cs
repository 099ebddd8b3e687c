namespace Ardo.Realm.Guilds;

/// <summary>A character's guild. The guild stores the same in its list of members.</summary>
[StoredAs("Membership")]
public sealed class GuildMembership
{
    /// <summary>The id of the guild; 0 for none.</summary>
    public long Guild { get; set; }

    /// <summary>The guild to which the character has applied; 0 for none.</summary>
    public long AppliedTo { get; set; }

    /// <summary>When the character last left a guild voluntarily.</summary>
    [PastDate]
    public DateTime? LeftAt { get; set; }
}
