/*
 * Prepares rewards, events, store tabs and titles for the windows that show them.
 * MakeRewardGroupList flattens a reward group into lines: first the amounts, then the items, then
 * the single extra reward. Amounts and items pass through AddQuestRewardGroupItem, which leaves
 * out what counts 0. The other methods search the meta tables by id or kind and answer 0 or null
 * when nothing matches.
 */
using ardo_define;
using attendance_meta;
using Ardo.Commerce;
using Ardo.Data;
using event_meta;
using rewardgold_meta;
using store_meta;
using title_meta;

namespace Ardo.Core;

// Rewards, events and titles.
public static partial class CommonFunc
{
    /// <summary>The lines of a reward in the order in which they are shown.</summary>
    public static List<RewardGroupItem> MakeRewardGroupList(RewardGroup pRewardGroup)
    {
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
        // The array's order becomes the order of the lines, and a kind of amount missing from it
        // would not be shown. With Exp 50, Gold 0 and Jewel 3 the list starts with exp 50 and
        // diamond 3.
        foreach ((RewardType_e type, int count) in amounts) AddQuestRewardGroupItem(type, count, list);
        // Items may be null, which counts as none. Two entries with the same id stay two lines.
        foreach (ItemInfo item in pRewardGroup.Items ?? [])
            AddQuestRewardGroupItem(RewardType_e.item_meta_id, item.Item_count, list, item.Item_meta_id);
        // This one goes round the check for 0, so it gets a line whatever its value. The value
        // stands in the place of the count, and the item id is 0.
        if (pRewardGroup.Reward_info is { } info) list.Add(new(info.Reward_type, 0, info.Value));
        return list;
    }

    public static void AddQuestRewardGroupItem(RewardType_e eType, int nCount, List<RewardGroupItem> list, int itemMetaID = 0)
    {
        if (nCount != 0) list.Add(new(eType, itemMetaID, nCount));
    }

    /// <summary>The least gold that a reward of gold brings.</summary>
    public static int GetRewardGold(int nRewardGoldMetaID) => MetaTable.Instance.Get<rewardgold_data>(nRewardGoldMetaID)?.Gold_min ?? 0;

    /// <summary>
    /// The first row of the kind is taken whether or not it runs now; IsValidEvent checks the
    /// dates.
    /// </summary>
    public static event_data? GetEventMeta(eventType_e e) =>
        MetaTable.Instance.All<event_data>().FirstOrDefault(row => row.Event_type == (int)e);

    /// <summary>
    /// The limit is the number of rows of this kind, so adding a row to the table raises it by one.
    /// </summary>
    public static int GetLimitAttendanceCount(AttendanceType_e type) =>
        MetaTable.Instance.All<attendance_data>().Count(row => row.AttendanceType == (int)type);

    /// <summary>The tab of the shop that a store stands on; 0 for none.</summary>
    public static int GetStoreType(int nStoreMetaId)
    {
        // The tab is found from the text of the store's type, with upper and lower case told
        // apart. A missing store gives an empty text, which matches nothing and ends at 0.
        string category = MetaTable.Instance.Get<store_data>(nStoreMetaId)?.Type.ToString() ?? "";
        return (int)(category.Contains("package_", StringComparison.Ordinal) ? StoreUI.eTAB.PACKAGE
            : category.Contains("money_", StringComparison.Ordinal) ? StoreUI.eTAB.MONEY
            : category.Contains("useitem_", StringComparison.Ordinal) ? StoreUI.eTAB.SUPPLIES
            : 0);
    }

    /// <summary>A title's name in its colour; none for no title.</summary>
    public static string? GetTitleNameColor(int nMetaId) =>
        MetaTable.Instance.Get<title_data>(nMetaId) is { } title ? $"{title.Title_name_color}{title.Meta_name}[-]" : null;

    /// <summary>None for a kind without a name.</summary>
    public static string? GetTitleTypeName(TitleType_e eType) => TitleTypeName(eType) is { Length: > 0 } name ? name : null;
}
