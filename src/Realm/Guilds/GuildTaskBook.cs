namespace Ardo.Realm.Guilds;

/// <summary>What a guild is at, by the rows of the table of its quests.</summary>
public sealed class GuildTaskBook
{
    public Dictionary<int, GuildTask> Tasks { get; set; } = [];
}
