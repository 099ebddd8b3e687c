/*
 * Answers read-only queries about the auction house; nothing here changes an offer. Market queries
 * read the house's shared index, which leaves out expired offers, while a player's own sales and
 * purchases come from the character's saved state, ended ones included. Look serves both the
 * overview by item type and the offers of one type, and the two price handlers summarize one item
 * type or the currencies. Prices are compared per unit and rounded only for display.
 */
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>Answers requests for the offers, their prices, and the player's own trades.</summary>
public sealed class AuctionListings(GameServer server) : IFeature
{
    /// <summary>
    /// In a list request, item id 0 asks for the overview by type, OfMoney for currency offers, and
    /// other ids for the offers of that item type.
    /// </summary>
    const int MaxShown = 50, OfMoney = -1;

    AuctionOfferIndex Book => server.Get<AuctionHouse>().Offers;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_auction_list>((player, request) => player.Send(Look(request)));
        // Not filtered by end date, because the seller still has to see expired and sold offers in
        // order to collect from them.
        handlers.On<cq_auction_selling_list>((player, _) =>
            player.Send(new sa_auction_selling_list { Entries = [.. player.Session!.Character!.Get<AuctionState>().Sales.Select(Info)] }));
        handlers.On<cq_auction_buying_list>((player, _) =>
            player.Send(new sa_auction_buying_list { Buying_records = [.. player.Session!.Character!.Get<AuctionState>().Purchases.Select(Info)] }));
        handlers.On<cq_auction_item_price>(TellPrice);
        handlers.On<cq_auction_money_price>(TellMoneyPrices);
    }

    internal sa_auction_list Look(cq_auction_list request)
    {
        // The upper limit of start keeps start + count from overflowing: a start index of
        // 2147483647 becomes 2147483597, and adding at most 50 still fits an int. Negative values
        // become 0.
        int start = Math.Clamp(request.Start_index, 0, int.MaxValue - MaxShown), count = Math.Clamp(request.Count, 0, MaxShown);
        if (request.Item_meta_id == 0)
        {
            // Total_count covers all groups, not just the page. Both ends of the range are capped,
            // since a range beyond the list would throw: with 120 groups, start 100 and count 50
            // give 100..120, and start 200 gives the empty 120..120.
            List<AuctionGroup> groups = [.. Sort(Groups(request.Category2, request.Sub_category2), request)];
            return new() { Total_count = groups.Count, Entries = [], Groups = groups[Math.Min(start, groups.Count)..Math.Min(start + count, groups.Count)] };
        }
        money_type_e money = request.Money_type_diamond ? money_type_e.auction_diamond : money_type_e.gold;
        // The index keeps currency offers under kind 0, gold and diamonds together, so they are
        // separated here. The result is a list because it is counted, searched for prices and
        // sorted.
        List<AuctionOffer> auctionOffers = request.Item_meta_id == OfMoney ? [.. Book.Of(0, server.Now).Where(auctionOffer => auctionOffer.Money == money)]
            : [.. Book.Of(request.Item_meta_id, server.Now)];
        (int least, int most) = auctionOffers.Count == 0 ? (0, 0) : (auctionOffers.Min(Round), auctionOffers.Max(Round));
        // The count and the price range describe all matching offers, so they stay the same from
        // page to page.
        return new()
        {
            Total_count = auctionOffers.Count, Min_price = least, Max_price = most, Groups = [],
            Entries = [.. Sort(auctionOffers, request).Skip(start).Take(count).Select(Info)],
        };
    }

    /// <summary>Returns one entry per item type with all its offers. Sub-category 0 stands for the whole category.</summary>
    IEnumerable<AuctionGroup> Groups(int category, int part)
    {
        foreach (int kind in Book.Kinds)
        {
            if (server.Data.Find<item_data>(kind) is not { } row || row.Auction_category != category || (part != 0 && row.Auction_sub_category != part))
                continue;
            (int count, double least, double most) = (0, double.MaxValue, 0);
            // Collects the number of offers, not of pieces, and the price range in one pass. Unit
            // prices of 3 and 4.2 give (2, 3, 4.2).
            foreach (AuctionOffer auctionOffer in Book.Of(kind, server.Now))
                (count, least, most) = (count + 1, Math.Min(least, auctionOffer.UnitPrice), Math.Max(most, auctionOffer.UnitPrice));
            // The index keeps a kind after its last offer is gone, and expired offers are skipped,
            // so a kind can have none. Without this check its lowest price would be
            // double.MaxValue.
            if (count > 0)
            {
                yield return new()
                {
                    Item_meta_id = kind, Item_count = count, Min_price = Round(least), Max_price = Round(most), Grade = row.Grade, Item_name = "",
                };
            }
        }
    }

    /// <summary>
    /// Sort types other than these three sort by the server's item names, since the groups
    /// themselves carry an empty name. Each type has its own direction flag.
    /// </summary>
    IEnumerable<AuctionGroup> Sort(IEnumerable<AuctionGroup> groups, cq_auction_list request) => request.Sort_type switch
    {
        SortType_e.Grade => Order(groups, group => (int)group.Grade, request.Sort_grade),
        SortType_e.Price => Order(groups, group => group.Min_price, request.Sort_price),
        SortType_e.Count => Order(groups, group => group.Item_count, request.Sort_count),
        _ => Order(groups, group => server.Data.ItemNames.GetValueOrDefault(group.Item_meta_id), request.Sort_name),
    };

    /// <summary>
    /// Sort types other than Count, including Grade, fall back to the exact unit price and the
    /// direction flag for prices. For currency, the count is the amount left.
    /// </summary>
    static IEnumerable<AuctionOffer> Sort(IEnumerable<AuctionOffer> auctionOffers, cq_auction_list request) => request.Sort_type == SortType_e.Count
        ? Order(auctionOffers, auctionOffer => auctionOffer.Item?.Count ?? auctionOffer.Left, request.Sort_count)
        : Order(auctionOffers, auctionOffer => auctionOffer.UnitPrice, request.Sort_price);

    static IEnumerable<T> Order<T, TKey>(IEnumerable<T> all, Func<T, TKey> key, bool falls) => falls ? all.OrderByDescending(key) : all.OrderBy(key);

    AuctionSelling Info(AuctionOffer auctionOffer)
    {
        // Derived from the clock, because an expired offer is still stored as Selling. It also
        // selects the price below: if 400 of 1000 units were sold for 50, the result is 50 * 1000
        // / 400 = 125, of which 400/1000 is again 50. Item sales leave Sold at 0, so they keep
        // their price and avoid a division by zero.
        SellingState_e state = auctionOffer.StateAt(server.Now);
        return new()
        {
            Auction_db_id = auctionOffer.Id, End_time = auctionOffer.Ends.Ticks, State = state,
            // For an ended offer, the client computes the proceeds from this price.
            Price = state == SellingState_e.Selling || auctionOffer.Sold == 0 ? auctionOffer.Price
                : (int)Math.Round((double)auctionOffer.Earned * auctionOffer.Amount / auctionOffer.Sold),
            Grade = server.Data.Find<item_data>(auctionOffer.Kind)?.Grade ?? 0,
            Item_info = auctionOffer.Item is { } item ? CharacterInfoBuilder.Info(item) : new() { Item_meta_id = 0, Random_options = [], Working_options = [] },
            Money_type_diamond = auctionOffer.Money == money_type_e.auction_diamond, Money = auctionOffer.Amount, Sold_money = auctionOffer.Sold,
        };
    }

    /// <summary>
    /// The sale is a snapshot from before the first purchase, so its sold amount doesn't include
    /// what this buyer bought; Money holds that.
    /// </summary>
    AuctionBuying Info(AuctionPurchase auctionPurchase) =>
        new() { Selling = Info(auctionPurchase.Sale), Money = auctionPurchase.Money, State = BuyingState_e.Success };

    void TellPrice(Player player, cq_auction_item_price request)
    {
        // Ids of 0 or less must give an empty list: kind 0 holds currency offers, which have no
        // item to count below.
        List<AuctionOffer> auctionOffers = request.Item_meta_id <= 0 ? [] : [.. Book.Of(request.Item_meta_id, server.Now)];
        player.Send(new sa_auction_item_price
        {
            Item_meta_id = request.Item_meta_id,
            Item_count = auctionOffers.Sum(auctionOffer => auctionOffer.Item!.Count),
            Min_price = auctionOffers.Count == 0 ? 0 : auctionOffers.Min(Round),
            Max_price = auctionOffers.Count == 0 ? 0 : auctionOffers.Max(Round),
            // The usual price, by which the auction house also accepts or refuses offers.
            Ave_price = auctionOffers.Count > 0 && server.Data.Find<item_data>(request.Item_meta_id) is { } row
                ? Round(server.Get<AuctionHouse>().UsualPrice(row)) : 0,
            Total_money = auctionOffers.Sum(auctionOffer => (long)auctionOffer.Price),
        });
    }

    void TellMoneyPrices(Player player, cq_auction_money_price request)
    {
        // A lookup returns an empty sequence for a missing currency, so neither list needs a null
        // check.
        ILookup<money_type_e, AuctionOffer> auctionOffers = Book.Of(0, server.Now).ToLookup(auctionOffer => auctionOffer.Money);
        (List<AuctionOffer> gold, List<AuctionOffer> diamonds) = ([.. auctionOffers[money_type_e.gold]], [.. auctionOffers[money_type_e.auction_diamond]]);
        // DefaultIfEmpty supplies a 0 where there are no offers, since Min, Max and Average would
        // throw. The average is per offer, not weighted by amount: 100 units at 2 and 10000 units
        // at 4 give 3.
        player.Send(new sa_auction_money_price
        {
            Gold_count = gold.Count, Gold_total = gold.Sum(auctionOffer => (long)auctionOffer.Left),
            Gold_min_price = gold.Select(Round).DefaultIfEmpty().Min(), Gold_max_price = gold.Select(Round).DefaultIfEmpty().Max(),
            Gold_ave_price = Round(gold.Select(auctionOffer => auctionOffer.UnitPrice).DefaultIfEmpty().Average()),
            Diamond_count = diamonds.Count, Diamond_total = diamonds.Sum(auctionOffer => (long)auctionOffer.Left),
            Diamond_min_price = diamonds.Select(Round).DefaultIfEmpty().Min(), Diamond_max_price = diamonds.Select(Round).DefaultIfEmpty().Max(),
            Diamond_ave_price = Round(diamonds.Select(auctionOffer => auctionOffer.UnitPrice).DefaultIfEmpty().Average()),
        });
    }

    /// <summary>
    /// Works on the unit price, so 3 items for 10 show as 3, and 100 items for 20 show as 1 instead
    /// of 0.
    /// </summary>
    static int Round(AuctionOffer auctionOffer) => Round(auctionOffer.UnitPrice);

    /// <summary>Rounds a price, but never down to 0, so that nothing is shown as free.</summary>
    static int Round(double price) => price <= 0 ? 0 : (int)Math.Clamp(Math.Round(price), 1, int.MaxValue);
}
