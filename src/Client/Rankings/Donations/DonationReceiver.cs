using Ardo.Net;
using ardo_msg_area;
using money_meta;

namespace Ardo.Rankings;

/// <summary>Receives the result of a donation.</summary>
sealed class DonationReceiver : FeatureReceiver
{
    /// <summary>
    /// Reports the donated amount to the windows. The answer contains only the new balance, so the amount is the client's old balance minus the new one.
    /// </summary>
    void sa_donation_npc(sa_donation_npc answer) =>
        MessageSender.Instance.DonationResult((int)(GameDataFunc.GetMoneyValue(money_type_e.auction_diamond) - answer.Remain_money));
}
