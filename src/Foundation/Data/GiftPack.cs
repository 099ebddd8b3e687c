/*
 * Tracks one gift collection's progress; Favorability marks its reward ready when the last gift
 * arrives, and claiming it clears that mark.
 */
using npcgiftcollection_meta;
using reward_meta;
using rewardstep_meta;

namespace Ardo.Data;

/// <summary>A collection of gifts with a reward for receiving them all.</summary>
public sealed class GiftPack(npcgiftcollection_data row)
{
    public npcgiftcollection_data CollectionData => row;

    /// <summary>
    /// Built once, because Favorability indexes these same GiftInfo objects by gift id.
    /// </summary>
    public List<GiftInfo> ListGiftPack { get; } = [.. (row.Npcgift_list ?? []).Select(gift => new GiftInfo(gift.Npcgift_meta_id))];

    /// <summary>Whether the reward has been claimed.</summary>
    public bool IsAcquire { get; set; }

    public bool IsRewardReady { get; set; }

    public reward_type_value? Reward => RewardOf(row);

    /// <summary>
    /// Only the first value of the first step counts; a missing row or empty step list gives null.
    /// </summary>
    public static reward_type_value? RewardOf(npcgiftcollection_data row) =>
        MetaTable.Instance.Get<rewardstep_data>(row.Rewardstep_meta_id)?.Step_list is [var step, ..]
            ? MetaTable.Instance.Get<reward_data>(step.Reward_meta_id)?.Reward_type_value_list?.FirstOrDefault() : null;

    /// <summary>
    /// Resets flags only; the gifts stay listed.
    /// </summary>
    public void Clear()
    {
        foreach (GiftInfo gift in ListGiftPack) gift.Clear();
        (IsAcquire, IsRewardReady) = (false, false);
    }
}
