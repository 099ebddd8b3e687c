namespace Ardo.Realm.Guilds;

/// <summary>The skills of a guild, by their rows of the buff table.</summary>
[StoredAs("GuildSkillBook")]
public sealed class GuildBuffState
{
    public Dictionary<int, GuildBuffLevel> Skills { get; set; } = [];
}
