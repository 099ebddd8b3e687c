namespace Ardo.Realm.Guilds;

/// <summary>A guild's progress in raids.</summary>
[StoredAs("GuildCellar")]
public sealed class GuildRaidState
{
    /// <summary>The index of the highest step that the guild has cleared, by dungeon.</summary>
    public Dictionary<int, int> Cleared { get; set; } = [];

    /// <summary>The last opened raid of each zone.</summary>
    public Dictionary<int, OpenGuildRaid> Rooms { get; set; } = [];
}
