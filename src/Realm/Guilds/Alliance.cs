using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A league of guilds.</summary>
public sealed class Alliance
{
    /// <summary>0 for one that doesn't exist.</summary>
    public long Id { get; set; }

    public string Name { get; set; } = "";
    public int Emblem { get; set; }
    public string Introduction { get; set; } = "";
    public string Notice { get; set; } = "";

    /// <summary>Whichever guild applies belongs to it at once.</summary>
    public bool TakesAll { get; set; }

    /// <summary>The least level of the master of a guild that applies.</summary>
    public int LeastLevel { get; set; } = 1;

    /// <summary>The lowest grade of a guild that may ask for beacons.</summary>
    public GuildGrade_e WarGrade { get; set; } = GuildGrade_e.Master;

    public List<AllianceGuild> Guilds { get; set; } = [];

    /// <summary>The oldest application first.</summary>
    public List<AllianceGuild> Applicants { get; set; } = [];

    internal AllianceGuild? Find(long guild) => Guilds.Find(one => one.Id == guild);

    /// <summary>The guild that leads it.</summary>
    internal long Master => Guilds.Find(one => one.Grade == GuildGrade_e.Master)?.Id ?? 0;

    /// <summary>Its deputy; 0 for none.</summary>
    internal long Deputy => Guilds.Find(one => one.Grade == GuildGrade_e.SemiMaster)?.Id ?? 0;
}
