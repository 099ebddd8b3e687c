namespace Ardo.Realm.Guilds;

/// <summary>What a guild is at, by the rows of the table of its quests.</summary>
[StoredAs("GuildTaskBook")]
public sealed class GuildQuestState
{
    public Dictionary<int, GuildQuestProgress> Tasks { get; set; } = [];
}
