/*
 * Adds the reward to a ranking row. The reward list is ordered by rank, so rank 1 takes entry 0,
 * and a rank outside the list yields no reward.
 */
using Ardo.Data;
using minigame_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>A dancer in the result, with his reward.</summary>
public sealed class FunkyFunkyResultRank : FunkyFunkyGameBoardRank
{
    public Sprite? m_spriteReward;
    public Label? m_labelReward;

    /// <summary>Returns the reward of a rank; null if there is none.</summary>
    public static reward_data? GetRewardMeta(int rank) =>
        DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Rewards?.ElementAtOrDefault(rank - 1) is { } reward
            ? MetaTable.Instance.Get<reward_data>(reward.Reward_meta_id) : null;

    protected override void Show(minigame_player_rank_info info)
    {
        base.Show(info);
        // Only the first value of a reward is shown, even if it has several.
        reward_type_value? reward = GetRewardMeta(info.Rank)?.Reward_type_value_list?.FirstOrDefault();
        m_spriteReward?.Node.Active = reward is not null;
        // An empty icon name leaves the former sprite in place.
        if (!string.IsNullOrEmpty(reward?.Icon_name)) m_spriteReward?.SpriteName = reward.Icon_name;
        m_labelReward?.Text = reward is null ? "" : $"{reward.Value}";
    }
}
