namespace Ardo.Realm.Guilds;

/// <summary>The running quests of a guild by their table row.</summary>
[StoredAs("GuildTaskBook")]
public sealed class GuildQuestState
{
    public Dictionary<int, GuildQuestProgress> Tasks { get; set; } = [];
}
