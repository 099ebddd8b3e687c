using Ardo.Realm.Items;
using Ardo.Wire;
using ability_meta;
using premiumticket_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>The fee on auction sales, and the discount that a premium ticket gives.</summary>
static class Commission
{
    /// <summary>Returns the amount that the character gets after the fee.</summary>
    public static int Net(Character character, int gross, bool money, GameData data, DateTime now) =>
        AuctionPrices.Net(gross, money, Discount(character, data, now));

    static int Discount(Character character, GameData data, DateTime now) =>
        (data.Find<premiumticket_data>(character.Get<PremiumTicket>().At(now))?.Premium_Reward_list ?? [])
            .Select(gift => data.Find<ability_data>(gift.Premium_reward_value))
            .FirstOrDefault(ability => ability?.AbilityType01 == StatType_e.Auction_Commission_Discount_Rate)?.Value01 is { } value ? (int)value : 0;
}
