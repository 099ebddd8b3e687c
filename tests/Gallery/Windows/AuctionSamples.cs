/*
 * Opens the auction house page by page and fills it by sending the messages with lists and prices
 * straight to MessageSender. Open gives the player money and places and shows a tab; Goods builds
 * on it with groups of weapons and three offers for one of them. Offer and Diamonds make the
 * entries, with ids derived from price or amount. In each case the window is opened before the
 * messages that fill it.
 */
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Gallery;

/// <summary>The auction house with its pages and message boxes.</summary>
static class AuctionSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Auction", (ui, _) => Goods(ui)),
        ("Auction.Detail", (ui, _) =>
        {
            Menus.ContentsOpenManager.Instance.OnAllContentsOpen();
            Goods(ui);
            // 900385 is the item id that Offer makes from the price 385, so this shows the first
            // offer that Goods has just listed. If that price changes, both numbers here must
            // follow.
            AuctionDetailInfo.Show(new(900_385, bDetail: true, 385));
        }),
        ("Auction.Found", (ui, _) => Goods(ui).m_goods.m_search.Value = "Toben"),
        ("Auction.Empty", (ui, _) =>
        {
            Open(ui, AuctionUI.eTAB.Goods);
            // A count of 0 and two empty lists make the search come back without results.
            MessageSender.Instance.AuctionTransactionList(0, [], 0, 0, []);
        }),
        ("Auction.Money", (ui, _) =>
        {
            Open(ui, AuctionUI.eTAB.Money);
            // Seven offers, from 100 for 2150 to 700 for 15050. As Diamonds multiplies the hours
            // by 6, they end in 6 to 42 hours.
            MessageSender.Instance.AuctionTransactionList(7, [.. Enumerable.Range(1, 7).Select(i => Diamonds(i * 100, i * 2150, i))], 0, 0, []);
        }),
        ("Auction.Sell", (ui, _) =>
        {
            ui.Open<AuctionUI, AuctionParam>(eUI_TYPE.Auction, new(SampleGame.Potion));
            MessageSender.Instance.AuctionItemPrice(SampleGame.Potion, 84, 2, 5, 3);
        }),
        ("Auction.SellMoney", (ui, _) =>
        {
            AuctionUI house = Open(ui, AuctionUI.eTAB.Sell);
            // The kind is switched before the price message, so that the money page is the one
            // showing when its figures arrive.
            house.m_sell.m_tgKind.Check(1);
            MessageSender.Instance.AuctionMoneyPrice(new()
            {
                Gold_total = 40_000, Gold_min_price = 4, Gold_max_price = 7, Diamond_total = 2100, Diamond_min_price = 1900, Diamond_max_price = 2400,
            });
        }),
        ("Auction.Trades", (ui, _) =>
        {
            Open(ui, AuctionUI.eTAB.History);
            int i = 0;
            SellingState_e[] states = [SellingState_e.Sold, SellingState_e.Selling, SellingState_e.Timeout, SellingState_e.Cancelled];
            // Arguments are evaluated from left to right, so the weapon uses i before the
            // increment and the rest after it. The four states get weapons 0, 3, 6 and 9 at prices
            // 40, 80, 120 and 160, which needs at least ten weapons.
            MessageSender.Instance.AuctionHistorySellList([.. states.Select(state => Offer(Weapons()[3 * i], 40 * ++i, i, state))]);
        }),
        ("AuctionCheck", (_, _) => AuctionMsgBoxUI_Check.Ask(new("Buy", "Hedda's Sunday sword is yours for:", money_type_e.auction_diamond, 385, null))),
        ("AuctionBuyMoney",
            (ui, _) => ui.Open<AuctionMsgBoxUI_BuyMoney, AuctionMsgBoxUI_BuyMoney.AuctionMsgBoxUI_BuyMoneyParam>(eUI_TYPE.AuctionPopupBuyMoney,
                new(Diamonds(500, 9800, 1)))),
        ("AuctionHistory", (ui, _) => ui.Open<AuctionMsgBoxUI_History, AuctionMsgBoxUI_History.AuctionMsgBoxUI_HistoryParam>(
            eUI_TYPE.AuctionPopupHistoryMoney, new(new() { Money = 1000, Sold_money = 500, Price = 30, State = SellingState_e.Cancelled }))),
    ];

    static AuctionUI Open(UIManager ui, AuctionUI.eTAB tab)
    {
        // Written before the window opens, so that it finds the balance and the limits from the
        // start.
        Hero[SyncVar.PC_AUCTION_DIAMOND] = 2480;
        (Hero[SyncVar.PC_MAX_AUCTION_ITEM], Hero[SyncVar.PC_MAX_AUCTION_MONEY]) = (6, 5);
        AuctionUI house = ui.Open<AuctionUI, UIEmptyParam>(eUI_TYPE.Auction, default)!;
        house.ShowTab(tab);
        return house;
    }

    /// <summary>
    /// The player's synchronised values as a dictionary that can be written to; a change here goes
    /// directly to the player that the windows read.
    /// </summary>
    static Dictionary<SyncVar, int> Hero => (Dictionary<SyncVar, int>)DataManager.Instance.Player!;

    /// <summary>
    /// Sorted by level limit, since callers pick weapons by index and rely on a steady order.
    /// </summary>
    static List<item_data> Weapons() =>
        [.. MetaTable.Instance.All<item_data>().Where(row => row is { Auction_category: 1, Auction_sub_category: 1 }).OrderBy(row => row.Use_limit_level)];

    static AuctionUI Goods(UIManager ui)
    {
        AuctionUI house = Open(ui, AuctionUI.eTAB.Goods);
        List<item_data> weapons = Weapons();
        // The message carries groups in its last argument and single offers in its second. The
        // formulas just vary the rows: row 5 gets a count of 1 + 35 % 31 = 5 and a lowest price of
        // 6 + 225 = 231.
        MessageSender.Instance.AuctionTransactionList(weapons.Count, [], 0, 0,
            [
                .. weapons.Select((row, i) => new AuctionGroup
                {
                    Item_meta_id = row.Meta_id, Item_count = 1 + (i * 7 % 31), Min_price = 6 + (i * i * 9), Grade = row.Grade,
                })]);
        // A group has to be chosen before its offers are sent. Index 4 requires at least five
        // weapons, and the offers and the price below are for the same one.
        house.m_goods.m_groups.Choose(group => group.Item_meta_id == weapons[4].Meta_id);
        MessageSender.Instance.AuctionTransactionList(3, [Offer(weapons[4], 385, 5), Offer(weapons[4], 420, 21), Offer(weapons[4], 1150, 47)], 0, 0, []);
        MessageSender.Instance.AuctionItemPrice(weapons[4].Meta_id, 3, 385, 1150, 420);
        return house;
    }

    /// <summary>
    /// The price doubles as the auction id and part of the item id, so prices within one list must
    /// differ. The extra minute keeps the time left above the full number of hours while the window
    /// is shown. The reinforcement stays within 0 to 7, as with 21 hours, which give 5.
    /// </summary>
    static AuctionSelling Offer(item_data row, int price, int hours, SellingState_e state = SellingState_e.Selling) => new()
    {
        Auction_db_id = price, Price = price, State = state, End_time = Clock.UtcNow.AddHours(hours).AddMinutes(1).Ticks,
        Item_info = new() { Item_db_id = 900_000 + price, Item_meta_id = row.Meta_id, Item_count = 1, Item_reinforce_level = hours % 8 },
    };

    /// <summary>
    /// Here the amount serves as the id, so amounts within a list must differ.
    /// </summary>
    static AuctionSelling Diamonds(int amount, int price, int hours) => new()
    {
        Auction_db_id = amount, Money = amount, Price = price, Money_type_diamond = true, State = SellingState_e.Selling,
        End_time = Clock.UtcNow.AddHours(hours * 6).Ticks, Item_info = new(),
    };
}
