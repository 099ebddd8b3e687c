using Ardo.Wire;
using item_meta;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// What the people in town think that things are worth. They ask no less and pay little more, so that nobody grows rich by carrying things
/// from one of them to the next: the fee of the house is always the greater part.
/// </summary>
static class NpcPrices
{
    /// <summary>How much more than money is worth somebody asks, and pays, at most.</summary>
    const double MoreForMoney = 0.05;

    /// <summary>Of all that is on offer, in the money that it is paid in; 0 for what nobody in town has a use for.</summary>
    public static double Of(AuctionOffer auctionOffer, GameData data) => auctionOffer switch
    {
        { Item: { } item } => AuctionPrices.WorthOf(data.Find<item_data>(item.MetaId), item.Count),
        { Money: money_type_e.auction_diamond } => (double)auctionOffer.Left * AuctionPrices.GoldPerDiamond,
        _ => (double)auctionOffer.Left / AuctionPrices.GoldPerDiamond,
    };

    /// <summary>What somebody in town asks for it: everybody thinks a little differently.</summary>
    public static int Asked(AuctionOffer auctionOffer, GameData data, Random random) =>
        (int)Math.Ceiling(Of(auctionOffer, data) * (1 + (More(auctionOffer) * random.NextDouble())));

    /// <summary>The most that somebody in town pays for it.</summary>
    public static int Paid(AuctionOffer auctionOffer, GameData data) => (int)(Of(auctionOffer, data) * (1 + More(auctionOffer)));

    public static double InGold(money_type_e money, int amount) => money == money_type_e.gold ? amount : (double)amount * AuctionPrices.GoldPerDiamond;

    static double More(AuctionOffer auctionOffer) => auctionOffer.Item is null ? MoreForMoney : AuctionPrices.MoreForThings;
}
