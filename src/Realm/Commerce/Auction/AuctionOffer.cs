using Ardo.Wire;
using ardo_msg_auction;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>An offer in the auction house: an item, or an amount of one currency for another. Immutable; changes replace the whole object.</summary>
public sealed record AuctionOffer
{
    public long Id { get; init; }

    /// <summary>The character's id; 0 for an NPC.</summary>
    public long Seller { get; init; }

    [PastDate(Hours = 48)]
    public DateTime Ends { get; init; }

    /// <summary>The price for the whole offer.</summary>
    public int Price { get; init; }

    /// <summary>The item in the state in which it was offered; null for currency.</summary>
    public Item? Item { get; init; }

    /// <summary>The offered currency: gold or auction diamonds.</summary>
    public money_type_e Money { get; init; }

    public int Amount { get; init; }

    /// <summary>The amount of the currency that has been sold.</summary>
    public int Sold { get; init; }

    /// <summary>The total that buyers have paid.</summary>
    public int Earned { get; init; }

    /// <summary>The state without regard to the end date; see <see cref="StateAt"/>.</summary>
    public SellingState_e State { get; init; } = SellingState_e.Selling;

    /// <summary>The item type; 0 for currency.</summary>
    public int Kind => Item?.MetaId ?? 0;

    public int Left => Amount - Sold;

    /// <summary>The price for everything that is left.</summary>
    public int PriceOfRest => Item is null ? PriceOf(Left) : Price;

    /// <summary>The price per item, or per 100 units of a currency.</summary>
    public double UnitPrice => Item is { } item ? (double)Price / item.Count : 100.0 * Price / Amount;

    /// <summary>The currency in which buyers pay.</summary>
    public money_type_e PaidIn => Money == money_type_e.auction_diamond ? money_type_e.gold : money_type_e.auction_diamond;

    /// <summary>Returns the state with regard to the end date. An offer expires without being changed.</summary>
    public SellingState_e StateAt(DateTime now) => State == SellingState_e.Selling && Ends <= now ? SellingState_e.Timeout : State;

    /// <summary>Returns the price for a part of the offered currency, rounded as in the client.</summary>
    public int PriceOf(int part) => AuctionPrices.PriceOf(part, Amount, Price);
}
