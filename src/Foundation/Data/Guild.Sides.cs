using Ardo.Wire;
using ardo_define_guild;

namespace Ardo.Data;

// The two sides of the war that is being fought, and the flags between them. For the server whoever has begun it is blue; on the screen that
// is the player's own side, as in any contest.
public sealed partial class Guild
{
    const int FLAG_PICTURES = 5;

    /// <summary>The war that the player has entered.</summary>
    public BattleSlotInfo? BattleSlotInfo { get; set; }

    /// <summary>The player's own.</summary>
    public long BlueTeamID { get; set; }

    public int BlueTeamLeaderUnitId { get; set; }

    public int RedTeamLeaderUnitId { get; set; }

    public string BlueTeamLeaderNickname { get; set; } = "";

    public string RedTeamLeaderNickname { get; set; } = "";

    /// <summary>Their instance ids, in the order of their numbers.</summary>
    public List<int> FlagList { get; } = [];

    /// <summary>The side of a guild in the present war.</summary>
    public bool IsBlueTeam(long lGuildDbId) => BattleSlotInfo is { } slot && lGuildDbId != slot.Other_guild_info?.Db_id;

    /// <summary>Whether the blue side holds what has this team.</summary>
    public bool IsBlueHolder(long teamId) => new TeamId(teamId).IsSameSide(new(BlueTeamID));

    /// <summary>Of two things that the server tells of both sides, the player's own and the other's.</summary>
    public (T Blue, T Red) Turn<T>(T begun, T other) => BattleSlotInfo?.Other_is_blue_team == true ? (other, begun) : (begun, other);

    /// <summary>0 also for what is no flag of this war.</summary>
    public int GetFlagIndex(int nInstantId) => Math.Max(0, FlagList.IndexOf(nInstantId));

    /// <summary>A flag's number in the colour of whoever holds it.</summary>
    public string FlagIcon(int index, long team) => $"map_icon_flag_{(team == 0 ? "empty" : IsBlueHolder(team) ? "blue" : "red")}{index + 1}";

    /// <summary>The number in the names of the flags' pictures, which begin with 1.</summary>
    public static string GetFlagIconIndexString(int nIndex) => nIndex is > 0 and < FLAG_PICTURES ? $"{nIndex + 1}" : "1";

    /// <summary>Nobody fights any more.</summary>
    public void ForgetSides()
    {
        (BattleSlotInfo, BlueTeamID) = (null, 0);
        (BlueTeamLeaderUnitId, RedTeamLeaderUnitId) = (0, 0);
        (BlueTeamLeaderNickname, RedTeamLeaderNickname) = ("", "");
        FlagList.Clear();
    }
}
