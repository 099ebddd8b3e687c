using ardo_msg_territory;

namespace Ardo.Data;

// What the guild has below the beacons that it keeps.
public sealed partial class Guild
{
    Dictionary<int, territory_dungeon_info> m_dicTerritoryDungeons = [];

    public void SetTerritoryDungeons(List<territory_dungeon_info> infos) =>
        m_dicTerritoryDungeons = infos.DistinctBy(info => info.Dungeon_meta_id).ToDictionary(info => info.Dungeon_meta_id);

    /// <summary>For how many weeks the player's alliance has kept what lies above a dungeon; -1 when it doesn't.</summary>
    public int GetOccupiedDungeonCycle(int dungeonMetaId) =>
        m_dicTerritoryDungeons.TryGetValue(dungeonMetaId, out territory_dungeon_info? info) ? info.Occupation_cycle : -1;

    /// <summary>The last one that is open, else the first; -1 when nothing is known.</summary>
    public int GetOccupiedDungeonMetaId() => m_dicTerritoryDungeons.Count == 0 ? -1
        : m_dicTerritoryDungeons.Values.LastOrDefault(info => info.Occupation_cycle >= 0)?.Dungeon_meta_id ?? m_dicTerritoryDungeons.Keys.First();
}
