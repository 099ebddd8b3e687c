using ardo_define;
using Ardo.Data;
using costume_meta;
using item_meta;
using money_meta;
using reward_meta;

namespace Ardo.Items;

// The types of rewards that can be shown.
public sealed partial class RewardItem
{
    /// <summary>Reward types whose value is the id of a reward row.</summary>
    static readonly RewardType_e[] s_namesRow =
    [
        RewardType_e.rewardgroup_meta_id, RewardType_e.rewardgold_meta_id, RewardType_e.reward_meta_id, RewardType_e.item_meta_id,
        RewardType_e.guildwar_reward_meta_id, RewardType_e.guildrank_reward_meta_id,
        RewardType_e.fixedcharge_reward_meta_id, RewardType_e.fixedcharge_first_reward_meta_id,
    ];

    public enum eSET_TYPE
    {
        GROUP = 0,
        TYPE = 1,
        ITEM = 2,
        MONEY = 3,
    }

    /// <summary>Returns the first entry of a reward row, which represents the whole reward.</summary>
    public static RewardTypeData? CreateRewardTypeData(reward_data rewardMeta)
    {
        if (rewardMeta.Reward_type_value_list is [var first, ..]) return RewardTypeData.GetRewardType(first);
        Debug.LogError("rewardMeta.Reward_type_value_list == null || rewardMeta.Reward_type_value_list.Count <= 0");
        return null;
    }

    /// <summary>Base of the four types of rewards.</summary>
    public interface IRewardData
    {
        eSET_TYPE GetRewardSetType();
    }

    /// <summary>All rewards for one action.</summary>
    public sealed record RewardGroup(ardo_define.RewardGroup? m_rewardGroup) : IRewardData
    {
        public eSET_TYPE GetRewardSetType() => eSET_TYPE.GROUP;

        public static RewardGroup GetRewardGroup(ardo_define.RewardGroup? group) => new(group);
    }

    /// <summary>A reward type with its amount or table id.</summary>
    public sealed record RewardTypeData(reward_type_value? m_rewardTypeValue) : IRewardData
    {
        public eSET_TYPE GetRewardSetType() => eSET_TYPE.TYPE;

        /// <summary>
        /// Returns all rewards of a table row. Entries that refer to another row are replaced by its rewards, up to <paramref name="nDepth"/> levels deep.
        /// </summary>
        public static IEnumerable<RewardTypeData> Of(int nRewardMetaID, int nDepth = 4) =>
            (MetaTable.Instance.Get<reward_data>(nRewardMetaID)?.Reward_type_value_list ?? []).SelectMany(entry => entry.Type switch
            {
                RewardType_e.reward_meta_id => nDepth > 0 ? Of(entry.Value, nDepth - 1) : [],
                RewardType_e.rewardgold_meta_id => [GetRewardType(RewardType_e.gold, GameDataFunc.GetRewardGold(entry.Value))],
                _ => [GetRewardType(entry)],
            });

        public static RewardTypeData GetRewardType(reward_type_value? value) => new(value);

        public static RewardTypeData GetRewardType(RewardType_e e, int nValue) => new(new reward_type_value
        {
            Type = e,
            Value = nValue,
            Count = nValue,
            Icon_name = GameDataFunc.GetRewardTypeImgName(e),
            Tooltip_meta_id = GameDataFunc.GetToolTipMetaID(e),
        });

        /// <summary>Creates the display data of a reward. For types that refer to a row, the first entry of that row is shown.</summary>
        public static RewardTypeData GetRewardType(RewardInfo? info)
        {
            if (info is null) return GetRewardType(default(reward_type_value));
            if (s_namesRow.Contains(info.Reward_type))
                return new(MetaTable.Instance.Get<reward_data>(info.Value)?.Reward_type_value_list?.FirstOrDefault());
            RewardTypeData made = MakeRewardType(info);
            if (info.Reward_type == RewardType_e.costume_meta_id && MetaTable.Instance.Get<costume_data>(info.Value) is { } costume)
            {
                made.m_rewardTypeValue!.Icon_name = costume.Costume_icon_path;
                made.m_rewardTypeValue.Item_grade = MetaTable.Instance.Get<item_data>(CostumeLookups.GetCostumeItemMetaId(costume))?.Grade ?? 0;
                made.m_rewardTypeValue.Count = 1;
            }
            return made;
        }

        public static RewardTypeData MakeRewardType(RewardInfo info) => new(new reward_type_value
        {
            Type = info.Reward_type,
            Value = info.Value,
            Count = info.Value,
            Icon_name = GameDataFunc.GetRewardTypeImgName(info.Reward_type),
        });
    }

    /// <summary>An item as a reward; shown only if <paramref name="bSet"/> is true.</summary>
    public sealed record RewardItemData(
        int nItemMetaID, int nGrade, int nCount, int nLevel, int nAwaken, int nTranscend, bool bSpecial, bool bSet) : IRewardData
    {
        public eSET_TYPE GetRewardSetType() => eSET_TYPE.ITEM;

        public static RewardItemData GetRewardItemData(
            int nItemMetaId, int nGrade, int nCount, int nLevel = 0, int nAwaken = 0, int nTranscend = 0, bool bSpecial = false) =>
            new(nItemMetaId, nGrade, nCount, nLevel, nAwaken, nTranscend, bSpecial, true);

        public static RewardItemData GetRewardItemData(rewarditem_meta.RewardItem row) =>
            GetRewardItemData(row.Item_meta_id, 1, row.Item_count);

        public static RewardItemData GetRewardItemData(dungeon_meta.DungeonPreview row) =>
            GetRewardItemData(row.Item_meta_id, 1, row.Count);

        public static RewardItemData GetRewardItemData(ItemInfo info)
        {
            item_data? item = MetaTable.Instance.Get<item_data>(info.Item_meta_id);
            int level = item?.Item_type == ItemType_e.SocketItem ? item.Level : info.Item_reinforce_level;
            return GetRewardItemData(info.Item_meta_id, (int)(item?.Grade ?? 0), info.Item_count, level, info.Awaken, info.Transcend);
        }
    }

    /// <summary>An amount with an icon.</summary>
    public sealed record RewardMoney(string strIconPath, int nCount, ItemGrade_e eGrade, int nLimitLevel, int nTooltipMetaID) : IRewardData
    {
        public eSET_TYPE GetRewardSetType() => eSET_TYPE.MONEY;

        public static RewardMoney GetRewardData(money_type_e e, int nValue) =>
            new(GameDataFunc.GetMoneyTextureName(e), nValue, 0, 0, GameDataFunc.GetToolTipMetaID(e));

        public static RewardMoney GetRewardData(string strIcon, int nCount, ItemGrade_e eGrade, int nLimitLevel, int nTooltipMetaID) =>
            new(strIcon, nCount, eGrade, nLimitLevel, nTooltipMetaID);
    }
}
