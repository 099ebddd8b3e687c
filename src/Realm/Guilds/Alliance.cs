using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>An alliance of guilds.</summary>
public sealed class Alliance
{
    /// <summary>The alliance's id; 0 in the empty object that the store returns for an unknown id.</summary>
    public long Id { get; set; }

    public string Name { get; set; } = "";
    public int Emblem { get; set; }
    public string Introduction { get; set; } = "";
    public string Notice { get; set; } = "";

    /// <summary>Whether guilds that apply are accepted automatically.</summary>
    public bool TakesAll { get; set; }

    /// <summary>The minimum level of the master of a guild that applies.</summary>
    public int LeastLevel { get; set; } = 1;

    /// <summary>The lowest grade with which a guild may bid for territories.</summary>
    public GuildGrade_e WarGrade { get; set; } = GuildGrade_e.Master;

    public List<AllianceGuild> Guilds { get; set; } = [];

    /// <summary>Guilds that have applied, in the order of their applications.</summary>
    public List<AllianceGuild> Applicants { get; set; } = [];

    internal AllianceGuild? Find(long guild) => Guilds.Find(one => one.Id == guild);

    /// <summary>The id of the leading guild.</summary>
    internal long Master => Guilds.Find(one => one.Grade == GuildGrade_e.Master)?.Id ?? 0;

    /// <summary>The id of the deputy guild; 0 for none.</summary>
    internal long Deputy => Guilds.Find(one => one.Grade == GuildGrade_e.SemiMaster)?.Id ?? 0;
}
