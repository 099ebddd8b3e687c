namespace Ardo.Realm.Guilds;

/// <summary>How far a guild has come below its own house.</summary>
[StoredAs("GuildCellar")]
public sealed class GuildRaidState
{
    /// <summary>The place of the last step that was cleared, by the dungeon's number.</summary>
    public Dictionary<int, int> Cleared { get; set; } = [];

    /// <summary>What was opened last in each zone.</summary>
    public Dictionary<int, OpenGuildRaid> Rooms { get; set; } = [];
}
