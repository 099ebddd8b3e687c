using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using ardo_define;
using ardo_msg_area;
using premiumticket_meta;
using reward_meta;

namespace Ardo.Commerce;

/// <summary>Handles the server's messages about growth funds and daily passes.</summary>
sealed class FundsReceiver : FeatureReceiver
{
    void sa_growthfund_info(sa_growthfund_info answer) => Model<Store>().SetCompleteGrowthfund(answer);

    void sa_growthfund_reward(sa_growthfund_reward answer)
    {
        if (Model<Store>().AddCompleteGrowthfund(answer.Growthfund_meta_id) is not 0 and int reward) MailRewardDirectUI.ShowRow(reward);
    }

    void sn_fixedcharge_info(sn_fixedcharge_info notice)
    {
        Model<Store>().SetPeriodItems(notice.Infos ?? []);
        MessageSender.Instance.GameRefreshMonthlyPackage();
    }

    /// <summary>
    /// Shows the daily payment of a pass. The configuration defines the reward of the monthly pass; the items of other passes are in the row of their premium
    /// ticket.
    /// </summary>
    void sa_fixedcharge_reward(sa_fixedcharge_reward answer)
    {
        if (answer.Infos is not { } infos) return;
        ConfigManager.FixedCharge pass = ConfigManager.Instance.config.FixedCharge;
        List<reward_type_value> rewards = [];
        List<ItemInfo> items = [];
        foreach (FixedChargeInfo info in infos)
        {
            // The reward is read first, because on the last day the next line removes the pass and its reward.
            int ticket = Model<Store>().GetPeriodItemReward(info.Storeproduct_meta_id);
            Model<Store>().UpdateReceivableDate(info.Storeproduct_meta_id, info.Recv_date);
            if (info.Storeproduct_meta_id == pass.FixedCharge_storeproduct_meta_ID)
                rewards = MetaTable.Instance.Get<reward_data>(pass.FixedCharge_reward_meta_ID)?.Reward_type_value_list ?? [];
            else
                items.AddRange((MetaTable.Instance.Get<premiumticket_data>(ticket)?.Premium_Reward_list ?? [])
                    .Where(reward => reward.Premium_reward_type == PremiumRewardType_e.item_meta_id)
                    .Select(reward => new ItemInfo { Item_meta_id = reward.Premium_reward_value, Item_count = 1 }));
        }
        MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Monthly, ListRewardType: rewards, ItemList: items));
        MessageSender.Instance.GameRefreshMonthlyPackage();
    }
}
