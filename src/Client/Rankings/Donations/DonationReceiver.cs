using Ardo.Net;
using ardo_msg_area;
using money_meta;

namespace Ardo.Rankings;

/// <summary>Lamp oil for the others.</summary>
sealed class DonationReceiver : FeatureReceiver
{
    /// <summary>The purse hears of it afterwards, so what is missing in it was given.</summary>
    void sa_donation_npc(sa_donation_npc answer) =>
        MessageSender.Instance.DonationResult((int)(GameDataFunc.GetMoneyValue(money_type_e.auction_diamond) - answer.Remain_money));
}
