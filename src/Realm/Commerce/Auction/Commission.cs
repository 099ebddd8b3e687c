using Ardo.Realm.Items;
using ability_meta;
using premiumticket_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>What the house keeps for itself, in whole coins and never more than it says.</summary>
internal static class Commission
{
    public const int OfThings = 10, OfMoney = 5;

    /// <summary>What is left for the character; a ticket gives back a share of the fee.</summary>
    public static int Net(Character character, int gross, int percent, GameData data, DateTime now)
    {
        int net = (int)(((long)gross * (100 - percent) + 50) / 100);
        return net + (int)((long)(gross - net) * Discount(character, data, now) / 10_000);
    }

    private static int Discount(Character character, GameData data, DateTime now) =>
        Math.Clamp((data.Find<premiumticket_data>(character.Of<PremiumTicket>().At(now))?.Premium_Reward_list ?? [])
            .Select(gift => data.Find<ability_data>(gift.Premium_reward_value))
            .FirstOrDefault(ability => ability?.AbilityType01 == StatType_e.Auction_Commission_Discount_Rate)?.Value01 is { } value ? (int)value : 0, 0, 10_000);
}
