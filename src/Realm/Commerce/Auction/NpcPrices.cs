using Ardo.Wire;
using item_meta;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// The prices at which NPCs sell and buy. The difference is smaller than the auction fee, so that players can't profit from reselling between NPCs.
/// </summary>
static class NpcPrices
{
    /// <summary>Maximum surcharge on currencies.</summary>
    const double MoreForMoney = 0.05;

    /// <summary>
    /// Returns the standard price of everything that is left of an offer, in the currency in which it is paid; 0 for items that NPCs don't trade.
    /// </summary>
    public static double Of(AuctionOffer auctionOffer, GameData data) => auctionOffer switch
    {
        { Item: { } item } => AuctionPrices.WorthOf(data.Find<item_data>(item.MetaId), item.Count),
        { Money: money_type_e.auction_diamond } => (double)auctionOffer.Left * AuctionPrices.GoldPerDiamond,
        _ => (double)auctionOffer.Left / AuctionPrices.GoldPerDiamond,
    };

    /// <summary>Returns the price that an NPC asks, with a random surcharge.</summary>
    public static int Asked(AuctionOffer auctionOffer, GameData data, Random random) =>
        (int)Math.Ceiling(Of(auctionOffer, data) * (1 + (More(auctionOffer) * random.NextDouble())));

    /// <summary>Returns the highest price that an NPC pays.</summary>
    public static int Paid(AuctionOffer auctionOffer, GameData data) => (int)(Of(auctionOffer, data) * (1 + More(auctionOffer)));

    public static double InGold(money_type_e money, int amount) => money == money_type_e.gold ? amount : (double)amount * AuctionPrices.GoldPerDiamond;

    static double More(AuctionOffer auctionOffer) => auctionOffer.Item is null ? MoreForMoney : AuctionPrices.MoreForThings;
}
