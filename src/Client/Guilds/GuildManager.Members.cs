using Ardo.Data;
using ardo_define_guild;

namespace Ardo.Guilds;

// Guild members and their permissions.
public sealed partial class GuildManager
{
    static readonly Dictionary<GuildMemberGrade_e, int> s_grades = new()
    {
        [GuildMemberGrade_e.Erzherzog] = 23205, [GuildMemberGrade_e.Duke] = 23206, [GuildMemberGrade_e.Count] = 23207, [GuildMemberGrade_e.VisCount] = 23208,
        [GuildMemberGrade_e.Baron] = 23209, [GuildMemberGrade_e.Master] = 23210, [GuildMemberGrade_e.SemiMaster] = 23211, [GuildMemberGrade_e.Normal] = 23213,
    };

    static long OwnId => DataManager.Instance.Access<Data.Account>().CharacterDbID;

    /// <summary>Returns the player's own entry in the member list; null if the player isn't a member.</summary>
    public static GuildMemberInfo? GetMyMemberInfo(GuildInfo? guildInfo) => GetMemberInfo(guildInfo, OwnId);

    public static GuildMemberInfo? GetMemberInfo(GuildInfo? guildInfo, long playerDbId) =>
        guildInfo?.Members?.Find(member => member.Player_db_id == playerDbId);

    public static GuildMemberInfo? GetMaster(GuildInfo? guildInfo) => guildInfo?.Members?.Find(member => IsMaster(member.Grade));

    /// <summary>Whether the grade is that of a guild master. Besides Master, there are five honorary titles for masters.</summary>
    public static bool IsMaster(GuildMemberGrade_e grade) => grade is >= GuildMemberGrade_e.Erzherzog and <= GuildMemberGrade_e.Master;

    /// <summary>Whether the grade is that of a guild master or a deputy.</summary>
    public static bool IsSemiMaster(GuildMemberGrade_e grade) => grade is >= GuildMemberGrade_e.Erzherzog and <= GuildMemberGrade_e.SemiMaster;

    public static string GetGuildGradeName(GuildMemberGrade_e grade) => s_grades.TryGetValue(grade, out int text) ? LocalizeText.Translation(text) : "-";

    /// <summary>Whether the player has at least this grade in the guild.</summary>
    public bool CheckPermission(GuildMemberGrade_e eGradePermission) => GetMyMemberInfo(GuildInfo)?.Grade is > 0 and var grade && grade <= eGradePermission;
}
