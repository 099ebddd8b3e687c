/*
 * Lets a random player sell, search, buy, cancel and collect in the auction house, and checks his
 * lists against the realm. Look fills m_offers, from which Buy chooses, while the player's own
 * sales and purchases are requested in Begin and again after each answer that changes them.
 * Compare then sets these two lists against the character's AuctionState.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_auction;
using result_code;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The auction house, in which the players trade with each other and with NPCs.</summary>
sealed class AuctionScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// OfMoney takes the place of an item id when a list of money offers is requested.
    /// </summary>
    const int Shown = 20, OfMoney = -1;

    /// <summary>
    /// Each list is replaced as a whole by the next answer, so an entry can be outdated until then.
    /// </summary>
    List<AuctionSelling> m_offers = [], m_sales = [];
    List<AuctionBuying> m_purchases = [];

    /// <summary>
    /// Requests that pick from a list have weight 0 while that list is empty, because they use the
    /// picked entry without a check for null.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(6, Sell),
        new(2, SellMoney),
        new(4, Look),
        new(m_offers.Count > 0 ? 8 : 0, Buy),
        new(m_sales.Count > 0 ? 2 : 0, () => new cq_auction_cancel { Auction_db_id = Log.Pick(m_sales)!.Auction_db_id }),
        new(m_sales.Count > 0 ? 4 : 0, () => new cq_auction_receive { From_selling = true, Auction_db_id = Log.Pick(m_sales)!.Auction_db_id }),
        new(m_purchases.Count > 0 ? 4 : 0, () => new cq_auction_receive { Auction_db_id = Log.Pick(m_purchases)!.Selling.Auction_db_id }),
        new(1, () => Log.OneIn(4) ? new cq_auction_expansion { Expansion_for_moeny = Log.OneIn(2) } : new cq_auction_money_price()),
    ];

    BagScreen Bag => Player.Part<BagScreen>();

    AuctionHouse House => Play.Game.Get<AuctionHouse>();

    public override void Begin()
    {
        Player.Send(new cq_auction_selling_list());
        Player.Send(new cq_auction_buying_list());
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_auction_list list:
                m_offers = list.Entries ?? [];
                break;
            case sa_auction_selling_list list:
                m_sales = list.Entries ?? [];
                break;
            case sa_auction_buying_list list:
                m_purchases = list.Buying_records ?? [];
                break;
            // The order of the cases matters: a receipt from a sale is caught here, and the
            // remaining receipts, those from purchases, fall through to the next case.
            case sa_auction_sell or sa_auction_cancel or sn_auction_sell or sa_auction_receive { From_selling: true }:
                Player.Send(new cq_auction_selling_list());
                break;
            case sa_auction_buy or sa_auction_receive:
                Player.Send(new cq_auction_buying_list());
                break;
        }
    }

    public override void Refused(Id_e answer, ResultCode_e reason)
    {
        // The sale may have changed since the list came. Asking again keeps the player from
        // picking the same outdated entry over and over.
        if (answer == Id_e.sa_auction_cancel)
            Player.Send(new cq_auction_selling_list());
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        AuctionState stall = character.Get<AuctionState>();
        // The sums belong to the comparison, since an offer of money can be sold in parts while
        // its id stays the same.
        return
        [
            new("sales", Fact.Set(m_sales.Select(sale => (sale.Auction_db_id, sale.Sold_money))), Fact.Set(stall.Sales.Select(sale => (sale.Id, sale.Sold)))),
            new("purchases", Fact.Set(m_purchases.Select(bought => (bought.Selling.Auction_db_id, bought.Money))),
                Fact.Set(stall.Purchases.Select(bought => (bought.Sale.Id, bought.Money)))),
        ];
    }

    /// <summary>Offers an item near its usual price.</summary>
    cq_auction_sell? Sell()
    {
        // Only items without a Problem are offered. Worn and locked ones are reported to the check
        // by its last argument.
        if (Bag.Any(item => new AuctionCandidate(Bag.Items.RowOf(item), item.Trade_count, Bag.IsWorn(item) || item.Is_lock).Problem is null) is not { } ware)
            return null;
        // The upper limit of Next is exclusive, so the whole stack can be sold too.
        int count = Log.Random.Next(1, ware.Item_count + 1);
        double usual = Play.Game.Read(() => House.UsualPrice(Bag.Items.RowOf(ware)));
        // The factor lies between 0.8 and 1.2. Three pieces with a usual price of 100 cost from
        // 240 to just under 360. Very cheap goods would be cut down to 0, hence the minimum of 1.
        return new() { Item_db_id = ware.Item_db_id, Count = count, Price = Math.Max(1, (int)(usual * count * (0.8 + (0.4 * Log.Random.NextDouble())))) };
    }

    cq_auction_sell SellMoney()
    {
        int amount = AuctionPrices.MoneyStep * Log.Random.Next(1, 20);
        // Both directions use a rate from 10 to 29. With a rate of 20, an amount of 1000 in gold
        // costs 50, and 1000 in diamonds costs 20000.
        return Log.OneIn(2) ? new() { Gold = amount, Price = Math.Max(1, amount / Log.Random.Next(10, 30)) }
            : new() { Diamond = amount, Price = amount * Log.Random.Next(10, 30) };
    }

    /// <summary>Looks at the offers of one kind, usually of a kind that another player sells.</summary>
    cq_auction_list Look()
    {
        // Kinds aren't made distinct, so one with many offers is picked more often. Sorting makes
        // the choice independent of the order in which the house keeps its offers.
        int[] kinds = Play.Game.Read(() => House.Offers.All.Where(offer => offer.Seller != 0).Select(offer => offer.Kind).Order().ToArray());
        // Once in six times the kind of the first shown offer is looked up again. If there is no
        // offer to go by, the kind is 0 and money is requested instead.
        int kind = Log.OneIn(6) ? m_offers.FirstOrDefault()?.Item_info.Item_meta_id ?? 0 : Log.Pick(kinds);
        return new() { Count = Shown, Item_meta_id = kind == 0 ? OfMoney : kind, Money_type_diamond = Log.OneIn(2), Sort_type = SortType_e.Price };
    }

    cq_auction_buy Buy()
    {
        AuctionSelling offer = Log.Pick(m_offers)!;
        // An offer of 1000 of which 400 are sold has 600 left. Half of the time all of it is
        // bought, otherwise one to three steps. The amount goes into the currency that the offer
        // asks for, and the other stays 0.
        int left = offer.Money - offer.Sold_money, part = Log.OneIn(2) ? left : AuctionPrices.MoneyStep * Log.Random.Next(1, 4);
        return new() { Auction_db_id = offer.Auction_db_id, Gold = offer.Money_type_diamond ? 0 : part, Diamond = offer.Money_type_diamond ? part : 0 };
    }
}
