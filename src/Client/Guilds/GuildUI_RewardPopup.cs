using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using reward_meta;

namespace Ardo.Guilds;

/// <summary>Shows the rewards of a guild quest, separately for the guild and for the player.</summary>
public sealed class GuildUI_RewardPopup : UIBase2D, IUIParam<GuildUI_RewardPopup.Param>
{
    public RowPool<RewardItem.IRewardData> m_gridMine = null!, m_gridGuild = null!;

    public readonly record struct Param(int rewardMetaId, bool isGuildQuest);

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildRewardPopup;

    public void Set(Param param)
    {
        if (MetaTable.Instance.Get<reward_data>(param.rewardMetaId)?.Reward_type_value_list is not { Count: > 0 } all)
        {
            SelfClose();
            return;
        }
        ILookup<bool, reward_type_value> parts = all.ToLookup(gift => IsForGuild(gift, param.isGuildQuest));
        m_gridMine.Fill(parts[false].Select(RewardItem.RewardTypeData.GetRewardType));
        m_gridGuild.Fill(parts[true].Select(RewardItem.RewardTypeData.GetRewardType));
        WidgetTween.Replay(Node);
    }

    /// <summary>Whether the guild gets this reward instead of the player. Items go to the guild only for guild quests, not for guild missions.</summary>
    public static bool IsForGuild(reward_type_value gift, bool isGuildQuest) =>
        gift.Type is RewardType_e.guild_exp or RewardType_e.guild_money_gold or RewardType_e.guild_money_key
        || (isGuildQuest && gift.Type == RewardType_e.item_meta_id);
}
