using Ardo.Wire;
using ardo_msg_auction;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>What somebody offers in the auction house: a thing, or money for other money. It is replaced as a whole, never changed.</summary>
public sealed record AuctionOffer
{
    public long Id { get; init; }

    /// <summary>The character that offers it; 0 for the townspeople.</summary>
    public long Seller { get; init; }

    [PastDate(Hours = 48)]
    public DateTime Ends { get; init; }

    /// <summary>What all of it costs.</summary>
    public int Price { get; init; }

    /// <summary>The thing as it was given away; null for money.</summary>
    public Item? Item { get; init; }

    /// <summary>The money on offer: gold or trade diamonds.</summary>
    public money_type_e Money { get; init; }

    public int Amount { get; init; }

    /// <summary>How much of the money is bought.</summary>
    public int Sold { get; init; }

    /// <summary>What the buyers have paid for it.</summary>
    public int Earned { get; init; }

    /// <summary>How it stands, but for its end.</summary>
    public SellingState_e State { get; init; } = SellingState_e.Selling;

    /// <summary>The row of the thing; 0 for money.</summary>
    public int Kind => Item?.MetaId ?? 0;

    public int Left => Amount - Sold;

    /// <summary>What is still to be paid for all that is left.</summary>
    public int PriceOfRest => Item is null ? PriceOf(Left) : Price;

    /// <summary>For a single thing, or for a hundred of the money.</summary>
    public double UnitPrice => Item is { } item ? (double)Price / item.Count : 100.0 * Price / Amount;

    /// <summary>In what it is paid.</summary>
    public money_type_e PaidIn => Money == money_type_e.auction_diamond ? money_type_e.gold : money_type_e.auction_diamond;

    /// <summary>Nobody has to end it: it is over when its time is.</summary>
    public SellingState_e StateAt(DateTime now) => State == SellingState_e.Selling && Ends <= now ? SellingState_e.Timeout : State;

    /// <summary>What a part of the money costs, as the game shows it.</summary>
    public int PriceOf(int part) => AuctionPrices.PriceOf(part, Amount, Price);
}
