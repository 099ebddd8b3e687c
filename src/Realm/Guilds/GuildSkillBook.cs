namespace Ardo.Realm.Guilds;

/// <summary>The skills of a guild, by their rows of the buff table.</summary>
public sealed class GuildSkillBook
{
    public Dictionary<int, GuildSkill> Skills { get; set; } = [];
}
