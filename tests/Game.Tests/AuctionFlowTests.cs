/*
 * Plays the auction house through the client and checks the results in the realm that runs in the
 * same test. Visit prepares a character and opens the house; from there the tests move between its
 * tabs, which are 0 for goods, 1 for money, 2 for selling and 3 for the player's own trades. Other
 * players and passing time are imitated by changing offers directly on the server, mostly while
 * the client still shows the old state. Purchases, income and returned things first appear among
 * the trades and reach the character only when taken from there.
 */
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_auction;
using item_meta;
using money_meta;
using quest_meta;
using Inventory = Ardo.Realm.Rules.Inventory;

namespace Ardo;

/// <summary>A player buys auction diamonds, buys an item for them, and sells an item.</summary>
public sealed class AuctionFlowTests : GamePlayer
{
    /// <summary>
    /// OPENS is the last quest that Visit marks as done, MATERIALS a category of goods, and TEA the
    /// item that the last test sells.
    /// </summary>
    const int OPENS = 1015, MATERIALS = 6, TEA = 30000004;

    /// <summary>
    /// Looked up at each use and null while the house is closed, so wait for the window before
    /// reading its members directly.
    /// </summary>
    static AuctionUI House => Shown<AuctionUI>(eUI_TYPE.Auction)!;

    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    /// <summary>
    /// Read from the server's wallet. Auction diamonds are a currency of their own, apart from the
    /// plain diamonds that pay for a new place in the last test.
    /// </summary>
    long Diamonds => Wallet.AmountOf(Brenna, money_type_e.auction_diamond);

    [Fact]
    public void Whoever_is_too_new_for_the_house_is_told_by_its_buttons()
    {
        // One level below the limit, which is 9 as the message names level 10. Quests and gold are
        // given as in the other tests, so only the level differs.
        Visit(level: AuctionPrices.LeastLevel - 1);
        Press("buy", () => House.m_goods.m_btnBuy);
        AwaitText("from level 10 on");
        Press("money", () => House.m_tgTab.GetToggle(1));
        Await("offers of money", () => House.m_money.m_sales.Rows.FirstOrDefault() is AuctionMoneyRow { m_btnBuy.DisabledReason.Length: > 0 });
        Press("sell", () => House.m_tgTab.GetToggle(2));
        Press("gold", () => House.m_sell.m_tgKind.GetToggle(1));
        // Compared with the reason on the page of goods instead of a fixed text, so both pages
        // must refuse for the same cause.
        Await("a grey button", () => House.m_sell.m_btnSell.DisabledReason == House.m_goods.m_btnBuy.DisabledReason);
    }

    [Fact]
    public void Things_are_bought_and_sold()
    {
        Visit(level: 20);
        GameServer game = Realm.Game!;

        // Without auction diamonds the player first buys some for gold.
        Press("money", () => House.m_tgTab.GetToggle(1));
        Press("the first offer", () => House.m_money.m_sales.Rows.FirstOrDefault()?.Node.GetAll<Button>(below: true).FirstOrDefault());
        Look("diamonds");
        // The amount is left as it opens, so the whole offer is bought.
        Press("all of it", () => Shown<AuctionMsgBoxUI_BuyMoney>(eUI_TYPE.AuctionPopupBuyMoney)?.m_btnConfirm);
        Press("my trades", () => House.m_tgTab.GetToggle(3));
        Press("bought", () => House.m_history.m_tgKind.GetToggle(2));
        // Buying alone does not fill the wallet. The diamonds wait among the trades until they are
        // taken.
        Press("take them", () => Deed("Trade diamonds"));
        Press("thanks", () => Yes(Shown<AuctionMsgBoxUI_History>(eUI_TYPE.AuctionPopupHistoryMoney)));
        Await("diamonds", () => Diamonds > 0 && House.m_history.m_trades.Data.Count == 0);
        // Opened directly with an invented offer, so that amount and price are known. It is only
        // used to try a wrong amount and is closed without buying.
        Ui.Open<AuctionMsgBoxUI_BuyMoney, AuctionMsgBoxUI_BuyMoney.AuctionMsgBoxUI_BuyMoneyParam>(eUI_TYPE.AuctionPopupBuyMoney,
            new(new() { Auction_db_id = 1, Money = 1000, Price = 20 }));
        Press("how much gold", () => Shown<AuctionMsgBoxUI_BuyMoney>(eUI_TYPE.AuctionPopupBuyMoney)?.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.Name == "pad"));
        // 150 lies within the 1000 on offer but is no multiple of 100, so the button has to give
        // that as its reason.
        Type("150");
        Await("why not", () => Shown<AuctionMsgBoxUI_BuyMoney>(eUI_TYPE.AuctionPopupBuyMoney)?.m_btnConfirm.DisabledReason == "Money is offered in hundreds.");
        Leave(eUI_TYPE.AuctionPopupBuyMoney);

        Press("goods", () => House.m_tgTab.GetToggle(0));
        Press("materials", () => House.m_goods.m_kinds.Rows.FirstOrDefault(row => row.Data.Meta_id == MATERIALS)?.Node.Get<Toggle>());
        Await("something to buy",
            () => House.m_goods.m_offers.ChosenData is { } offer
                && MetaTable.Instance.Get<item_data>(offer.Item_info.Item_meta_id)!.Auction_category == MATERIALS);
        AwaitText("usually ");
        // Kept in a variable because the window's choice moves on to another offer after the
        // purchase.
        AuctionSelling wish = House.m_goods.m_offers.ChosenData!;
        Press("all about it", () => House.m_goods.m_page.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "look"));
        // Compared as text with the same grouping of digits: in an English culture, a price of
        // 1500 has to read 1,500.
        Await("its price",
            () => Shown<ItemDetailInfoUI_Renewal>(eUI_TYPE.ItemDetail_Renewal)?.m_view.m_auction is { Node.ActiveInTree: true } price
                && price.m_lbAuctionPrice.Text == wish.Price.ToString("n0"));
        Look("detail");
        Ui.Back(eUI_TYPE.ItemDetail_Renewal);
        // Filled in by the action below and needed later, to recognise the second offer and to
        // remove it.
        long dearer = 0;
        game.Do(() =>
        {
            dearer = game.Accounts.NextId();
            // Copies the chosen offer with a new number, a new item and a price higher by one. The
            // search then finds two offers of one item, and the cheaper has to stay chosen. The
            // original must still be on sale here, or there is nothing to copy.
            game.Get<AuctionHouse>().StoreOffer(game.Accounts.Realm, dearer, game.Get<AuctionHouse>().Offers.Find(wish.Auction_db_id)! with
            {
                Id = dearer, Price = wish.Price + 1, Item = new() { Id = game.Accounts.NextId(), MetaId = wish.Item_info.Item_meta_id, Count = 1 },
            });
        });
        // Sent after the second offer is stored, so that the answer can contain both.
        MessageSender.Instance.AuctionSearchItem(wish.Item_info.Item_meta_id);
        Await("the same offer, found by a search", () => House.m_goods.m_search.Value != "" && House.m_goods.m_groups.Data is [{ Item_count: > 0 }]
            && House.m_goods.m_offers.ChosenData?.Auction_db_id == wish.Auction_db_id);
        // Taken after the diamonds have arrived and before the purchase, as both are compared
        // exactly below.
        long before = Diamonds, held = Inventory.CountOf(Brenna, wish.Item_info.Item_meta_id);
        Press("buy", () => House.m_goods.m_btnBuy);
        Press("yes", () => Yes(Shown<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)));
        Await("it is paid", () => Diamonds == before - wish.Price);
        Await("the dearer offer, still found by the search", () => House.m_goods.m_offers.ChosenData?.Auction_db_id == dearer);
        // Checked at once, without waiting: the choice has already moved on, and the search text
        // must have survived that.
        Assert.NotEqual("", House.m_goods.m_search.Value);
        // Somebody else is faster. After the last offer of a searched item, the whole list returns.
        game.Do(() => game.Get<AuctionHouse>().StoreOffer(game.Accounts.Realm, dearer, null));
        // The client still lists the offer that the server has just lost, so the purchase can be
        // asked for. It ends in a message, which has to be confirmed before the list is checked.
        Press("buy", () => House.m_goods.m_btnBuy);
        Press("yes", () => Yes(Shown<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)));
        Confirm();
        Await("all offers", () => House.m_goods.m_groups.Data.Count > 1 && House.m_goods.m_search.Value == "");
        Press("my trades", () => House.m_tgTab.GetToggle(3));
        // Exactly one, so the purchase that failed must not leave an entry.
        Await("a purchase", () => House.m_history.m_trades.Data.Count == 1);
        Look("trades");
        Press("take it", () => House.m_history.m_trades.Rows.Cast<AuctionTradeRow>().FirstOrDefault()?.m_btnDo);
        Await("it is in the bag", () => Inventory.CountOf(Brenna, wish.Item_info.Item_meta_id) == held + wish.Item_info.Item_count);

        // The item is offered for sale again, from its details in the inventory.
        Ui.Back(eUI_TYPE.Auction);
        long id = Brenna.Items.Find(item => item.MetaId == wish.Item_info.Item_meta_id)!.Id;
        // The server has the item already, but the details are opened in the client, which must
        // know its number first.
        Await("it has come", () => !Ui.IsOpenUI(eUI_TYPE.Auction) && ItemManager.GetElement(id, out _));
        ItemDetail.Show(id);
        // The action is recognised by its sign, not by its label, and only in a row that is
        // visible.
        Press("sell at the auction",
            () => Shown<ItemDetailInfoUI_Renewal>(eUI_TYPE.ItemDetail_Renewal)?.Node.GetAll<ItemActionRow>(below: true)
                .Find(row => row.Node.ActiveInTree && row.Data.Sign == "sign_hammer")?.m_button);
        Await("a price", () => Ui.IsOpenUI(eUI_TYPE.Auction) && House.m_sell.m_btnSell.isEnabled);
        Look("sell");
        Press("offer it", () => House.m_sell.m_btnSell);
        Press("yes", () => Yes(Shown<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)));
        Await("it is on offer", () => Brenna.Get<AuctionState>().Sales.Count == 1);

        // Another player buys the item while the window is open.
        game.Do(() =>
        {
            // Marks the player's only sale as sold for 100, with the same number, so that it
            // replaces the offer.
            AuctionOffer auctionOffer = Brenna.Get<AuctionState>().Sales[0];
            game.Get<AuctionHouse>().StoreOffer(Brenna, auctionOffer.Id, auctionOffer with { State = SellingState_e.Sold, Earned = 100, Price = 100 });
        });
        // Measured again, since diamonds were spent after the first measurement.
        before = Diamonds;
        Press("my trades", () => House.m_tgTab.GetToggle(3));
        Press("things", () => House.m_history.m_tgKind.GetToggle(0));
        // Not each row is a real offer: those that stand for places have numbers of zero or below,
        // and are left out.
        Press("take it",
            () => House.m_history.m_trades.Rows.Cast<AuctionTradeRow>()
                .FirstOrDefault(row => row.Data.Sale.State == SellingState_e.Sold && row.Data.Sale.Auction_db_id > 0)?.m_btnDo);
        Look("income");
        Press("thanks", () => Yes(Shown<AuctionMsgBoxUI_History>(eUI_TYPE.AuctionPopupHistoryMoney)));
        // Of the 100 earned, 90 arrive, as the house keeps a tenth.
        Await("ninety diamonds", () => Diamonds == before + 90);
    }

    [Fact]
    public void What_nobody_has_bought_comes_back()
    {
        Visit(level: 20);
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            // The diamonds pay for another place among the trades, near the end of the test. The
            // tea is what the player sells.
            game.Wallet.Earn(Brenna, money_type_e.diamond, 100);
            game.Inventory.Give(Brenna, TEA, 10);
        });

        // The list of search results lies over this column's title, and must not take the click while it is empty.
        Press("the dearest first", () => House.m_goods.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "price"));
        // With fewer than two prices any order would look right, so more than one is required.
        // Equal prices may stand side by side. Entry 2 of m_listWay belongs to the price, entry 0
        // to the name.
        Await("the order", () => Prices() is { Count: > 1 } prices && prices.OrderDescending().SequenceEqual(prices) && House.m_goods.m_listWay[2].Active);
        Press("the cheapest first", () => House.m_goods.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "price"));
        Await("the other order", () => Prices() is { Count: > 1 } prices && prices.Order().SequenceEqual(prices));

        Press("by name", () => House.m_goods.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "name"));
        // The names are copied into a list first, so that both sides of the comparison come from
        // the same moment.
        Await("the alphabet from its end", () => House.m_goods.m_listWay[0].Active
            && Names().ToList() is { Count: > 1 } names && names.OrderDescending().SequenceEqual(names));

        Write("somebody's", () => House.m_goods.m_search, "'s");
        Await("their things", () => House.m_goods.m_hits.Data.Count > 0);

        // A search finds an item of another category, with its number and its lowest price.
        item_data wish = game.Data.Rows<item_data>().Values.First(row =>
            row.Auction_category == MATERIALS && game.Get<AuctionHouse>().Offers.Kinds.Contains(row.Meta_id));
        // The last letter is left out, so that a part of a name has to be enough: "Hearth tea"
        // would be typed as "Hearth te".
        Write("a name", () => House.m_goods.m_search, game.Data.ItemNames[wish.Meta_id][..^1]);
        Press("the item", () => House.m_goods.m_hits.Rows.FirstOrDefault(row => row.Data.Meta_id == wish.Meta_id)?.Node.Get<Button>());
        // The number in the row must agree with the offers listed for it, not merely be above
        // zero.
        Await("its row", () => House.m_goods.m_groups.Data is [{ Item_count: > 0, Min_price: > 0 } found] && found.Item_meta_id == wish.Meta_id
            && found.Item_count == House.m_goods.m_offers.Data.Count);
        Look("found");
        // Leaving the page and returning is what has to clear the search.
        Press("money", () => House.m_tgTab.GetToggle(1));
        Press("things", () => House.m_tgTab.GetToggle(0));
        Await("the whole list, and an empty field", () => House.m_goods.m_groups.Data.Count > 1 && House.m_goods.m_search.Value == "");

        // The player has no diamonds to trade with, and is led to the page on which he can earn some.
        Press("earn some", () => House.m_goods.m_btnEarn);
        // Counted with the ten cups from the start, before any are offered. Both checks on the tea
        // below refer to it.
        long held = Inventory.CountOf(Brenna, TEA);
        Press("the tea", () => House.m_sell.m_bag.Node.GetAll<SlotCell>(below: true).Find(cell => cell.Node.ActiveInTree && cell.m_slot.MetaID == TEA));
        // The amount begins at one, so a single press makes two. That is why two cups leave the
        // bag below.
        Press("one more", () => House.m_sell.m_amount.m_btnIncrease);
        Press("dearer", () => House.m_sell.m_price.m_btnIncrease);
        Press("offer it", () => House.m_sell.m_btnSell);
        Press("yes", () => Yes(Shown<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)));
        Await("two cups are on offer", () => Brenna.Get<AuctionState>().Sales.Count == 1 && Inventory.CountOf(Brenna, TEA) == held - 2);
        Press("gold", () => House.m_sell.m_tgKind.GetToggle(1));
        Await("nothing to look at", () => Says("For those who need it more") && !House.m_sell.m_btnLook.Node.ActiveInTree);

        // The offer's time runs out while the list is open.
        Press("my trades", () => House.m_tgTab.GetToggle(3));
        // The sale as it was first made, with its true end. The changed copy below does not touch
        // it, so it can be put back later.
        AuctionOffer offer = Brenna.Get<AuctionState>().Sales[0];
        Await("the offer", () => Deed("Hearth tea") is not null);
        // Writes under the same number, so a call replaces the sale instead of adding one.
        void Store(AuctionOffer changed) => game.Do(() => game.Get<AuctionHouse>().StoreOffer(Brenna, offer.Id, changed));
        // The sale ends on the server while the client still offers to call it off. That press
        // therefore comes too late and brings a message, after which the row has to change.
        Store(offer with { Ends = game.Now });
        Press("call it off", () => Deed("Hearth tea"));
        Press("yes", () => Yes(Shown<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)));
        Confirm();
        Await("it has come back", () => House.m_history.m_trades.Rows.Cast<AuctionTradeRow>().Any(row => row.m_lbDo.Text == "Take back"));
        Store(offer);
        // Going to another tab and back makes the list show the sale that was put back.
        Press("things", () => House.m_tgTab.GetToggle(0));
        Press("my trades", () => House.m_tgTab.GetToggle(3));
        Press("call it off", () => House.m_history.m_trades.Rows.Cast<AuctionTradeRow>().FirstOrDefault(row => row.m_lbDo.Text == "Call off")?.m_btnDo);
        Press("yes", () => Yes(Shown<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)));
        // Calling off only ends the sale. The tea returns to the bag when it is taken back, which
        // is a second step.
        Press("take it back", () => House.m_history.m_trades.Rows.Cast<AuctionTradeRow>().FirstOrDefault(row => row.m_lbDo.Text == "Take back")?.m_btnDo);
        Await("all of it is back", () => Inventory.CountOf(Brenna, TEA) == held && House.m_history.m_trades.Data.All(trade => trade.Sale.Auction_db_id <= 0));

        int places = House.m_history.m_trades.Data.Count, diamonds = Brenna.Diamond;
        // A negative number marks the row that sells another place, in contrast to the positive
        // numbers of real offers.
        Press("one more place", () => House.m_history.m_trades.Rows.Cast<AuctionTradeRow>().FirstOrDefault(row => row.Data.Sale.Auction_db_id < 0)?.m_btnDo);
        Press("yes", () => Yes(Shown<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)));
        Await("a new place", () => House.m_history.m_trades.Data.Count == places + 1 && Brenna.Diamond < diamonds);

        // Of gold on offer, the player can buy a part.
        Press("money", () => House.m_tgTab.GetToggle(1));
        // Money is sold in hundreds, so an offer needs at least 200 for a part to remain: 200 less
        // one hundred still leaves 100 to buy.
        Press("an offer", () => House.m_money.m_sales.Rows.Cast<AuctionMoneyRow>().FirstOrDefault(row => row.Data.Money >= 200)?.m_btnBuy);
        AuctionMsgBoxUI_BuyMoney? Part() => Shown<AuctionMsgBoxUI_BuyMoney>(eUI_TYPE.AuctionPopupBuyMoney);
        Press("not all of it", () => Part()?.m_count.m_btnDecrease);
        long gold = Brenna.Gold;
        Press("buy", () => Part()?.m_btnConfirm);
        // The pattern asks for exactly one purchase, in a list that was empty when the test began.
        Await("a part is bought", () => Brenna.Gold < gold && Brenna.Get<AuctionState>().Purchases is [{ }]);
    }

    /// <summary>
    /// The lowest price of each row in the order shown, copied so that a caller compares one
    /// unchanging list with its sorted form.
    /// </summary>
    static List<int> Prices() => [.. House.m_goods.m_groups.Data.Select(group => group.Min_price)];

    /// <summary>
    /// Evaluated anew whenever it is read, so a caller that reads it twice should copy it first.
    /// </summary>
    static IEnumerable<string> Names() =>
        House.m_goods.m_groups.Data.Select(group => AuctionRules.NameOf(MetaTable.Instance.Get<item_data>(group.Item_meta_id)!));

    /// <summary>
    /// The character is changed after the lobby and before Start, so that the town is entered with
    /// the new level. Quests 1000 to 1015 are done, both ends included, and the gold covers what
    /// the tests buy. It returns only when offers are listed, so tests can use the page of goods at
    /// once.
    /// </summary>
    void Visit(int level)
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            Brenna.Level = level;
            foreach (quest_data quest in game.Data.Rows<quest_data>().Values.Where(quest => quest.Meta_id is >= 1000 and <= OPENS))
                Brenna.DoneQuests.Add(quest.Meta_id);
            game.Wallet.Earn(Brenna, money_type_e.gold, 50_000);
        });
        Start();
        PressMenu("the auction house", DisplayUIType_e.Exchange);
        Await("weapons on offer", () => Ui.IsOpenUI(eUI_TYPE.Auction) && House.m_goods.m_offers.Data.Count > 0);
        Look("auction");
    }

    /// <summary>
    /// The windows that ask for consent share the node name "confirm". A window that is not open
    /// gives null instead of failing, so this can be tried again until it appears.
    /// </summary>
    static Button? Yes(IWindow? window) => (window as Component)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "confirm");

    /// <summary>
    /// Finds the button of the first trade whose name contains the text, or null if there is none.
    /// Where several trades share a name, the tests search by the button's label instead.
    /// </summary>
    static Button? Deed(string name) => House.m_history.m_trades.Rows.Cast<AuctionTradeRow>().FirstOrDefault(row => row.m_lbName.Text.Contains(name))?.m_btnDo;
}
