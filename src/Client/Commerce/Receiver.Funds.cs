/*
 * Applies the server's messages about growth funds and passes to the Store model, which keeps the
 * state.
 */
using Ardo.Data;
using Ardo.Items;
using ardo_msg_area;

namespace Ardo.Net;

// Offers that pay out over time.
public sealed partial class Receiver
{
    void sa_growthfund_info(sa_growthfund_info answer) => Model<Store>().SetCompleteGrowthfund(answer);

    void sa_growthfund_reward(sa_growthfund_reward answer)
    {
        // 0 means that the payment is unknown, so no reward is shown.
        if (Model<Store>().AddCompleteGrowthfund(answer.Growthfund_meta_id) is not 0 and int reward) MailRewardDirectUI.ShowRow(reward);
    }

    /// <summary>
    /// Passes that the notice doesn't list stay as they are.
    /// </summary>
    void sn_fixedcharge_info(sn_fixedcharge_info notice) => Model<Store>().SetPeriodItems(notice.Infos ?? []);

    void sa_fixedcharge_reward(sa_fixedcharge_reward answer)
    {
        // A Recv_date of 0 removes the pass.
        foreach (FixedChargeInfo info in answer.Infos ?? []) Model<Store>().UpdateReceivableDate(info.Storeproduct_meta_id, info.Recv_date);
    }
}
