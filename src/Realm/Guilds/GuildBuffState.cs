namespace Ardo.Realm.Guilds;

/// <summary>The buffs of a guild by their id in the buff table.</summary>
[StoredAs("GuildSkillBook")]
public sealed class GuildBuffState
{
    public Dictionary<int, GuildBuffLevel> Skills { get; set; } = [];
}
