using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A guild and who belongs to it. What single features keep of it stands in sections of their own.</summary>
public sealed class Guild
{
    /// <summary>0 for a guild that doesn't exist.</summary>
    public long Id { get; set; }

    public string Name { get; set; } = "";

    /// <summary>The place of its sign in the table's list.</summary>
    public int Emblem { get; set; }

    public string Introduction { get; set; } = "";
    public string Notice { get; set; } = "";

    /// <summary>Whoever applies is a member at once.</summary>
    public bool TakesAll { get; set; }

    public int LeastLevel { get; set; } = 1;

    /// <summary>The lowest grade that may challenge others.</summary>
    public GuildMemberGrade_e WarGrade { get; set; } = GuildMemberGrade_e.Master;

    public bool Fights { get; set; } = true;

    public int Level { get; set; } = 1;
    public int Exp { get; set; }

    public long Gold { get; set; }

    /// <summary>What opens its cellar.</summary>
    public long Keys { get; set; }

    /// <summary>Watch stamps, for its beacons.</summary>
    public int Stamps { get; set; }

    public List<GuildMember> Members { get; set; } = [];

    /// <summary>The oldest first.</summary>
    public List<GuildMember> Applicants { get; set; } = [];

    /// <summary>People of the coast who were put out, or not taken in; they don't come by themselves any more.</summary>
    public List<long> SentAway { get; set; } = [];

    public GuildWarRecord Wars { get; set; } = new();

    /// <summary>What its people have contributed in this season, by which guilds are ranked.</summary>
    public int SeasonPoints { get; set; }

    /// <summary>0 for none.</summary>
    public long Alliance { get; set; }

    internal GuildMember? Find(long character) => Members.Find(member => member.Id == character);

    internal GuildMember? Master => Members.Find(member => GuildGrades.IsMaster(member.Grade));
}
