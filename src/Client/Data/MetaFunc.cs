/*
 * Answers questions about class, experience and rewards straight from the tables, keeping no state
 * and giving fallback values where a row is missing.
 */
using ardo_define;
using character_meta;
using characterlevel_meta;
using reward_meta;
using unit_meta;

namespace Ardo.Data;

/// <summary>Small questions to the tables.</summary>
public static class MetaFunc
{
    public static void GetClass(int unitMetaId, out JobType_e job, out sex_e sex)
    {
        // Goes from the unit to its character row; if either is missing, both results are 0.
        character_data? row = MetaTable.Instance.Get<unit_data>(unitMetaId) is { } unit
            ? MetaTable.Instance.Get<character_data>(unit.Unit_ex_meta_id) : null;
        (job, sex) = (row?.JobType ?? 0, row?.Sex ?? 0);
    }

    /// <summary>How much of a level's experience is reached; the rows hold sums over all levels.</summary>
    public static float CalculateExpRate(int level, long experience)
    {
        // The highest level and a level without a row count as full.
        if (CommonFunc.IsMaxLevel(level) || MetaTable.Instance.Get<characterlevel_data>(level) is not { } row) return 1;
        long previous = MetaTable.Instance.Get<characterlevel_data>(level - 1)?.MaxExp ?? 0;
        // With sums of 100 for level 2 and 300 for level 3, 150 at level 3 gives 50 / 200 = 0.25.
        // Equal sums would divide by zero.
        return row.MaxExp == previous ? 0 : (float)(experience - previous) / (row.MaxExp - previous);
    }

    public static bool GetRewardValue(int rewardMetaId, RewardType_e type, out int value)
    {
        reward_type_value? entry = Find(MetaTable.Instance.Get<reward_data>(rewardMetaId), type);
        value = entry?.Value ?? 0;
        // Tells a reward of 0 from a missing one, which the other overload can't.
        return entry != null;
    }

    public static int GetRewardValue(reward_data? reward, RewardType_e type) => Find(reward, type)?.Value ?? 0;

    static reward_type_value? Find(reward_data? reward, RewardType_e type) => reward?.Reward_type_value_list?.Find(e => e.Type == type);
}
