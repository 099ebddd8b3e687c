using ardo_define;
using world_meta;
using zone_meta;

namespace Ardo.Data;

// The worlds that the map shows.
public sealed partial class World
{
    readonly HashSet<int> m_dicActiveZone = [];
    readonly List<world_data> m_worldList = [];
    readonly List<world_data> m_warAreaList = [];

    public List<world_data> WorldList => m_worldList;

    public List<world_data> WarAreaList => m_warAreaList;

    public int PrologueZoneMetaId { get; set; }

    /// <summary>Rebuilds the lists, since the tables may have been loaded again.</summary>
    public void InitLoadTable()
    {
        Release();
        foreach (world_data world in MetaTable.Instance.All<world_data>())
            if (world.Milestone.IsReached()) (world.WorldType == WorldType_e.TerritoryWar ? m_warAreaList : m_worldList).Add(world);
        InitZoneTrigerInfo();
        InitPrologueZoneMeta();
    }

    void InitPrologueZoneMeta() =>
        PrologueZoneMetaId = MetaTable.Instance.GetContainerIter<zone_data>()
            .LastOrDefault(zone => zone.Value.Prologue, new(PrologueZoneMetaId, null!)).Key;

    public void SetActiveZone(List<int> listActiveZone)
    {
        m_dicActiveZone.Clear();
        m_dicActiveZone.UnionWith(listActiveZone);
    }

    /// <summary>Whether the player can open this zone on the map.</summary>
    public bool CheckActiveZone(int nZoneMetaId) => m_dicActiveZone.Contains(nZoneMetaId);

    /// <summary>Returns the world that a zone belongs to; null if no world lists the zone.</summary>
    public world_data? GetWorldInfo(int zoneMetaId) =>
        WorldList.Find(world => (world.Zone_infos ?? []).Exists(zone => zone.Zone_meta_link == zoneMetaId));

    /// <summary>Returns the name of a zone; for a field it begins with the name of the field's world.</summary>
    public string GetPlaceName(int zoneMetaId)
    {
        zone_data? zone = MetaTable.Instance.Get<zone_data>(zoneMetaId);
        string world = zone?.Type == AreaType_e.Field ? GetWorldInfo(zoneMetaId)?.WorldName ?? "" : "";
        return world.Length > 0 ? $"{world} - {zone!.ZoneName}" : zone?.ZoneName ?? "";
    }

    public zone_info? GetZoneInfoData(int zoneMetaId) =>
        GetWorldInfo(zoneMetaId)?.Zone_infos.Find(zone => zone.Zone_meta_link == zoneMetaId);

    public zone_info? GetZoneInfo(int nZoneMetaId) => GetZoneInfoData(nZoneMetaId);

    public bool IsDisplayWorldMap(int zoneMetaId) => GetZoneInfoData(zoneMetaId)?.World_map_display == true;

    public List<zone_info>? getZoneInfoList(int worldMetaId) => WorldList.Find(world => world.Meta_id == worldMetaId)?.Zone_infos;

    void ReleaseLists()
    {
        m_dicActiveZone.Clear();
        WorldList.Clear();
        WarAreaList.Clear();
        ReleaseTriggers();
        ReleaseSpawners();
    }
}
