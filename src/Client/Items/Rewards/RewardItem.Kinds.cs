using Ardo.Data;
using ardo_define;
using costume_meta;
using item_meta;
using money_meta;
using reward_meta;
using rewardgroup_meta;
using tooltip_meta;

namespace Ardo.Items;

// Display of each type of reward.
public sealed partial class RewardItem
{
    const int BONUS_COUNT = 100, EVERYBODY = -1, EXPERIENCE = 52074;

    /// <summary>Returns the icon of an item; <paramref name="eSex"/> 0 stands for the sex of the player's character.</summary>
    public static string GetItemIconPath(item_data? itemMeta, sex_e eSex) => ItemManager.GetIconPath(itemMeta, eSex);

    /// <summary>Returns the icon of a reward: the icon named in its row, otherwise the icon of the item or of the reward type.</summary>
    public static string GetIconPath(reward_type_value value) => value.Type switch
    {
        RewardType_e.guild_point or RewardType_e.guild_exp or RewardType_e.guild_money_gold or RewardType_e.guild_money_key
            or RewardType_e.guild_contribution => GameDataFunc.GetRewardTypeImgName(value.Type),
        _ when !string.IsNullOrEmpty(value.Icon_name) => value.Icon_name,
        RewardType_e.rewardgroup_meta_id => GetRewardGroupIconPath(value, 0),
        RewardType_e.item_meta_id => GetItemIconPath(MetaTable.Instance.Get<item_data>(value.Value), 0),
        RewardType_e.costume_meta_id => MetaTable.Instance.Get<costume_data>(value.Value)?.Costume_icon_path ?? "",
        _ when GameDataFunc.ToMoneyType(value.Type) is not 0 and var money => GameDataFunc.GetMoneyTextureName(money),
        _ => GameDataFunc.GetRewardTypeImgName(value.Type),
    };

    /// <summary>Returns the name of a reward: that of the item or costume, otherwise that of the reward type, such as "Gold".</summary>
    public static string NameOf(IRewardData data) => data switch
    {
        RewardItemData item => ItemName(item.nItemMetaID),
        RewardMoney money => TipName(money.nTooltipMetaID),
        RewardTypeData { m_rewardTypeValue: { } value } => value.Type switch
        {
            RewardType_e.item_meta_id => ItemName(value.Value),
            RewardType_e.costume_meta_id => MetaTable.Instance.Get<costume_data>(value.Value)?.Meta_name ?? "",
            RewardType_e.rewardgroup_meta_id => MatchOf(value)?.Item_name ?? "",
            RewardType_e.exp => LocalizeText.Translation(EXPERIENCE),
            _ => TipName(value.Tooltip_meta_id != 0 ? value.Tooltip_meta_id : GameDataFunc.GetToolTipMetaID(value.Type)),
        },
        _ => "",
    };

    static string ItemName(int id) => MetaTable.Instance.Get<item_data>(id)?.ItemName.Replace("%n", " ") ?? "";

    static string TipName(int id) => MetaTable.Instance.Get<tooltip_data>(id)?.ToolTip_name ?? "";

    /// <summary>Returns the icon of the item that the player's class gets from a reward group.</summary>
    public static string GetRewardGroupIconPath(reward_type_value value, sex_e eSex)
    {
        if (value.Type != RewardType_e.rewardgroup_meta_id || !string.IsNullOrEmpty(value.Icon_name)) return value.Icon_name;
        if (MatchOf(value) is not { } match) return "";
        if (!string.IsNullOrEmpty(match.Itemicon_path)) return match.Itemicon_path;
        var items = MetaTable.Instance.Get<rewarditem_meta.rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items;
        return items is [var first, ..] ? GetItemIconPath(MetaTable.Instance.Get<item_data>(first.Item_meta_id), eSex) : "";
    }

    /// <summary>Returns the entry of a reward group that represents the group for the player's class and level; null if there is none.</summary>
    static RewardGroupMatch? MatchOf(reward_type_value value)
    {
        if (DataManager.Instance.Player is not { } player) return null;
        List<RewardGroupMatch> rows = MetaTable.Instance.Get<rewardgroup_data>(value.Value)?.Rewardgroup_list ?? [];
        RewardGroupMatch? match = rows.Find(row => row.Level_min <= player.Level && player.Level <= row.Level_max
            && (row.Unit_meta_id == EVERYBODY || row.Unit_meta_id == player.UnitMetaData.Meta_id));
        // A player whose level is too low sees the reward of the nearest level.
        match ??= rows.Where(row => row.Unit_meta_id == EVERYBODY || row.Unit_meta_id == player.UnitMetaData.Meta_id)
            .MinBy(row => Math.Abs(row.Level_min - player.Level));
        // A reward for all classes is shown with the icon of the group's first entry.
        return match?.Unit_meta_id == EVERYBODY ? rows[0] : match;
    }

    /// <summary>Shows a group of rewards in one icon. Each reward with an amount replaces the previous one, so the last one remains visible.</summary>
    void SetGroup(RewardGroup data)
    {
        if (data.m_rewardGroup is not { } group) return;
        if (group.Items is [var item, ..])
        {
            DataManager.Instance.Access<MailBox>().MakeElement(item);
            Set(RewardItemData.GetRewardItemData(item));
        }
        Set(RewardTypeData.GetRewardType(group.Reward_info));
        Set(RewardTypeData.GetRewardType(RewardType_e.exp, group.Exp));
        foreach ((money_type_e type, int amount) in (ReadOnlySpan<(money_type_e, int)>)
        [
            (money_type_e.gold, group.Gold), (money_type_e.diamond, group.Jewel),
            (money_type_e.skillpoint_basic, group.Skillpoint_basic), (money_type_e.skillpoint_attack, group.Skillpoint_attack),
            (money_type_e.skillpoint_defense, group.Skillpoint_defense), (money_type_e.skillpoint_support, group.Skillpoint_support),
        ])
            if (amount > 0) Set(RewardMoney.GetRewardData(type, amount));
    }

    void SetRewardType(RewardTypeData data)
    {
        if (data.m_rewardTypeValue is not { } value || (value.Value < 1 && value.Count < 1)) return;
        if (GameDataFunc.ToMoneyType(value.Type) is not 0 and var money)
        {
            SetRewardMoneyValue(RewardMoney.GetRewardData(money, value.Value));
            return;
        }
        GetItemTipbutton().SetReward(value, this);
        ItemGrade_e grade = value.Item_grade;
        if (grade == 0 && value.Type is RewardType_e.item_meta_id or RewardType_e.costume_meta_id)
            grade = MetaTable.Instance.Get<item_data>(value.Type == RewardType_e.item_meta_id
                ? value.Value : CostumeLookups.GetCostumeItemMetaId(MetaTable.Instance.Get<costume_data>(value.Value)))?.Grade ?? 0;
        int count = value.Type switch
        {
            RewardType_e.rewardgroup_meta_id or RewardType_e.title or RewardType_e.emoticon => 0,
            RewardType_e.gold => GameDataFunc.GetRewardGold(value.Value),
            RewardType_e.costume_meta_id or RewardType_e.item_meta_id => value.Count,
            _ => value.Value,
        };
        SetReward(GetIconPath(value), grade, count < 1 ? "" : UiFormat.Number(count));
        Node.Active = true;
    }

    void SetRewardMoneyValue(RewardMoney money)
    {
        if (money.nCount <= 0) return;
        SetReward(money.strIconPath, money.eGrade, UiFormat.Number(money.nCount), 0, money.nLimitLevel);
        OnSetToolTipData(money.nTooltipMetaID);
    }

    void SetItem(RewardItemData data)
    {
        if (!data.bSet) return;
        SetBonus(data.nCount == BONUS_COUNT);
        SetCount(data.nCount, bItem: true);
        if (MetaTable.Instance.Get<item_data>(data.nItemMetaID) is not { } item) return;
        if (m_GridObject is not null) Node.SetParent(m_GridObject, keepWorld: false);
        Set(item);
        GetItemTipbutton().SetItemMetaId(item.Meta_id, this);
        SetLevel(data.nLevel);
        SetAwaken(data.nAwaken);
        SetTranscend(data.nTranscend);
        SetSpecial(data.bSpecial);
    }
}
