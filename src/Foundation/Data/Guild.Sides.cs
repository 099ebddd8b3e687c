using Ardo.Wire;
using ardo_define_guild;

namespace Ardo.Data;

// The two teams and the flags of the current guild war. Before the war, the guild that has declared it is blue; during the war, all players see their own team
// as blue.
public sealed partial class Guild
{
    const int FLAG_PICTURES = 5;

    /// <summary>The war that the player has entered, or null.</summary>
    public BattleSlotInfo? BattleSlotInfo { get; set; }

    public long OwnTeamID { get; set; }

    public int BlueTeamLeaderUnitId { get; set; }

    public int RedTeamLeaderUnitId { get; set; }

    public string BlueTeamLeaderNickname { get; set; } = "";

    public string RedTeamLeaderNickname { get; set; } = "";

    /// <summary>Instance ids of the flags, in the order of their numbers.</summary>
    public List<int> FlagList { get; } = [];

    /// <summary>Whether the player's opponents are the blue team in the current war.</summary>
    public bool IsOtherBlue => BattleSlotInfo?.Other_is_blue_team == true;

    /// <summary>Whether a guild is the blue team in the current war.</summary>
    public bool IsBlueTeam(long lGuildDbId) => BattleSlotInfo is { } slot && (lGuildDbId == slot.Other_guild_info?.Db_id) == IsOtherBlue;

    public bool IsOwnTeam(long teamId) => new TeamId(teamId).IsSameSide(new(OwnTeamID));

    /// <summary>Whether the blue team holds an object with this team id.</summary>
    public bool IsBlueHolder(long teamId) => IsOwnTeam(teamId) != IsOtherBlue;

    /// <summary>Converts a pair of values for the blue and the red team to one for the player's team and the opponents, or back.</summary>
    public (T, T) Turn<T>(T first, T second) => IsOtherBlue ? (second, first) : (first, second);

    /// <summary>Returns a flag's index; 0 also for a unit that isn't a flag of this war.</summary>
    public int GetFlagIndex(int nInstantId) => Math.Max(0, FlagList.IndexOf(nInstantId));

    /// <summary>Returns the map icon for a flag, with its letter and the colour of its holder.</summary>
    public string FlagIcon(int index, long team) => $"map_icon_flag_{(team == 0 ? "empty" : IsBlueHolder(team) ? "blue" : "red")}{index + 1}";

    /// <summary>Returns the letter that the icons show, from A to E.</summary>
    public static string GetFlagLetter(int index) => $"{(char)('A' + (index is > 0 and < FLAG_PICTURES ? index : 0))}";

    /// <summary>Returns the number in the names of flag sprites, which starts at 1.</summary>
    public static string GetFlagIconIndexString(int nIndex) => nIndex is > 0 and < FLAG_PICTURES ? $"{nIndex + 1}" : "1";

    /// <summary>Clears the data at the end of a war.</summary>
    public void ForgetSides()
    {
        (BattleSlotInfo, OwnTeamID) = (null, 0);
        (BlueTeamLeaderUnitId, RedTeamLeaderUnitId) = (0, 0);
        (BlueTeamLeaderNickname, RedTeamLeaderNickname) = ("", "");
        FlagList.Clear();
    }
}
