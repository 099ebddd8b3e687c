using item_meta;
using reinforce_meta;
using transcend_meta;

namespace Ardo.Wire;

/// <summary>Calculates auction prices: the price for a part of an offer, the proceeds after the fee, and what NPC traders pay.</summary>
public static class AuctionPrices
{
    /// <summary>Gold is offered in multiples of this amount.</summary>
    public const int MoneyStep = 100;

    /// <summary>The value of a trade diamond in gold.</summary>
    public const int GoldPerDiamond = 20;

    /// <summary>Maximum surcharge on an item's value when an NPC trader sells or buys it, as a fraction.</summary>
    public const double MoreForThings = 0.1;

    /// <summary>
    /// Lowest character level for the auction house. Without this limit, players could create new characters only to sell their initial items.
    /// </summary>
    public const int LeastLevel = 10;

    const int ThingFee = 10, MoneyFee = 5, Whole = 10_000;

    /// <summary>The value of an item in the auction house, as a multiple of what shops pay for it.</summary>
    const double TradersShare = 4;

    /// <summary>Returns the price for a part of an offered amount of currency, rounded to the nearest whole number.</summary>
    public static int PriceOf(int part, int amount, int price) => (int)(((2L * price * part) + amount) / (2L * Math.Max(1, amount)));

    /// <summary>
    /// Whether a part of an offer can be bought. Very small parts are refused, since their price would be rounded down too much. All that is left of an offer
    /// can always be bought.
    /// </summary>
    public static bool IsPart(int part, int left, int amount, int price, bool gold) =>
        part >= 2 && part <= left && (!gold || part % MoneyStep == 0) && (PriceOf(part, amount, price) > 1 || part == left);

    /// <summary>Returns what the seller gets after the fee: a whole number, and at least 1. A ticket refunds a share of the fee.</summary>
    /// <param name="gross">What the buyers have paid, or the amount of currency that was bought.</param>
    /// <param name="money">Whether currency was traded, for which the fee is lower.</param>
    /// <param name="discount">The share of the fee that a ticket refunds, in hundredths of a percent.</param>
    public static int Net(int gross, bool money, int discount)
    {
        int net = Math.Max(Math.Min(1, gross), (int)((long)gross * (100 - (money ? MoneyFee : ThingFee)) / 100));
        return net + (int)((long)(gross - net) * Math.Clamp(discount, 0, Whole) / Whole);
    }

    /// <summary>Returns the maximum price per item that a seller may ask; 0 for no limit. Improved items may cost more.</summary>
    public static int MaximumOf(item_data row, transcend_data? transcend, reinforce_data? reinforce, int reinforceLevel)
    {
        long most = row.Tradable_max_price;
        if (most == 0) return 0;
        if (transcend is not null) most = most * transcend.Tradable_max_price_rate / Whole;
        if (reinforceLevel > 0) most += reinforce?.Levelinfos?.Find(level => level.Level == reinforceLevel)?.Tradable_max_price_add ?? 0;
        return (int)Math.Min(int.MaxValue, most);
    }

    /// <summary>Returns the value of items for NPC traders, in trade diamonds; 0 for items that they don't buy.</summary>
    public static double WorthOf(item_data? thing, int count) => (thing?.Sell_price ?? 0) * TradersShare * count / GoldPerDiamond;

    /// <summary>Returns the highest price that an NPC trader pays for items, in trade diamonds.</summary>
    public static int MostFor(item_data? thing, int count) => (int)(WorthOf(thing, count) * (1 + MoreForThings));

    /// <summary>Returns the highest price that NPC traders pay a seller of this level, in trade diamonds. They don't buy what exceeds a day's budget.</summary>
    public static int MostFor(item_data? thing, int count, int level) => Math.Min(MostFor(thing, count), (int)(DailyBudget(level) / GoldPerDiamond));

    /// <summary>Returns how much gold NPC traders spend per day on the offers of one account: as much as half an hour of play earns at this level.</summary>
    public static double DailyBudget(int level) => 30 * GoldPerMinute(level);

    static double GoldPerMinute(int level) => 7 * (1 + (3.0 * level));
}
