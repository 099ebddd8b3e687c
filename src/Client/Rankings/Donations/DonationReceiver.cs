using Ardo.Net;
using ardo_msg_area;
using money_meta;

namespace Ardo.Rankings;

/// <summary>Receives the result of a donation.</summary>
sealed class DonationReceiver : FeatureReceiver
{
    /// <summary>The answer contains only the remaining balance. The client's balance is still the old one, so the difference is the donated amount.</summary>
    void sa_donation_npc(sa_donation_npc answer) =>
        MessageSender.Instance.DonationResult((int)(GameDataFunc.GetMoneyValue(money_type_e.auction_diamond) - answer.Remain_money));
}
