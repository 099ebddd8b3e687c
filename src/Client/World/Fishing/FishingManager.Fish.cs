using Ardo.Data;
using emoticon_meta;
using fishing_meta;
using item_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.World;

// The fish that each bait can catch, with their rarity, and the emoticons for a catch and a miss.
public sealed partial class FishingManager
{
    const string EMOTICON_HOOKED = "emotion_fishing_1", EMOTICON_MISSED = "emotion_fishing_2";

    readonly Dictionary<int, List<item_data>> m_dicDecoyRewardFishList = [];
    readonly Dictionary<int, Dictionary<int, int>> m_dicDecoryRewarFishGrade = [];
    readonly Dictionary<bool, int> m_dicEmoticon = [];

    public List<item_data> GetListDecoyRewardFishItem(int itemMeatId) => m_dicDecoyRewardFishList.GetValueOrDefault(itemMeatId) ?? [];

    /// <summary>Returns how rare a fish is with a bait: 1 for the most frequent fish; 0 if it can't be caught with this bait.</summary>
    public int GetFishGrade(int decoyItemMetaId, int fishItemMetaId) =>
        m_dicDecoryRewarFishGrade.GetValueOrDefault(decoyItemMetaId)?.GetValueOrDefault(fishItemMetaId) ?? 0;

    void InitDecoyReward()
    {
        m_dicDecoyRewardFishList.Clear();
        m_dicDecoryRewarFishGrade.Clear();
        foreach (item_data bait in MetaTable.Instance.All<item_data>().Where(row => row.Item_type == ItemType_e.Decoy))
        {
            if (bait.Extra_type != Extra_Type_e.fishing_meta_id || MetaTable.Instance.Get<fishing_data>(bait.Extra_value) is not { } row
                || MetaTable.Instance.Get<reward_data>(row.Default_reward_meta_id) is not { } reward)
                return;
            foreach (rewarditem_data things in (reward.Reward_type_value_list ?? []).Where(entry => entry.Type == ardo_define.RewardType_e.rewardgroup_meta_id)
                .SelectMany(entry => MetaTable.Instance.Get<rewardgroup_data>(entry.Value)?.Rewardgroup_list ?? [])
                .Select(match => MetaTable.Instance.Get<rewarditem_data>(match.Rewarditem_meta_id)).OfType<rewarditem_data>())
                AddFish(bait.Meta_id, things);
        }
    }

    /// <summary>Adds the fish that a bait can catch. Equally frequent fish share a grade: after two fish of grade 1, the next one has grade 3.</summary>
    void AddFish(int bait, rewarditem_data things)
    {
        List<(item_data Fish, int Weight)> fish =
            [.. (things.Reward_items ?? []).Select(thing => (Fish: MetaTable.Instance.Get<item_data>(thing.Item_meta_id)!, thing.Weight_rate))
                .Where(thing => thing.Fish?.Item_type == ItemType_e.Fish)];
        if (fish.Count == 0) return;
        if (!m_dicDecoyRewardFishList.TryGetValue(bait, out List<item_data>? all))
            (m_dicDecoyRewardFishList[bait], m_dicDecoryRewarFishGrade[bait]) = (all = [], []);
        all.AddRange(fish.Select(one => one.Fish));
        foreach ((item_data one, int weight) in fish) m_dicDecoryRewarFishGrade[bait][one.Meta_id] = 1 + fish.Count(other => other.Weight > weight);
    }

    void InitEmoticon()
    {
        m_dicEmoticon.Clear();
        foreach (emoticon_data row in MetaTable.Instance.All<emoticon_data>().Where(row => row.Type == emoticon_type_e.fishing))
        {
            if (row.Emoticon_name == EMOTICON_HOOKED) m_dicEmoticon[true] = row.Meta_id;
            else if (row.Emoticon_name == EMOTICON_MISSED) m_dicEmoticon[false] = row.Meta_id;
        }
    }
}
