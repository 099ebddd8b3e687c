using ardo_define_guild;

namespace Ardo.Guilds;

// Schedule of the territory wars, and data for the territory pages.
public sealed partial class GuildManager
{
    /// <summary>Times of bidding and battles; null until the server has sent them.</summary>
    public TerritoryWarTimeInfo? territoryWarTimeInfo { get; private set; }

    /// <summary>The territory that the map selects when it opens next; 0 for none.</summary>
    public int territoryLinkInfo { get; set; }

    /// <summary>The amount that the player has entered last for a territory; 0 for none.</summary>
    public long territoryBid { get; set; }

    /// <summary>The members of all guilds in the alliance, from the last request.</summary>
    public List<alliance_member_mini_info> AllianceMembers { get; set; } = [];

    /// <summary>The guilds of <see cref="AllianceMembers"/>; possibly newer than the data of the alliance's page.</summary>
    public List<guild_mini_info> AllianceMembersGuilds { get; set; } = [];

    public void SetTerritorySchedule(territorywar_schedule_info? info) =>
        territoryWarTimeInfo = info is null ? territoryWarTimeInfo : TerritoryWarTimeInfo.Create(info);

    public bool CheckTerritoryWarState(TerritoryWarTimeInfo.TerritoryWarStatus state, DateTime curUTC) => territoryWarTimeInfo?.CheckState(curUTC) == state;

    /// <summary>Opens the territory map with a territory selected.</summary>
    public void LinkTerritoryWarUI(int territory)
    {
        territoryLinkInfo = territory;
        MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.GuildTerritory, PCGuildDbId));
    }
}
