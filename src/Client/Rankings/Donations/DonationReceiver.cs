using Ardo.Net;
using ardo_msg_area;
using money_meta;

namespace Ardo.Rankings;

/// <summary>Receives the result of a donation.</summary>
sealed class DonationReceiver : FeatureReceiver
{
    /// <summary>The player's balance is updated by a later message, so the difference to it is the donated amount.</summary>
    void sa_donation_npc(sa_donation_npc answer) =>
        MessageSender.Instance.DonationResult((int)(GameDataFunc.GetMoneyValue(money_type_e.auction_diamond) - answer.Remain_money));
}
