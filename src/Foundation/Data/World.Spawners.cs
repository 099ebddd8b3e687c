using quest_meta;
using spawnerList_meta;
using spawner_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Data;

// The spawners of NPCs, gimmicks and monsters. A zone's lists are built on first access and discarded when the player changes zones.
public sealed partial class World
{
    /// <summary>Spawners by zone. The current zone is the first entry.</summary>
    readonly OrderedDictionary<int, ZoneSpawners> m_dicSpawnerList = [];

    public IReadOnlyList<spawner_data> GetMapNpcInfoSpawnerList(int nZoneMetaID) => SpawnersOf(nZoneMetaID).m_mapNpcSpawnerList;

    public IReadOnlyList<spawner_data> GetMapGimmickInfoSpawnerList(int nZoneMetaID) => SpawnersOf(nZoneMetaID).m_mapGimmickSpawnerList;

    public IReadOnlyList<spawner_data> GetMapBossInfoSpawnerList(int nZoneMetaID) => SpawnersOf(nZoneMetaID).m_mapBossMonsterSpawnerList;

    public IReadOnlyList<spawner_data> GetMapSpawnerList(int nZoneMetaID) => SpawnersOf(nZoneMetaID).m_spawnerList;

    /// <summary>Returns a unit's spawner. Searches the current zone first, then the other zones whose lists have been built; null if there is none.</summary>
    public spawner_data? GetSpawnerToTargetID(int nTargetUnitID)
    {
        foreach (ZoneSpawners zone in m_dicSpawnerList.Values)
            if (zone.Find(nTargetUnitID) is { } spawner) return spawner;
        return null;
    }

    /// <summary>Returns the spawner's position with its radius as W; zero if there is no such spawner.</summary>
    public Vector4 GetSpawnerPositionToTargetID(int nTargetUnitID) => GetSpawnerToTargetID(nTargetUnitID).Area;

    public Vector4 GetSpawnerPositionToTargetID(int nZoneMetaId, int nTargetUnitID) => SpawnersOf(nZoneMetaId).Find(nTargetUnitID).Area;

    /// <summary>
    /// Returns this zone's nearest spawner of a unit in <paramref name="CollectTargetList"/>, or of any monster if the list is empty; null if there is none.
    /// </summary>
    public spawner_data? GetSpawnerNearestDataToMonster(
        Vector3 vPosition, IReadOnlyList<QuestObjective>? CollectTargetList, spawner_data? exceptSpawner = null) =>
        GetMapSpawnerList(ZoneMetaID)
            .Where(spawner => spawner != exceptSpawner && spawner.Use_zone_initialize && IsHuntTarget(spawner, CollectTargetList))
            .MinBy(spawner => Vector3.DistanceSquared(vPosition, spawner.Place));

    public Vector4 GetSpawnerNearestPositionToMonster(Vector3 vPosition, IReadOnlyList<QuestObjective>? CollectTargetList) =>
        GetSpawnerNearestDataToMonster(vPosition, CollectTargetList).Area;

    /// <summary>Builds the lists of a zone; an unknown zone gets empty ones.</summary>
    public void InitMapSpawnerInfoList(int nZoneMetaID)
    {
        m_dicSpawnerList.TryAdd(nZoneMetaID, new());
        if (MetaTable.Instance.Get<zone_data>(nZoneMetaID) is not { } zone) return;
        foreach (int list in (zone.SpawnerList_meta_ids ?? []).Prepend(zone.SpawnerList_meta_id))
            SetModelListBySpawnerList(nZoneMetaID, list);
    }

    /// <summary>Adds the spawners of a table row to a zone.</summary>
    public void SetModelListBySpawnerList(int nZoneMetaID, int nSpawnerListMetaId)
    {
        ZoneSpawners zone = SpawnersOf(nZoneMetaID);
        foreach (spawnerInfo info in MetaTable.Instance.Get<spawnerList_data>(nSpawnerListMetaId)?.Spawners ?? [])
            if (MetaTable.Instance.Get<spawner_data>(info.Spawner_meta_id) is { } spawner) zone.Add(spawner);
        zone.m_mapBossMonsterSpawnerList.Sort(CompareBossSort);
    }

    /// <summary>Sorts by rank (elite units, field bosses, summoned bosses), then by combat power.</summary>
    public static int CompareBossSort(spawner_data data1, spawner_data data2)
    {
        return Order(data1).CompareTo(Order(data2));

        static (int, long, int) Order(spawner_data boss) => (BossRank(UnitOf(boss)), UnitOf(boss)?.Combat_power ?? 0, boss.Meta_id);
    }

    static unit_data? UnitOf(spawner_data spawner) => MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id);

    /// <summary>Returns the boss's rank, 1 to 3; 0 for a unit that isn't a boss.</summary>
    static int BossRank(unit_data? unit) => unit?.ExceptionType switch
    {
        UnitExceptionType_e.EliteUnit => 1,
        UnitExceptionType_e.FieldBoss => 2,
        UnitExceptionType_e.SummonBoss => 3,
        _ => 0,
    };

    static bool IsHuntTarget(spawner_data spawner, IReadOnlyList<QuestObjective>? targets)
    {
        if (UnitOf(spawner) is not { } unit) return false;
        if (targets is null or []) return unit.UnitType == UnitType_e.Monster;
        return unit.UnitType is UnitType_e.Monster or UnitType_e.Prop or UnitType_e.Boss
            && targets.Any(target => target.Objective_meta_id == unit.Meta_id);
    }

    ZoneSpawners SpawnersOf(int zone)
    {
        if (!m_dicSpawnerList.ContainsKey(zone)) InitMapSpawnerInfoList(zone);
        return m_dicSpawnerList[zone];
    }

    void InitZoneSpawnerList()
    {
        m_dicSpawnerList.Clear();
        InitMapSpawnerInfoList(ZoneMetaID);
    }

    void ReleaseSpawners()
    {
        m_dicSpawnerList.Clear();
        m_dicSpawnerToNpc.Clear();
        m_dicSpawnerToItemMetaId.Clear();
    }

    /// <summary>The spawners of a zone, and those among them that its map shows.</summary>
    sealed class ZoneSpawners
    {
        public readonly List<spawner_data> m_spawnerList = [];
        public readonly List<spawner_data> m_mapNpcSpawnerList = [];
        public readonly List<spawner_data> m_mapGimmickSpawnerList = [];
        public readonly List<spawner_data> m_mapBossMonsterSpawnerList = [];

        readonly HashSet<int> m_known = [];
        readonly Dictionary<int, spawner_data> m_firstOfUnit = [];

        public spawner_data? Find(int unit) => m_firstOfUnit.GetValueOrDefault(unit);

        public void Add(spawner_data spawner)
        {
            if (!m_known.Add(spawner.Meta_id)) return;
            m_spawnerList.Add(spawner);
            m_firstOfUnit.TryAdd(spawner.Unit_meta_id, spawner);
            if (string.IsNullOrEmpty(spawner.Map_icon_path) || UnitOf(spawner) is not { } unit) return;
            if (unit.UnitType == UnitType_e.Npc) m_mapNpcSpawnerList.Add(spawner);
            else if (unit.UnitType == UnitType_e.Gimmick) m_mapGimmickSpawnerList.Add(spawner);
            else if (BossRank(unit) > 0) m_mapBossMonsterSpawnerList.Add(spawner);
        }
    }
}
