using Ardo.Data;
using ardo_define;
using ardo_msg_define;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Content;

// Rewards for runs with a full party, and the reward boxes of the dark lair.
public sealed partial class DungeonManager
{
    /// <summary>For each dungeon, the number of full-party rewards that the player has received.</summary>
    readonly Dictionary<int, int> m_dicFullPartyRewardStpes = [];

    /// <summary>Reward boxes by zone id.</summary>
    readonly Dictionary<int, darklair_reward_info> m_dicDarkLairRewards = [];

    public void SetFullPartyRewardSteps(IEnumerable<conduct_reward> rewards)
    {
        m_dicFullPartyRewardStpes.Clear();
        foreach (conduct_reward reward in rewards)
            if (reward.Type == ConductReward_e.DungeonList) m_dicFullPartyRewardStpes.TryAdd(reward.Conduct_meta_id, reward.Step);
    }

    /// <summary>Returns the number of full-party rewards received; 0 if there was no run with a full party this week.</summary>
    public int GetFullPartyRewardStep(int dungeonMetaId) =>
        GetDungeonCountInfo(dungeonMetaId) is { Full_party_count: 0 } ? 0 : m_dicFullPartyRewardStpes.GetValueOrDefault(dungeonMetaId);

    /// <summary>Clears the received rewards if a new week has begun. This is the case when a dungeon has fewer full-party runs than before.</summary>
    void ForgetLastWeek(IEnumerable<DungeonCountInfo> counts)
    {
        if (counts.Any(count => count.Full_party_count < GetDungeonCountInfo(count.Meta_id)?.Full_party_count)) m_dicFullPartyRewardStpes.Clear();
    }

    /// <summary>Marks a reward as received, also for all dungeons that share the same rewards.</summary>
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

    /// <summary>Updates the reward boxes of single floors. May be called before the complete list has arrived.</summary>
    public void UpdateDarklairRewards(sn_darklair_update_reward_infos notice)
    {
        foreach (darklair_reward_info info in notice.Update_reward_infos ?? []) m_dicDarkLairRewards[info.Zone_meta_id] = info;
        MessageSender.Instance.DarkLairUpdateReward();
    }

    public darklair_reward_info? GetDarklairReward(int zoneMetaId) => m_dicDarkLairRewards.GetValueOrDefault(zoneMetaId);

    public void ClearDarklairReward() => m_dicDarkLairRewards.Clear();
}
