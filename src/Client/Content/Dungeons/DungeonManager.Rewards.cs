using Ardo.Data;
using ardo_define;
using ardo_msg_define;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Content;

// What was taken for full teams, and the boxes of the dark lair.
public sealed partial class DungeonManager
{
    /// <summary>By dungeon: how many of its rewards for full teams were taken.</summary>
    readonly Dictionary<int, int> m_dicFullPartyRewardStpes = [];

    /// <summary>By zone.</summary>
    readonly Dictionary<int, darklair_reward_info> m_dicDarkLairRewards = [];

    public void SetFullPartyRewardSteps(IEnumerable<conduct_reward> rewards)
    {
        m_dicFullPartyRewardStpes.Clear();
        foreach (conduct_reward reward in rewards)
            if (reward.Type == ConductReward_e.DungeonList) m_dicFullPartyRewardStpes.TryAdd(reward.Conduct_meta_id, reward.Step);
    }

    /// <summary>Without a full team in this week nothing can have been taken yet.</summary>
    public int GetFullPartyRewardStep(int dungeonMetaId) =>
        GetDungeonCountInfo(dungeonMetaId) is { Full_party_count: 0 } ? 0 : m_dicFullPartyRewardStpes.GetValueOrDefault(dungeonMetaId);

    /// <summary>Fewer full teams than before: a new week has begun, in which nothing was taken yet.</summary>
    void ForgetLastWeek(IEnumerable<DungeonCountInfo> counts)
    {
        if (counts.Any(count => count.Full_party_count < GetDungeonCountInfo(count.Meta_id)?.Full_party_count)) m_dicFullPartyRewardStpes.Clear();
    }

    /// <summary>Dungeons with the same steps share what was taken.</summary>
    public void UpdateFullPartyReward(int dungeonMetaId, int rewardStep)
    {
        int steps = MetaTable.Instance.Get<dungeon_data>(dungeonMetaId)?.Rewardstep_meta_id ?? 0;
        foreach (dungeon_data dungeon in MetaTable.Instance.All<dungeon_data>()
            .Where(row => row.Meta_id == dungeonMetaId || (steps > 0 && row.Rewardstep_meta_id == steps)))
            m_dicFullPartyRewardStpes[dungeon.Meta_id] = rewardStep;
        MessageSender.Instance.DungeonFullPartyRewardComplete(dungeonMetaId, rewardStep);
    }

    public void SetDarklairRewards(sa_darklair_reward_infos answer)
    {
        m_dicDarkLairRewards.Clear();
        foreach (darklair_reward_info info in answer.Reward_infos ?? []) m_dicDarkLairRewards[info.Zone_meta_id] = info;
        MessageSender.Instance.DarkLairUpdateReward();
    }

    /// <summary>The boxes of the first floor ever come before there is any list.</summary>
    public void UpdateDarklairRewards(sn_darklair_update_reward_infos notice)
    {
        foreach (darklair_reward_info info in notice.Update_reward_infos ?? []) m_dicDarkLairRewards[info.Zone_meta_id] = info;
        MessageSender.Instance.DarkLairUpdateReward();
    }

    public darklair_reward_info? GetDarklairReward(int zoneMetaId) => m_dicDarkLairRewards.GetValueOrDefault(zoneMetaId);

    public void ClearDarklairReward() => m_dicDarkLairRewards.Clear();
}
