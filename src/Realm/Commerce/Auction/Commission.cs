using Ardo.Realm.Items;
using Ardo.Wire;
using ability_meta;
using premiumticket_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>What the house keeps for itself, and what a ticket gives back of that.</summary>
static class Commission
{
    /// <summary>What is left for the character.</summary>
    public static int Net(Character character, int gross, bool money, GameData data, DateTime now) =>
        AuctionPrices.Net(gross, money, Discount(character, data, now));

    static int Discount(Character character, GameData data, DateTime now) =>
        (data.Find<premiumticket_data>(character.Get<PremiumTicket>().At(now))?.Premium_Reward_list ?? [])
            .Select(gift => data.Find<ability_data>(gift.Premium_reward_value))
            .FirstOrDefault(ability => ability?.AbilityType01 == StatType_e.Auction_Commission_Discount_Rate)?.Value01 is { } value ? (int)value : 0;
}
