using Ardo.Data;
using Ardo.Net;

namespace Ardo.Items;

/// <summary>The treasure maps that the player has switched on.</summary>
public sealed class TreasureMap : IData
{
    readonly List<TreasureMapInfo> m_activeTreasureMapList = [];

    public IReadOnlyList<TreasureMapInfo> ActiveTreasureMapList => m_activeTreasureMapList;

    public void Release() => m_activeTreasureMapList.Clear();

    /// <summary>Adds a map. If another map leads to the same treasure, the new one replaces it.</summary>
    public void AddTreasureMap(long iDbid, int nSpawnerMetaId, int nZoneMetaId, int nItemMetaId)
    {
        TreasureMapInfo map = new(iDbid, nSpawnerMetaId, nZoneMetaId, nItemMetaId);
        int known = m_activeTreasureMapList.FindIndex(other => other.SpawnerMetaId == nSpawnerMetaId);
        if (known < 0) m_activeTreasureMapList.Add(map);
        else m_activeTreasureMapList[known] = map;
    }

    /// <summary>Removes a map, unless another map to the same treasure has already replaced it.</summary>
    public void RemoveTreasureMap(long iDbid) => m_activeTreasureMapList.RemoveAll(map => map.DbId == iDbid);

    public bool IsActive(long lDbID) => m_activeTreasureMapList.Exists(map => map.DbId == lDbID);

    public void Reset()
    {
        m_activeTreasureMapList.Clear();
        InventoryManager.Instance.OnUpdateInventory();
    }

    /// <summary>Switches all treasure maps off when the player enters a private instance of the zone for a quest.</summary>
    public void ChangePhaseQuestMode(bool bPhase)
    {
        if (!bPhase) return;
        foreach (TreasureMapInfo map in m_activeTreasureMapList) NetworkManager.Instance?.cq_item_use(map.DbId, map.ItemMetaId);
    }

    /// <summary>A treasure map with the location of its treasure.</summary>
    public readonly record struct TreasureMapInfo(long DbId, int SpawnerMetaId, int ZoneMetaId, int ItemMetaId);
}
