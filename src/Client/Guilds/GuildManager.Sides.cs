namespace Ardo.Guilds;

// The two sides of the war that is being fought, and the flags between them.
public sealed partial class GuildManager
{
    const int FLAG_PICTURES = 5;

    public long BlueTeamID { get; set; }

    public long RedTeamID { get; set; }

    public int BlueTeamLeaderUnitId { get; set; }

    public int RedTeamLeaderUnitId { get; set; }

    /// <summary>Their instance ids, in the order of their numbers.</summary>
    public List<int> FlagList { get; } = [];

    /// <summary>The side of a guild in the present war.</summary>
    public bool IsBlueTeam(long lGuildDbId) =>
        BattleSlotInfo is { } slot && (lGuildDbId == slot.Other_guild_info?.Db_id) == slot.Other_is_blue_team;

    /// <summary>0 also for what is no flag of this war.</summary>
    public int GetFlagIndex(int nInstantId) => Math.Max(0, FlagList.IndexOf(nInstantId));

    /// <summary>The number in the names of the flags' pictures, which begin with 1.</summary>
    public static string GetFlagIconIndexString(int nIndex) => nIndex is > 0 and < FLAG_PICTURES ? $"{nIndex + 1}" : "1";
}
