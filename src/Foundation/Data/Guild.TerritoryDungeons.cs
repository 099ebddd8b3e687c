using ardo_msg_territory;

namespace Ardo.Data;

// Dungeons that belong to territories. Only the holder of a territory can enter its dungeon.
public sealed partial class Guild
{
    Dictionary<int, territory_dungeon_info>? m_dicTerritoryDungeons;

    public void SetTerritoryDungeons(List<territory_dungeon_info> infos) =>
        m_dicTerritoryDungeons = ListEx.ToDictionary(infos, info => info.Dungeon_meta_id);

    /// <summary>Returns for how many weeks the player's alliance has held the territory of a dungeon; −1 if it doesn't hold it.</summary>
    public int GetOccupiedDungeonCycle(int dungeonMetaId) =>
        m_dicTerritoryDungeons?.GetValueOrDefault(dungeonMetaId)?.Occupation_cycle ?? -1;

    /// <summary>
    /// Returns the last dungeon whose territory the player's alliance holds, or otherwise the first dungeon; 0 if there is none, −1 if there is no data yet.
    /// </summary>
    public int GetOccupiedDungeonMetaId() => m_dicTerritoryDungeons is not { Values: var infos } ? -1
        : (infos.LastOrDefault(info => info.Occupation_cycle >= 0) ?? infos.FirstOrDefault())?.Dungeon_meta_id ?? 0;
}
