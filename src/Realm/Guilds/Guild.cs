using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A guild and its members. Features store their own data about a guild in separate sections.</summary>
public sealed class Guild
{
    /// <summary>The guild's id; 0 in the empty object that the store returns for an unknown id.</summary>
    public long Id { get; set; }

    public string Name { get; set; } = "";

    /// <summary>Index of the emblem in Emblem_infos of the guild table.</summary>
    public int Emblem { get; set; }

    public string Introduction { get; set; } = "";
    public string Notice { get; set; } = "";

    /// <summary>Whether applicants are accepted automatically.</summary>
    public bool TakesAll { get; set; }

    public int LeastLevel { get; set; } = 1;

    /// <summary>The lowest grade with which a member may challenge other guilds.</summary>
    public GuildMemberGrade_e WarGrade { get; set; } = GuildMemberGrade_e.Master;

    public bool Fights { get; set; } = true;

    public int Level { get; set; } = 1;
    public int Exp { get; set; }

    public long Gold { get; set; }

    /// <summary>Keys with which guild raids are opened.</summary>
    public long Keys { get; set; }

    /// <summary>Tokens earned in guild battles, with which the facilities of territories are improved.</summary>
    public int Stamps { get; set; }

    public List<GuildMember> Members { get; set; } = [];

    /// <summary>Characters who have applied, in the order of their applications.</summary>
    public List<GuildMember> Applicants { get; set; } = [];

    /// <summary>Bots that were removed or rejected; they don't apply again.</summary>
    public List<long> SentAway { get; set; } = [];

    public GuildWarRecord Wars { get; set; } = new();

    /// <summary>Contributions of the members in the current season, by which guilds are ranked.</summary>
    public int SeasonPoints { get; set; }

    /// <summary>The id of the guild's alliance; 0 for none.</summary>
    public long Alliance { get; set; }

    internal GuildMember? Find(long character) => Members.Find(member => member.Id == character);

    internal GuildMember? Master => Members.Find(member => GuildGrades.IsMaster(member.Grade));
}
