using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Who may do what in a guild. The lower the number, the higher the grade.</summary>
static class GuildGrades
{
    /// <summary>The titles above the plain one are masters' too.</summary>
    public static bool IsMaster(GuildMemberGrade_e grade) => IsAtLeast(grade, GuildMemberGrade_e.Master);

    /// <summary>The master and the deputies: they let people in, see them out and speak for the guild.</summary>
    public static bool IsOfficer(GuildMemberGrade_e grade) => IsAtLeast(grade, GuildMemberGrade_e.SemiMaster);

    public static bool IsAtLeast(GuildMemberGrade_e grade, GuildMemberGrade_e needed) => grade > GuildMemberGrade_e._BEGIN && grade <= needed;
}
