/*
 * Finds the places where units appear, for the map and for the way to a target.
 * InitMapSpawnerInfoList makes a ZoneSpawners for a zone at the first request and keeps it; the
 * GetMap methods return its lists. Searches through the whole world go zone by zone through
 * Search, which remembers each result by id. InitZoneSpawnerList drops the kept zones and puts the
 * present one first, while ReleaseSpawners also forgets the search results.
 */
using ardo_define;
using quest_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using spawnerList_meta;
using spawner_meta;
using unit_meta;
using world_meta;
using zone_meta;

namespace Ardo.Data;

// Where people, treasures and enemies are. The lists of a zone are made when somebody asks; a change of zones begins anew.
public sealed partial class World
{
    /// <summary>The present zone is the first.</summary>
    readonly OrderedDictionary<int, ZoneSpawners> m_dicSpawnerList = [];
    /// <summary>
    /// Results of Search by the id asked for, failures included; they outlast a change of zones,
    /// because they don't depend on the present one.
    /// </summary>
    readonly Dictionary<int, ItemSpawnData> m_dicSpawnerToNpc = [];
    readonly Dictionary<int, ItemSpawnData> m_dicSpawnerToItemMetaId = [];

    /// <summary>
    /// Returns the kept list itself, not a copy. An unknown zone gives an empty list, as do the
    /// three methods below.
    /// </summary>
    public IReadOnlyList<spawner_data> GetMapNpcInfoSpawnerList(int nZoneMetaID) => InitMapSpawnerInfoList(nZoneMetaID).m_mapNpcSpawnerList;

    public IReadOnlyList<spawner_data> GetMapGimmickInfoSpawnerList(int nZoneMetaID) => InitMapSpawnerInfoList(nZoneMetaID).m_mapGimmickSpawnerList;

    public IReadOnlyList<spawner_data> GetMapBossInfoSpawnerList(int nZoneMetaID) => InitMapSpawnerInfoList(nZoneMetaID).m_mapBossMonsterSpawnerList;

    public IReadOnlyList<spawner_data> GetMapSpawnerList(int nZoneMetaID) => InitMapSpawnerInfoList(nZoneMetaID).m_spawnerList;

    /// <summary>Where a unit appears: rather in the present zone, else in one that the player has looked at.</summary>
    public spawner_data? GetSpawnerToTargetID(int nTargetUnitID) => m_dicSpawnerList.Values.SelectMany(zone => zone.m_spawnerList).FirstOrDefault(spawner => spawner.Unit_meta_id == nTargetUnitID);

    /// <summary>W is the radius; zero when there is no such place.</summary>
    public Vector4 GetSpawnerPositionToTargetID(int nTargetUnitID) => Place(GetSpawnerToTargetID(nTargetUnitID));

    /// <summary>
    /// Looks in the given zone alone, while the version with one parameter goes through all zones
    /// kept so far.
    /// </summary>
    public Vector4 GetSpawnerPositionToTargetID(int nZoneMetaId, int nTargetUnitID) => Place(GetMapSpawnerList(nZoneMetaId).FirstOrDefault(spawner => spawner.Unit_meta_id == nTargetUnitID));

    /// <summary>The nearest place in this zone where enemies appear, or the targets of a quest.</summary>
    public spawner_data? GetSpawnerNearestDataToMonster(Vector3 vPosition, IReadOnlyList<QuestObjective>? CollectTargetList, spawner_data? exceptSpawner = null) =>
        GetMapSpawnerList(ZoneMetaID).Where(spawner => spawner != exceptSpawner && spawner.Use_zone_initialize && IsPrey(spawner, CollectTargetList)).MinBy(spawner => Vector3.DistanceSquared(vPosition, Point(spawner)));

    /// <summary>
    /// Zero when nothing fits, so a caller that must tell this apart from a real place should ask
    /// for the spawner itself.
    /// </summary>
    public Vector4 GetSpawnerNearestPositionToMonster(Vector3 vPosition, IReadOnlyList<QuestObjective>? CollectTargetList) => Place(GetSpawnerNearestDataToMonster(vPosition, CollectTargetList));

    /// <summary>The zone and the place of somebody, in all the world.</summary>
    public ItemSpawnData GetFindNPCSpawnerData(int nNPCMetaId) => Search(m_dicSpawnerToNpc, nNPCMetaId, zone => zone.m_mapNpcSpawnerList, spawner => spawner.Meta_id == nNPCMetaId);

    /// <summary>Where something can be gathered, in all the world.</summary>
    public ItemSpawnData GetFindResourceItemSpawnerData(int nItemMetaId) => Search(m_dicSpawnerToItemMetaId, nItemMetaId, zone => zone.m_mapGimmickSpawnerList, spawner =>
        MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is { } unit && GetResourceSpawnerFromRewardData(MetaTable.Instance.Get<reward_data>(unit.Reward_meta_id), nItemMetaId, []));

    static Vector3 Point(spawner_data spawner) => new((float)spawner.X, (float)spawner.Y, (float)spawner.Z);

    static Vector4 Place(spawner_data? spawner) => spawner is null ? default : new(Point(spawner), (float)spawner.Radius);

    static bool IsPrey(spawner_data spawner, IReadOnlyList<QuestObjective>? targets)
    {
        // A spawner whose unit has no row is never a target.
        if (MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is not { } unit) return false;
        // Without targets, monsters alone count. With targets, props and bosses count too, but the
        // unit's id must be among them: a monster that no objective names is then passed over.
        return targets is null or [] ? unit.UnitType == UnitType_e.Monster
            : unit.UnitType is UnitType_e.Monster or UnitType_e.Prop or UnitType_e.Boss && targets.Any(target => target.Objective_meta_id == unit.Meta_id);
    }

    /// <summary>Whether a reward can bring the item. Rewards may name one another, even in a circle.</summary>
    static bool GetResourceSpawnerFromRewardData(reward_data? reward, int item, HashSet<int> path) => reward is not null && path.Add(reward.Meta_id) && (reward.Reward_type_value_list ?? []).Exists(entry => entry.Type switch
    {
        RewardType_e.item_meta_id => entry.Value == item,
        RewardType_e.rewardgroup_meta_id => (MetaTable.Instance.Get<rewardgroup_data>(entry.Value)?.Rewardgroup_list ?? []).Exists(
            match => (MetaTable.Instance.Get<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? []).Exists(part => part.Item_meta_id == item)),
        RewardType_e.reward_meta_id => GetResourceSpawnerFromRewardData(MetaTable.Instance.Get<reward_data>(entry.Value), item, path),
        _ => false,
    });

    ZoneSpawners InitMapSpawnerInfoList(int zone)
    {
        // A zone without a row is kept as well, with empty lists, so it isn't looked up again. New
        // zones go to the end, behind the present one.
        if (!m_dicSpawnerList.TryGetValue(zone, out ZoneSpawners? spawners)) m_dicSpawnerList[zone] = spawners = new(MetaTable.Instance.Get<zone_data>(zone));
        return spawners;
    }

    /// <summary>
    /// The chosen list limits the search: the callers pass map lists, so a spawner without a map
    /// icon isn't found.
    /// </summary>
    ItemSpawnData Search(Dictionary<int, ItemSpawnData> known, int id, Func<ZoneSpawners, List<spawner_data>> list, Predicate<spawner_data> fits)
    {
        // A remembered failure also returns here, with spawnMeta null, which spares a second walk
        // through all zones.
        if (known.TryGetValue(id, out ItemSpawnData found)) return found;
        foreach (zone_info zone in WorldList.SelectMany(world => world.Zone_infos ?? []))
        {
            // Makes the lists of each zone on the way and keeps them, so GetSpawnerToTargetID can
            // later find units there too. The first zone in the order of WorldList wins, not the
            // nearest.
            if (list(InitMapSpawnerInfoList(zone.Zone_meta_link)).Find(fits) is not { } spawner) continue;
            found = new(zone.Zone_meta_link, spawner);
            break;
        }
        // After a search without success, found still has the default that TryGetValue gave it:
        // zone 0 and no spawner.
        return known[id] = found;
    }

    void InitZoneSpawnerList()
    {
        // Clearing comes first, as a zone already kept would hold its old place and the present
        // one might not be at the front.
        m_dicSpawnerList.Clear();
        InitMapSpawnerInfoList(ZoneMetaID);
    }

    void ReleaseSpawners()
    {
        // All three go together, so that the next request starts from the tables again.
        m_dicSpawnerList.Clear();
        m_dicSpawnerToNpc.Clear();
        m_dicSpawnerToItemMetaId.Clear();
    }

    /// <summary>A place in some zone; without a spawner, nothing was found.</summary>
    public readonly record struct ItemSpawnData(int nZoneMetaId, spawner_data? spawnMeta);

    /// <summary>The places of a zone, and those that its map shows.</summary>
    sealed class ZoneSpawners
    {
        public ZoneSpawners(zone_data? zone)
        {
            // The single list of the zone comes before the further ones, and this order carries
            // over to m_spawnerList.
            int[] lists = zone is null ? [] : [zone.SpawnerList_meta_id, .. zone.SpawnerList_meta_ids ?? []];
            // Lists and spawners without a row drop out, and a spawner that two lists name is kept
            // once.
            m_spawnerList = [.. lists.SelectMany(list => MetaTable.Instance.Get<spawnerList_data>(list)?.Spawners ?? []).Select(info => MetaTable.Instance.Get<spawner_data>(info.Spawner_meta_id)).OfType<spawner_data>().Distinct()];
            List<(spawner_data Spawner, unit_data Unit)> bosses = [];
            foreach (spawner_data spawner in m_spawnerList)
            {
                // Without an icon or a unit row a spawner stays in m_spawnerList but is on none of
                // the map lists.
                if (string.IsNullOrEmpty(spawner.Map_icon_path) || MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is not { } unit) continue;
                // The type decides before the rank, so an Npc or Gimmick with a boss rank isn't
                // listed among the bosses.
                if (unit.UnitType == UnitType_e.Npc) m_mapNpcSpawnerList.Add(spawner);
                else if (unit.UnitType == UnitType_e.Gimmick) m_mapGimmickSpawnerList.Add(spawner);
                else if (Rank(unit) > 0) bosses.Add((spawner, unit));
            }
            // Elites come first, then field bosses, then summoned ones; within a rank the weaker
            // comes first. An elite with power 900 thus stands before a field boss with 100. The
            // id settles ties.
            m_mapBossMonsterSpawnerList = [.. bosses.OrderBy(boss => Rank(boss.Unit)).ThenBy(boss => boss.Unit.Combat_power).ThenBy(boss => boss.Spawner.Meta_id).Select(boss => boss.Spawner)];
        }

        public List<spawner_data> m_spawnerList { get; }

        public List<spawner_data> m_mapNpcSpawnerList { get; } = [];

        public List<spawner_data> m_mapGimmickSpawnerList { get; } = [];

        public List<spawner_data> m_mapBossMonsterSpawnerList { get; }

        /// <summary>
        /// Serves both as filter and as sort key: 0 keeps a unit off the boss list, higher numbers
        /// come later in it.
        /// </summary>
        static int Rank(unit_data unit) => unit.ExceptionType switch
        {
            UnitExceptionType_e.EliteUnit => 1,
            UnitExceptionType_e.FieldBoss => 2,
            UnitExceptionType_e.SummonBoss => 3,
            _ => 0,
        };
    }
}
