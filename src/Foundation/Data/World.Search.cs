using ardo_define;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using spawner_meta;

namespace Ardo.Data;

// Searches through the zones of all worlds. Results are cached, also if nothing was found.
public sealed partial class World
{
    readonly Dictionary<int, ItemSpawnData> m_dicSpawnerToNpc = [];
    readonly Dictionary<int, ItemSpawnData> m_dicSpawnerToItemMetaId = [];

    IEnumerable<int> ListedZones => WorldList.SelectMany(world => world.Zone_infos ?? []).Select(zone => zone.Zone_meta_link);

    /// <summary>Builds the spawner lists of all zones on the map in advance.</summary>
    public void InitResourceInfo()
    {
        foreach (int zone in ListedZones) SpawnersOf(zone);
    }

    /// <summary>Returns the zone and spawner of an NPC. nNPCMetaId is the id of the spawner, not of the unit.</summary>
    public ItemSpawnData GetFindNPCSpawnerData(int nNPCMetaId) =>
        Search(m_dicSpawnerToNpc, nNPCMetaId, zone => GetMapNpcInfoSpawnerList(zone).FirstOrDefault(place => place.Meta_id == nNPCMetaId));

    /// <summary>Returns a zone and spawner where the item can be gathered.</summary>
    public ItemSpawnData GetFindResourceItemSpawnerData(int nItemMetaId) => Search(
        m_dicSpawnerToItemMetaId, nItemMetaId, zone => GetSpawnerMetaDataToItemMetaId(nItemMetaId, GetMapGimmickInfoSpawnerList(zone)));

    /// <summary>Returns the first of the spawners whose unit can drop the item.</summary>
    public static spawner_data? GetSpawnerMetaDataToItemMetaId(int nItemMetaId, IEnumerable<spawner_data> pList) =>
        pList.FirstOrDefault(spawner => UnitOf(spawner) is { } unit
            && GetResourceSpawnerFromRewardData(nItemMetaId, MetaTable.Instance.Get<reward_data>(unit.Reward_meta_id)));

    /// <summary>Whether a reward can contain the item. Rewards may refer to each other, even in a circle.</summary>
    public static bool GetResourceSpawnerFromRewardData(int nItemMetaId, reward_data? rewardMetaData)
    {
        HashSet<int> seen = [];
        return Brings(rewardMetaData);

        bool Brings(reward_data? reward) => reward is not null && seen.Add(reward.Meta_id)
            && (reward.Reward_type_value_list ?? []).Exists(entry => entry.Type switch
            {
                RewardType_e.item_meta_id => entry.Value == nItemMetaId,
                RewardType_e.rewardgroup_meta_id => ItemsOfGroup(entry.Value).Contains(nItemMetaId),
                RewardType_e.reward_meta_id => Brings(MetaTable.Instance.Get<reward_data>(entry.Value)),
                _ => false,
            });
    }

    static IEnumerable<int> ItemsOfGroup(int group) => (MetaTable.Instance.Get<rewardgroup_data>(group)?.Rewardgroup_list ?? [])
        .SelectMany(match => MetaTable.Instance.Get<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? [])
        .Select(part => part.Item_meta_id);

    ItemSpawnData Search(Dictionary<int, ItemSpawnData> known, int id, Func<int, spawner_data?> findIn)
    {
        if (known.TryGetValue(id, out ItemSpawnData found)) return found;
        return known[id] = ListedZones.Select(zone => new ItemSpawnData(zone, findIn(zone)))
            .FirstOrDefault(hit => hit.spawnMeta is not null);
    }

    /// <summary>A spawner and its zone; the spawner is null if nothing was found.</summary>
    public readonly record struct ItemSpawnData(int nZoneMetaId, spawner_data? spawnMeta);
}
