using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_define_guild;
using ardo_msg_guild;

namespace Ardo.Guilds;

// The two sides of the war that is being fought, and the flags between them. For the server whoever has begun it is blue; on the screen that
// is the player's own side, as in any contest.
public sealed partial class GuildManager
{
    const int FLAG_PICTURES = 5, BLUE_NAME = 23318, RED_NAME = 23319, LEADS = 23323;

    /// <summary>The player's own.</summary>
    public long BlueTeamID { get; set; }

    public int BlueTeamLeaderUnitId { get; set; }

    public int RedTeamLeaderUnitId { get; set; }

    public string BlueTeamLeaderNickname { get; private set; } = "";

    public string RedTeamLeaderNickname { get; private set; } = "";

    /// <summary>Their instance ids, in the order of their numbers.</summary>
    public List<int> FlagList { get; } = [];

    /// <summary>The side of a guild in the present war.</summary>
    public bool IsBlueTeam(long lGuildDbId) => BattleSlotInfo is { } slot && lGuildDbId != slot.Other_guild_info?.Db_id;

    /// <summary>Whether a guild is the one that has begun it.</summary>
    static bool HasBegun(BattleSlotInfo slot, long guild) => (guild == slot.Other_guild_info?.Db_id) == slot.Other_is_blue_team;

    /// <summary>Whether the blue side holds what has this team.</summary>
    public bool IsBlueHolder(long teamId) => new TeamId(teamId).IsSameSide(new(BlueTeamID));

    /// <summary>Of two things that the server tells of both sides, the player's own and the other's.</summary>
    public (T Blue, T Red) Turn<T>(T begun, T other) => BattleSlotInfo?.Other_is_blue_team == true ? (other, begun) : (begun, other);

    /// <summary>A flag's number in the colour of whoever holds it.</summary>
    public static string FlagIcon(int index, long team) => $"map_icon_flag_{(team == 0 ? "empty" : Instance.IsBlueHolder(team) ? "blue" : "red")}{index + 1}";

    /// <summary>Somebody's name in the colour of his side.</summary>
    public static string GetTeamText(bool isBlue, string name) => LocalizeText.Translation(isBlue ? BLUE_NAME : RED_NAME, Label.Escape(name));

    /// <summary>How the war stands, also for whoever looks at the guild's page in the middle of it.</summary>
    public void UpdateScore(sn_guildwar_freeforall_update notice)
    {
        if (BattleSlotInfo is not { } slot) return;
        (slot.Our_guild_point, slot.Other_guild_point) = Turn(notice.Blue_guild_point, notice.Red_guild_point);
        (slot.Our_guild_entry_count, slot.Other_guild_entry_count) = Turn(notice.Blue_guild_entry_count, notice.Red_guild_entry_count);
    }

    /// <summary>The map crowns them. The first two are on the war's board when it begins; whoever comes after them is called out.</summary>
    public void ChangeLeader(sn_guildwar_leader_info notice)
    {
        (int blue, int red) = (BlueTeamLeaderUnitId, RedTeamLeaderUnitId);
        (BlueTeamLeaderUnitId, RedTeamLeaderUnitId) = Turn(notice.Blue_team_leader_unit_id, notice.Red_team_leader_unit_id);
        (BlueTeamLeaderNickname, RedTeamLeaderNickname) = Turn(notice.Blue_team_leader_nickname ?? "", notice.Red_team_leader_nickname ?? "");
        if (blue != BlueTeamLeaderUnitId) ShowLeader(BlueTeamLeaderUnitId, BlueTeamLeaderNickname, isBlue: true);
        if (red != RedTeamLeaderUnitId) ShowLeader(RedTeamLeaderUnitId, RedTeamLeaderNickname, isBlue: false);
    }

    void ShowLeader(int unit, string name, bool isBlue)
    {
        if (unit == 0 || name.Length == 0) return;
        UnitManager.Instance?.SendMinimapUpdateUnit(unit, InGameInfoMinimapUnit.eSTATE.ChangeLeader, 0);
        if (BattleStep >= ardo_define.Event_Zone_Step_e.Started) ShowWarNotice(LocalizeText.Translation(LEADS, GetTeamText(isBlue, name)), isLoud: true);
    }

    /// <summary>0 also for what is no flag of this war.</summary>
    public int GetFlagIndex(int nInstantId) => Math.Max(0, FlagList.IndexOf(nInstantId));

    /// <summary>The number in the names of the flags' pictures, which begin with 1.</summary>
    public static string GetFlagIconIndexString(int nIndex) => nIndex is > 0 and < FLAG_PICTURES ? $"{nIndex + 1}" : "1";
}
