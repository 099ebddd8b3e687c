/*
 * Flattens a reward, which has a separate field for each currency or point type, into one uniform
 * list. Fixed amounts come first, then items, then the optional extra entry. Amounts of zero are
 * left out, so an empty reward gives an empty list.
 */
using ardo_define;

namespace Ardo.Core;

/// <summary>An entry of a reward. ItemMetaId is 0 for currencies, experience and the like.</summary>
public readonly record struct RewardGroupItem(ardo_define.RewardType_e RewardType, int ItemMetaId, int Count)
{
    /// <summary>Returns the entries of a reward in the order in which they are shown.</summary>
    public static List<RewardGroupItem> MakeRewardGroupList(RewardGroup pRewardGroup)
    {
        // For example, Exp 100, Gold 0 and two of item 7 give (exp, 0, 100) and (item_meta_id, 7,
        // 2).
        List<RewardGroupItem> list = [];
        (RewardType_e, int)[] amounts =
        [
            (RewardType_e.exp, pRewardGroup.Exp),
            (RewardType_e.gold, pRewardGroup.Gold),
            (RewardType_e.diamond, pRewardGroup.Jewel),
            (RewardType_e.skillpoint_basic, pRewardGroup.Skillpoint_basic),
            (RewardType_e.skillpoint_attack, pRewardGroup.Skillpoint_attack),
            (RewardType_e.skillpoint_defense, pRewardGroup.Skillpoint_defense),
            (RewardType_e.skillpoint_support, pRewardGroup.Skillpoint_support),
            (RewardType_e.energy, pRewardGroup.Energy),
            (RewardType_e.repute_point, pRewardGroup.Repute_point),
            (RewardType_e.vehicle_ticket, pRewardGroup.Vehicle_ticket),
            (RewardType_e.golden_ticket, pRewardGroup.Golden_ticket),
            (RewardType_e.plateslot_optionadd_ticket, pRewardGroup.Plateslot_optionadd_ticket),
            (RewardType_e.maribelpoint, pRewardGroup.Maribel_point),
            (RewardType_e.wing_ticket, pRewardGroup.Wing_ticket),
            (RewardType_e.chair_ticket, pRewardGroup.Chair_ticket),
            (RewardType_e.specialization_point, pRewardGroup.Specialization_point),
            (RewardType_e.highmission_point, pRewardGroup.Highmission_point),
        ];
        // The order of the array above determines the order of display.
        foreach ((RewardType_e type, int count) in amounts) AddQuestRewardGroupItem(type, count, list);
        // A missing item list counts as empty.
        foreach (ItemInfo item in pRewardGroup.Items ?? [])
            AddQuestRewardGroupItem(RewardType_e.item_meta_id, item.Item_count, list, item.Item_meta_id);
        // Added as an entry of its own, not merged: Gold 50 with an extra gold value of 20 gives
        // two gold entries.
        if (pRewardGroup.Reward_info is { Value: not 0 } info) list.Add(new(info.Reward_type, 0, info.Value));
        return list;
    }

    public static void AddQuestRewardGroupItem(RewardType_e eType, int nCount, List<RewardGroupItem> list, int itemMetaID = 0)
    {
        // Only zero is skipped; a negative count would be added.
        if (nCount != 0) list.Add(new(eType, itemMetaID, nCount));
    }
}
