using ardo_define_guild;
using ardo_msg_territory;

namespace Ardo.Guilds;

// When beacons are bid and fought for, and what the guild has below those that it keeps.
public sealed partial class GuildManager
{
    Dictionary<int, territory_dungeon_info> m_dicTerritoryDungeons = [];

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

    public void SetTerritoryDungeons(List<territory_dungeon_info> infos) =>
        m_dicTerritoryDungeons = infos.DistinctBy(info => info.Dungeon_meta_id).ToDictionary(info => info.Dungeon_meta_id);

    /// <summary>For how many weeks the player's alliance has kept what lies above a dungeon; -1 when it doesn't.</summary>
    public int GetOccupiedDungeonCycle(int dungeonMetaId) =>
        m_dicTerritoryDungeons.TryGetValue(dungeonMetaId, out territory_dungeon_info? info) ? info.Occupation_cycle : -1;

    /// <summary>The last one that is open, else the first; -1 when nothing is known.</summary>
    public int GetOccupiedDungeonMetaId() => m_dicTerritoryDungeons.Count == 0 ? -1
        : m_dicTerritoryDungeons.Values.LastOrDefault(info => info.Occupation_cycle >= 0)?.Dungeon_meta_id ?? m_dicTerritoryDungeons.Keys.First();
}
