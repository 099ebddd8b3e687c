using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A guild that belongs to an alliance or has applied to one.</summary>
public sealed class AllianceGuild
{
    public long Id { get; set; }

    public GuildGrade_e Grade { get; set; } = GuildGrade_e.Normal;

    /// <summary>When the guild joined or applied.</summary>
    [PastDate]
    public DateTime Since { get; set; }

    /// <summary>Contributions of the guild's members since it joined.</summary>
    public int Contribution { get; set; }
}
