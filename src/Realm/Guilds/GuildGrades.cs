using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Permissions in a guild. A lower value means a higher grade.</summary>
static class GuildGrades
{
    /// <summary>Whether the grade has the master's permissions; some special titles have them, too.</summary>
    public static bool IsMaster(GuildMemberGrade_e grade) => IsAtLeast(grade, GuildMemberGrade_e.Master);

    /// <summary>Whether the grade is that of a master or deputy, who can accept and remove members and act for the guild.</summary>
    public static bool IsOfficer(GuildMemberGrade_e grade) => IsAtLeast(grade, GuildMemberGrade_e.SemiMaster);

    public static bool IsAtLeast(GuildMemberGrade_e grade, GuildMemberGrade_e needed) => grade > GuildMemberGrade_e._BEGIN && grade <= needed;
}
