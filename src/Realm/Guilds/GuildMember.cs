using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A member of a guild or an applicant, with the data that others see while the character is offline.</summary>
public sealed class GuildMember
{
    /// <summary>The character's id.</summary>
    public long Id { get; set; }

    public GuildMemberGrade_e Grade { get; set; } = GuildMemberGrade_e.Normal;

    /// <summary>When the character joined or applied.</summary>
    [PastDate]
    public DateTime Since { get; set; }

    public string Name { get; set; } = "";
    public int Level { get; set; }

    /// <summary>The character's unit, for its picture and class.</summary>
    public int Unit { get; set; }

    public int Power { get; set; }
    [PastDate]
    public DateTime Seen { get; set; }

    public int Contribution { get; set; }
    public int WeekContribution { get; set; }

    /// <summary>The week to which WeekContribution belongs.</summary>
    public int Week { get; set; }

    /// <summary>The number of donations on <see cref="DonationDay"/>.</summary>
    public int Donations { get; set; }

    [PastDate]
    public DateTime DonationDay { get; set; }
}
