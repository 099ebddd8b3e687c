using ardo_define_guild;

namespace Ardo.Guilds;

// When beacons are bid and fought for.
public sealed partial class GuildManager
{
    /// <summary>None until the server has told it.</summary>
    public TerritoryWarTimeInfo? territoryWarTimeInfo { get; private set; }

    /// <summary>The beacon with which the map opens next; 0 for any.</summary>
    public int territoryLinkInfo { get; set; }

    /// <summary>All people of the alliance, from the last time that somebody asked for them.</summary>
    public List<alliance_member_mini_info> AllianceMembers { get; set; } = [];

    /// <summary>The guilds of these people; it may be newer than the page of the alliance.</summary>
    public List<guild_mini_info> AllianceMembersGuilds { get; set; } = [];

    public void SetTerritorySchedule(territorywar_schedule_info? info) =>
        territoryWarTimeInfo = info is null ? territoryWarTimeInfo : TerritoryWarTimeInfo.Create(info);

    public bool CheckTerritoryWarState(TerritoryWarTimeInfo.TerritoryWarStatus state, DateTime curUTC) => territoryWarTimeInfo?.CheckState(curUTC) == state;

    /// <summary>Opens the map of beacons at one of them.</summary>
    public void LinkTerritoryWarUI(int territory)
    {
        territoryLinkInfo = territory;
        MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.GuildTerritory, PCGuildDbId));
    }
}
