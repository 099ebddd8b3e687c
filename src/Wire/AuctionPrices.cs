using item_meta;

namespace Ardo.Wire;

/// <summary>How the auction house reckons: what a part of an offer costs, what is left after the fee, and what people in town pay.</summary>
public static class AuctionPrices
{
    /// <summary>Money is offered in hundreds.</summary>
    public const int MoneyStep = 100;

    /// <summary>What a trade diamond is worth in gold.</summary>
    public const int GoldPerDiamond = 20;

    /// <summary>How much more than a thing is worth somebody in town asks, and pays, at most.</summary>
    public const double MoreForThings = 0.1;

    /// <summary>Until then a character has mostly what it was given, and new ones would be made to bring that to somebody else.</summary>
    public const int LeastLevel = 10;

    const int ThingFee = 10, MoneyFee = 5, Whole = 10_000;

    /// <summary>What a thing is worth beside what traders pay for it.</summary>
    const double TradersShare = 4;

    /// <summary>What a part of some money costs, rounded half up.</summary>
    public static int PriceOf(int part, int amount, int price) => (int)(((2L * price * part) + amount) / (2L * Math.Max(1, amount)));

    /// <summary>Small parts would be had for nothing, so each must cost something; the last rest may be bought whatever it is.</summary>
    public static bool IsPart(int part, int left, int amount, int price, bool gold) =>
        part >= 2 && part <= left && (!gold || part % MoneyStep == 0) && (PriceOf(part, amount, price) > 1 || part == left);

    /// <summary>What is left of proceeds after the fee, in whole coins and at least one; a ticket gives back a share of the fee.</summary>
    /// <param name="gross">What the buyers have paid, or the money that was bought.</param>
    /// <param name="money">Whether money was traded, for which the house takes less.</param>
    /// <param name="discount">The share of the ticket, of 10,000.</param>
    public static int Net(int gross, bool money, int discount)
    {
        int net = Math.Max(Math.Min(1, gross), (int)((long)gross * (100 - (money ? MoneyFee : ThingFee)) / 100));
        return net + (int)((long)(gross - net) * Math.Clamp(discount, 0, Whole) / Whole);
    }

    /// <summary>What things are worth to people in town, in trade diamonds; 0 for what they have no use for.</summary>
    public static double WorthOf(item_data? thing, int count) => (thing?.Sell_price ?? 0) * TradersShare * count / GoldPerDiamond;

    /// <summary>The most that somebody in town pays for things.</summary>
    public static int MostFor(item_data? thing, int count) => (int)(WorthOf(thing, count) * (1 + MoreForThings));
}
