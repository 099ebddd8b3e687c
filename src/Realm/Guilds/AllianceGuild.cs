using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A guild in an alliance, or one that would like to be.</summary>
public sealed class AllianceGuild
{
    public long Id { get; set; }

    public GuildGrade_e Grade { get; set; } = GuildGrade_e.Normal;

    /// <summary>When it joined, or applied.</summary>
    [PastDate]
    public DateTime Since { get; set; }

    /// <summary>What its people have contributed since it joined.</summary>
    public int Contribution { get; set; }
}
