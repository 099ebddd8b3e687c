using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Somebody in a guild, or who would like to be, with what the others see of him while he sleeps.</summary>
public sealed class GuildMember
{
    /// <summary>The number of the character.</summary>
    public long Id { get; set; }

    public GuildMemberGrade_e Grade { get; set; } = GuildMemberGrade_e.Normal;

    /// <summary>When he joined, or applied.</summary>
    [PastDate]
    public DateTime Since { get; set; }

    public string Name { get; set; } = "";
    public int Level { get; set; }

    /// <summary>The row with which he appears.</summary>
    public int Unit { get; set; }

    public int Power { get; set; }
    [PastDate]
    public DateTime Seen { get; set; }

    public int Contribution { get; set; }
    public int WeekContribution { get; set; }

    /// <summary>The week to which that belongs.</summary>
    public int Week { get; set; }

    /// <summary>How often he gave something on <see cref="DonationDay"/>.</summary>
    public int Donations { get; set; }

    [PastDate]
    public DateTime DonationDay { get; set; }
}
