/*
 * Tests the auction house mostly through the requests of test clients, and in a few places by
 * calling AuctionHouse and AuctionListings directly. A typical trade starts with Play, which
 * creates the state that Find, Give and Diamonds look up by name. Sell then takes the item out of
 * the bag and enters it in the seller's AuctionState.Sales, Look finds the offer's id, and Buy
 * charges the buyer. Goods and proceeds reach the two characters only through Receive. Time passes
 * by advancing Clock, either while the realm runs or in the action given to Host.Restart. The two
 * tests with AuctionCrashSimulation use its own folder and server process instead of this host.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_msg_auction;
using ardo_msg_mail;
using money_meta;
using result_code;
using transcend_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Buying and selling in the auction house.</summary>
public sealed class AuctionTests() : WorldHost(AuctionCrashSimulation.World())
{
    /// <summary>
    /// Follows one item from the seller's bag to the buyer's, with the balances after each step.
    /// Anna, Benno and Corin each start with 1000 auction diamonds.
    /// </summary>
    [Fact]
    public void One_buyer_gets_the_thing_and_the_other_keeps_his_money()
    {
        using TestClient anna = Play("Anna"), ben = Play("Benno"), cora = Play("Corin");
        // Give puts this very object into the bag, so the change of ReinforceLevel in the next
        // step is what the listing and the buyer must see later.
        Item cap = Give("Anna", AuctionCrashSimulation.Cap);
        Game.Do(() => cap.ReinforceLevel = 7);
        sa_auction_sell placed = Sell(anna, cap, 40);
        Assert.Equal((1, 0), (placed.Sell_item_count, placed.Sell_asset_count));
        // The item has to leave the bag when it is offered, not when it is sold; otherwise the
        // seller could use it or offer it again meanwhile.
        Assert.Null(Find("Anna").Items.Find(cap.Id));

        AuctionGroup group = Assert.Single(Look(ben, 0).Groups);
        Assert.Equal((AuctionCrashSimulation.Cap, 1, 40), (group.Item_meta_id, group.Item_count, group.Min_price));
        // Asking for kind 0 gives groups per kind with their lowest price, while asking for one
        // kind gives the single offers, whose ids are needed to buy.
        AuctionSelling offer = Assert.Single(Look(ben, group.Item_meta_id).Entries);
        Assert.Equal(7, offer.Item_info.Item_reinforce_level);

        // The seller can't buy his own item, and of two buyers only the first one gets it.
        Assert.Equal(ResultCode_e.AUCTION_OWN_ITEM, RefusedBuy(anna, offer.Auction_db_id));
        Buy(ben, offer.Auction_db_id);
        Assert.Equal(ResultCode_e.AUCTION_BUY_ALEADY, RefusedBuy(cora, offer.Auction_db_id));
        // Benno has paid 1000 - 40 = 960, and the refused purchase has cost Corin nothing.
        Assert.Equal((960, 1000), (Diamonds("Benno"), Diamonds("Corin")));
        Assert.Equal(cap.MetaId, anna.Expect<sn_auction_sell>().Item_meta_id);

        Receive(anna, selling: true, offer.Auction_db_id);
        Receive(ben, selling: false, offer.Auction_db_id);
        // Anna gets 40 less the fee of a tenth: 1000 + 36 = 1036. The amounts that the request
        // itself names must not matter.
        Assert.Equal(1036, Diamonds("Anna"));
        // If the item is missing, the pattern yields the default tuple, so the assertion fails
        // with a readable difference instead of a null reference. The item keeps its id and
        // upgrade, and the trade has been counted on it.
        Assert.Equal((cap.Id, 7, 1), Find("Benno").Items.Find(cap.Id) is { } item ? (item.Id, item.ReinforceLevel, item.TradeCount) : default);

        // Nothing can be collected twice.
        Assert.Equal(ResultCode_e.AUCTION_RECEIVE_STATE, RefusedReceive(anna, selling: true, offer.Auction_db_id));
        // The two refusals differ: the seller's names the state of the sale, the buyer's says that
        // there is no such purchase any more.
        Assert.Equal(ResultCode_e.AUCTION_BUYING_NOT_FOUND, RefusedReceive(ben, selling: false, offer.Auction_db_id));
        Assert.Equal(1036, Diamonds("Anna"));
    }

    /// <summary>Characters below level 10 can't trade. Otherwise players could create characters only to sell the items that each new character gets.</summary>
    [Fact]
    public void Whoever_has_just_come_neither_sells_nor_buys_and_gold_is_never_given_away()
    {
        using TestClient anna = Play("Anna"), ben = Play("Benno");
        Item cap = Give("Anna", AuctionCrashSimulation.Cap);
        // Benno's offer is placed while everybody is at level 10, so that Anna has something to
        // try to buy after her level is lowered.
        Sell(ben, Give("Benno", AuctionCrashSimulation.Cap), 500);
        long dear = Assert.Single(Look(anna, AuctionCrashSimulation.Cap).Entries).Auction_db_id;
        Game.Do(() => Find("Anna").Level = 9);
        Assert.Equal(ResultCode_e.LEVEL_ERROR, anna.Refused<sa_auction_sell>(new cq_auction_sell { Gold = 400, Price = 30 }));
        Assert.Equal(ResultCode_e.LEVEL_ERROR, anna.Refused<sa_auction_sell>(new cq_auction_sell { Item_db_id = cap.Id, Count = 1, Price = 500 }));
        Assert.Equal(ResultCode_e.LEVEL_ERROR, RefusedBuy(anna, dear));
        // The refusals must leave no trace: Anna still has her 1000 diamonds, and Benno's offer is
        // still open.
        Assert.Equal((1000, SellingState_e.Selling), (Diamonds("Anna"), Assert.Single(States("Benno"))));
        Game.Do(() => Find("Anna").Level = 10);
        Buy(anna, dear);
        // Money has a lowest price too: 300 gold for 1 diamond is refused, while 9 diamonds are
        // accepted in the next step.
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MIN, anna.Refused<sa_auction_sell>(new cq_auction_sell { Gold = 300, Price = 1 }));
        anna.Ask<sa_auction_sell>(new cq_auction_sell { Gold = 300, Price = 9 });
    }

    /// <summary>
    /// Covers two ways in which a listing must come back empty: a start index beyond the end, and a
    /// seller whose character has been removed.
    /// </summary>
    [Fact]
    public void Offers_of_who_is_gone_are_gone_and_a_list_has_an_end()
    {
        using TestClient anna = Play("Anna"), ben = Play("Benno");
        Sell(anna, Give("Anna", AuctionCrashSimulation.Cap), 40);
        // Adding the count of 50 to this index would overflow an int. The answer must be an empty
        // page although one offer exists.
        Assert.Empty(ben.Ask<sa_auction_list>(new cq_auction_list { Start_index = int.MaxValue, Count = 50 }).Groups);
        Game.Do(() => Game.Accounts.Remove(Find("Anna").Account!, Find("Anna")));
        Assert.Empty(Look(ben, 0).Groups);
    }

    /// <summary>
    /// Sells 1000 gold for 30 diamonds, of which Benno buys half in two steps before Anna cancels
    /// the rest. Both then collect what is theirs.
    /// </summary>
    [Fact]
    public void Money_is_sold_in_parts()
    {
        using TestClient anna = Play("Anna"), ben = Play("Benno");
        anna.Ask<sa_auction_sell>(new cq_auction_sell { Gold = 1000, Price = 30 });
        long id = Assert.Single(Look(ben, -1).Entries).Auction_db_id;
        // Gold is bought in hundreds: 150 is not a multiple, 1100 is more than the offer holds,
        // and a negative amount must not turn the purchase round.
        Assert.Equal(ResultCode_e.AUCTION_BUY_MONEY_RANGE, RefusedBuy(ben, id, gold: 150));
        Assert.Equal(ResultCode_e.AUCTION_BUY_MONEY_RANGE, RefusedBuy(ben, id, gold: 1100));
        Assert.Equal(ResultCode_e.AUCTION_BUY_MONEY_RANGE, RefusedBuy(ben, id, gold: -500));
        Buy(ben, id, gold: 300);
        Buy(ben, id, gold: 200);
        // The parts cost their share of the price: 300 of 1000 gold at 30 diamonds is 9, and 200
        // is 6, together 15.
        Assert.Equal(1000 - 15, Diamonds("Benno"));

        anna.Ask<sa_auction_cancel>(new cq_auction_cancel { Auction_db_id = id });
        Assert.Equal(ResultCode_e.AUCTION_BUY_ALEADY, RefusedBuy(ben, id, gold: 100));
        (long annas, long bens) = (Find("Anna").Gold, Find("Benno").Gold);
        // Anna gets the unsold 500 gold back without a fee, and 14 of the 15 diamonds. The fee is
        // taken from the sum: taken from 9 and 6 separately, rounding would leave her only 8 + 5 =
        // 13.
        Receive(anna, selling: true, id);
        Receive(ben, selling: false, id);
        Assert.Equal((annas + 500, 1014), (Find("Anna").Gold, Diamonds("Anna")));
        // The buyer's side bears a fee as well: of 500 gold bought, a twentieth is kept, which
        // leaves 475.
        Assert.Equal(bens + 475, Find("Benno").Gold);
    }

    /// <summary>
    /// Checks first that an open offer survives a restart, and then that it has run out when 49
    /// hours pass during another one.
    /// </summary>
    [Fact]
    public void An_offer_ends_by_the_clock_while_the_realm_sleeps()
    {
        // Used after the restarts only for its id: the last check looks the item up again in the
        // character that is found then.
        Item cap;
        using (TestClient anna = Play("Anna"))
        {
            cap = Give("Anna", AuctionCrashSimulation.Cap);
            Sell(anna, cap, 40);
        }
        Host.Restart();
        using TestClient ben = Play("Benno");
        AuctionSelling offer = Assert.Single(Look(ben, AuctionCrashSimulation.Cap).Entries);
        Host.Restart(() => Clock.Advance(TimeSpan.FromHours(49)));
        using TestClient later = new(Host.Realm);
        later.Login("Anna");
        EnterZone(later, Find("Anna").Id);
        Assert.Empty(Look(later, AuctionCrashSimulation.Cap).Entries);
        AuctionSelling own = Assert.Single(later.Ask<sa_auction_selling_list>(new cq_auction_selling_list()).Entries);
        Assert.Equal(SellingState_e.Timeout, own.State);
        // The id was read before the second restart and must still name the same offer. Collecting
        // an offer that has run out returns the item instead of money.
        Receive(later, selling: true, offer.Auction_db_id);
        Assert.NotNull(Find("Anna").Items.Find(cap.Id));
    }

    /// <summary>
    /// Items that return from the auction house must not count as collected again. Otherwise a player could complete a quest by offering the same few items
    /// repeatedly.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Returned_items_dont_count_as_collected(bool isBagFull)
    {
        using TestClient anna = Play("Anna");
        // The item is given before the handler below is added, so this first gain isn't in the
        // sum. Only what happens from the offer on is counted.
        Item cap = Give("Anna", AuctionCrashSimulation.Cap);
        int collected = 0;
        Game.Do(() => Game.DeedReported += (_, deed, _, count) => collected += deed == ardo_define.QuestCategory_e.Collect ? count : 0);
        Sell(anna, cap, 40);
        long id = Assert.Single(Find("Anna").Get<AuctionState>().Sales).Id;
        anna.Ask<sa_auction_cancel>(new cq_auction_cancel { Auction_db_id = id });
        int size = Find("Anna").BagSize;
        // With a bag size of 0 the returned item can't be put into the bag and goes into a letter
        // instead. The old size is restored before the letter's item is taken.
        Game.Do(() => Find("Anna").BagSize = isBagFull ? 0 : size);
        Receive(anna, selling: true, id);
        if (isBagFull)
        {
            Game.Do(() => Find("Anna").BagSize = size);
            long letter = Assert.Single(Find("Anna").Get<Inbox>().Letters, letter => letter.Items.Count > 0).Id;
            anna.Ask<sa_mail_reward>(new cq_mail_reward { Reward_mail_infos = [new() { Mail_id = letter }] });
        }
        Assert.Equal((1, 0), (Find("Anna").Items.Count(item => item.MetaId == AuctionCrashSimulation.Cap), collected));
        // An ordinary gain must still count. Without this step, the zero above would also come out
        // if the handler never saw a deed.
        Give("Anna", AuctionCrashSimulation.Cap);
        Assert.Equal(1, collected);
    }

    /// <summary>The item's row in the game data limits the price, and upgrades of the item raise the limit.</summary>
    [Fact]
    public void Nothing_costs_more_than_its_kind_allows()
    {
        using TestClient anna = Play("Anna");
        Item[] caps = [.. Enumerable.Range(0, 2).Select(_ => Give("Anna", AuctionCrashSimulation.Cap))];
        Game.Do(() =>
        {
            // The limit for the plain cap is 250. The rate is in ten-thousandths, so the second
            // cap may cost 250 * 15,000 / 10,000 = 375. Both limits are tested at the last allowed
            // price and one above it.
            Game.Data.Find<item_meta.item_data>(AuctionCrashSimulation.Cap)!.Tradable_max_price = 250;
            Game.Data.With(new transcend_data { Meta_id = 3, Tradable_max_price_rate = 15_000 });
            caps[1].Transcend = 3;
        });
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MAX, Refused(caps[0], 251));
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MAX, Refused(caps[1], 376));
        // Refused items stay in the bag, so both can still be offered below.
        Assert.Equal(2, Find("Anna").Items.Count(item => item.MetaId == AuctionCrashSimulation.Cap));
        Sell(anna, caps[1], 375);
        Sell(anna, caps[0], 250);

        ResultCode_e Refused(Item item, int price) =>
            anna.Refused<sa_auction_sell>(new cq_auction_sell { Item_db_id = item.Id, Count = 1, Price = price });
    }

    /// <summary>A player may ask more for an upgraded item, but the limit for plain ones stays the same.</summary>
    [Fact]
    public void What_was_made_better_costs_what_it_is_worth_to_somebody()
    {
        using TestClient anna = Play("Anna");
        Item[] crowns = [.. Enumerable.Range(0, 3).Select(_ => Give("Anna", AuctionCrashSimulation.Crown))];
        Game.Do(() => crowns[1].ReinforceLevel = 9);
        Sell(anna, crowns[0], 20);
        Sell(anna, crowns[1], 4000);
        // A plain crown is worth 20, and its limit is three times that. So 61 is refused although
        // an upgraded crown is on offer for 4000.
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MAX, anna.Refused<sa_auction_sell>(new cq_auction_sell { Item_db_id = crowns[2].Id, Count = 1, Price = 61 }));
    }

    /// <summary>
    /// The price limits follow the average price of real sales and the item's worth in shops. A few players must not be able to dictate the price.
    /// </summary>
    [Fact]
    public void Only_what_has_been_paid_makes_a_price_and_the_town_keeps_it_within_bounds()
    {
        using TestClient anna = Play("Anna"), ben = Play("Benno"), cora = Play("Corin");
        // Before there are enough sales, the crown's worth of 20 sets the limits: half of it, 10,
        // and three times, 60.
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MAX, Refused(anna, "Anna", 61));
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MIN, Refused(ben, "Benno", 9));
        long annas = Offer(anna, "Anna", 60), bens = Offer(ben, "Benno", 60), coras = Offer(cora, "Corin", 60);
        // Offers don't change the average price, and neither do sales by a single account, even with several characters.
        Assert.Equal(20, Told());
        Buy(ben, annas);
        Game.Do(() =>
        {
            foreach (string name in new[] { "Anita", "Annika" })
            {
                Character other = new() { Name = name };
                Game.Accounts.Add(Find("Anna").Account!, other);
                // These two characters have no client, so their sales are entered directly:
                // StoreOffer places the offer and HandOver completes it at 60.
                AuctionOffer auctionOffer = new() { Id = Game.Accounts.NextId(), Seller = other.Id, Ends = Game.Now + AuctionHouse.Duration, Price = 60 };
                // The assignment within the argument keeps the copy that holds the crown, so that
                // HandOver below gets the offer with its item.
                Game.Get<AuctionHouse>()
                    .StoreOffer(other, auctionOffer.Id, auctionOffer = auctionOffer with { Item = new() { MetaId = AuctionCrashSimulation.Crown, Count = 1 } });
                Game.Get<AuctionHouse>().HandOver(other, auctionOffer, 0, 60);
            }
        });
        // Now four sales at 60 have been made, but by two accounts only, so the price told is
        // still 20. Corin's sale in the next step brings in the third account.
        Buy(cora, bens);
        Assert.Equal(20, Told());
        Buy(anna, coras);

        // Three sellers are enough for an average. But it can't leave the range around the shop's value, whatever the players pay.
        Offer(anna, "Anna", 60);
        // All five sales were at 60, yet the average stops at 30, one and a half times the worth
        // of 20.
        Assert.Equal(30, Told());
        // The limits have moved with the average of 30: 90 is now allowed, while 14 is below half
        // of it.
        Offer(ben, "Benno", 90);
        Offer(cora, "Corin", 16);
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MIN, Refused(ben, "Benno", 14));
        for (int round = 0; round < 2; round++)
        {
            // Each account sells to the next one, so every round has three sellers. The first
            // round must sell at 15, the lowest price at an average of 30; only when this has
            // lowered the average can the second go down to 10.
            foreach ((TestClient seller, string name, TestClient buyer) in new[] { (anna, "Anna", ben), (ben, "Benno", cora), (cora, "Corin", anna) })
                Buy(buyer, Offer(seller, name, round == 0 ? 15 : 10));
        }
        Assert.Equal(13, Told());
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MIN, Refused(ben, "Benno", 6));
        Offer(ben, "Benno", 22);

        long Offer(TestClient client, string name, int price)
        {
            // New offers are added at the end of Sales, so the last one is the offer just made.
            Sell(client, Give(name, AuctionCrashSimulation.Crown), price);
            return Find(name).Get<AuctionState>().Sales[^1].Id;
        }

        // Returns the average price that the server sends to clients.
        int Told() => anna.Ask<sa_auction_item_price>(new cq_auction_item_price { Item_meta_id = AuctionCrashSimulation.Crown }).Ave_price;

        // Gives a new crown for each attempt, so a refusal can't come from a missing item. The
        // crown stays in the bag afterwards.
        ResultCode_e Refused(TestClient client, string name, int price) =>
            client.Refused<sa_auction_sell>(new cq_auction_sell { Item_db_id = Give(name, AuctionCrashSimulation.Crown).Id, Count = 1, Price = price });
    }

    /// <summary>Fees are rounded so that the seller gets whole coins, but at least one.</summary>
    [Theory]
    [InlineData(15, true, 0, 14)]
    [InlineData(19, false, 0, 17)]
    [InlineData(5, false, 0, 4)]
    [InlineData(1, false, 0, 1)]
    [InlineData(0, true, 0, 0)]
    [InlineData(1000, false, 5000, 950)]
    public void Proceeds_are_whole_coins(int gross, bool money, int discount, int net) => Assert.Equal(net, Wire.AuctionPrices.Net(gross, money, discount));

    /// <summary>
    /// Goes through the reasons for a refusal: locked, not tradable, not one's own, too many, too
    /// cheap, too dear, and no free slot. Caps have a Sell_price of 0 and are accepted at 100,
    /// while crowns are held between 10 and 60.
    /// </summary>
    [Fact]
    public void What_may_not_be_sold_stays_in_the_bag()
    {
        using TestClient anna = Play("Anna"), ben = Play("Benno");
        Item[] caps = [.. Enumerable.Range(0, 7).Select(_ => Give("Anna", AuctionCrashSimulation.Cap))];
        Item sword = Find("Anna").Items.First(item => item.MetaId == RealmHost.Sword), bens = Give("Benno", AuctionCrashSimulation.Cap);
        Game.Do(() => caps[0].IsLocked = true);
        Assert.Equal(ResultCode_e.AUCTION_CANNOT_TRADE_THAT, Refused(caps[0], 10));
        Assert.Equal(ResultCode_e.AUCTION_CANNOT_TRADE_THAT, Refused(sword, 10));
        Assert.Equal(ResultCode_e.AUCTION_ITEM_NOT_FOUND, Refused(bens, 10));
        Assert.Equal(ResultCode_e.AUCTION_ITEM_NOT_FOUND, Refused(caps[1], 10, count: 2));
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MIN, Refused(caps[1], -5));
        Sell(anna, caps[1], 100);
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MIN, Refused(Give("Anna", AuctionCrashSimulation.Crown), 9));
        Assert.Equal(ResultCode_e.AUCTION_PRICE_MAX, Refused(Give("Anna", AuctionCrashSimulation.Crown), 61));
        // The range covers the indices 2 to 5. With caps[1] that makes five open offers, so the
        // sixth is refused.
        foreach (Item cap in caps[2..6])
            Sell(anna, cap, 100);
        Assert.Equal(ResultCode_e.AUCTION_REGISTER_MAX, Refused(caps[6], 100));

        // Another slot for offers can be bought.
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_auction_expansion>(new cq_auction_expansion()));
        // The slot is paid in diamonds, a different currency from the auction diamonds that Play
        // hands out. That is why Anna was refused before.
        Game.Do(() => Game.Wallet.Earn(Find("Anna"), money_type_e.diamond, 30));
        anna.Ask<sa_auction_expansion>(new cq_auction_expansion());
        Sell(anna, caps[6], 100);

        ResultCode_e Refused(Item item, int price, int count = 1) =>
            anna.Refused<sa_auction_sell>(new cq_auction_sell { Item_db_id = item.Id, Count = count, Price = price });
    }

    /// <summary>
    /// Kills the server three times with players connected as clients, and checks the saved data
    /// after each kill. The fixed seed repeats the random choices, but not the timing between the
    /// players.
    /// </summary>
    [Fact]
    public void Nothing_is_made_or_lost_by_trade_whenever_the_realm_is_killed()
    {
        using AuctionCrashSimulation turmoil = new(11);
        for (int kill = 0; kill < 3; kill++)
        {
            turmoil.RunAndKill(700);
            Assert.Empty(turmoil.FindFaults());
        }
        // Without this check the test would also pass if almost every purchase were refused and
        // nothing were really traded.
        Assert.True(turmoil.Bought > 50, $"Only {turmoil.Bought} things were bought.");
    }

    /// <summary>
    /// Crowns are worth 20 to the people in town, who buy at up to 22, a tenth more, but not at 23.
    /// The cheapest goes within the first hour.
    /// </summary>
    [Fact]
    public void A_fair_offer_finds_somebody_in_town_within_a_day_also_while_the_realm_sleeps()
    {
        using (TestClient anna = Play("Anna"))
        {
            foreach (int price in new[] { 10, 22, 23 })
                Sell(anna, Give("Anna", AuctionCrashSimulation.Crown), price);
            Clock.Advance(TimeSpan.FromHours(1));
            Assert.Equal([SellingState_e.Sold, SellingState_e.Selling, SellingState_e.Selling], States("Anna"));
            Assert.Equal(AuctionCrashSimulation.Crown, anna.Expect<sn_auction_sell>().Item_meta_id);
        }
        // The three days pass in the restart, so the realm has to catch up: 22 must be sold as if
        // it had been running, and 23 must have run out.
        Host.Restart(() => Clock.Advance(TimeSpan.FromDays(3)));
        Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal([SellingState_e.Sold, SellingState_e.Sold, SellingState_e.Timeout], States("Anna"));
    }

    /// <summary>
    /// Offers crowns at a fair price for ten days and checks that the income stays near the daily
    /// limit of the NPCs.
    /// </summary>
    [Fact]
    public void Nobody_grows_rich_on_the_people_in_town()
    {
        Play("Anna").Dispose();
        Character anna = Find("Anna");
        anna.Level = 1;
        AuctionHouse house = Game.Get<AuctionHouse>();
        long before = Diamonds("Anna");
        for (int day = 0; day < 10; day++)
        {
            // Five crowns at 20 ask for 100 diamonds a day, more than the 42 that NPCs spend, so
            // the limit and not the supply decides the income. The house is called directly
            // because a request from a character below level 10 would be refused.
            while (anna.Get<AuctionState>().Sales.Count < 5)
            {
                Item crown = Give("Anna", AuctionCrashSimulation.Crown);
                Game.Do(() => house.Offer(anna, new() { Item_db_id = crown.Id, Count = 1, Price = 20 }));
            }
            Clock.Advance(TimeSpan.FromDays(1));
            // The list is copied first, since Receive may change Sales while the loop goes through
            // it.
            Game.Do(() => anna.Get<AuctionState>().Sales.ToList().ForEach(auctionOffer => house.Receive(anna, selling: true, auctionOffer.Id)));
        }
        // Per day NPCs buy from an account only as much as half an hour of play earns: at level 1 that is worth 42 diamonds. On the first day they also buy for
        // the day before.
        Assert.InRange(Diamonds("Anna") - before, 8 * 42 * 9 / 10, 12 * 42);
    }

    /// <summary>
    /// One offer is far above the daily limit, one can be bought in parts, and a cheap one comes
    /// later. The first must not hold up the others.
    /// </summary>
    [Fact]
    public void What_is_too_much_for_a_day_is_bought_in_parts_or_left_and_keeps_nobody_from_the_rest()
    {
        Play("Anna").Dispose();
        Character anna = Find("Anna");
        anna.Level = 1;
        Item crowns = Give("Anna", AuctionCrashSimulation.Crown, 50), crown = Give("Anna", AuctionCrashSimulation.Crown);
        Game.Do(() =>
        {
            AuctionHouse house = Game.Get<AuctionHouse>();
            // The price is for the whole stack: 500 for 50 crowns is 10 each, a fair price. But a
            // stack is sold whole, and 500 is far more than the 42 diamonds of a day.
            Assert.Null(house.Offer(anna, new() { Item_db_id = crowns.Id, Count = 50, Price = 500 }));
            Assert.Null(house.Offer(anna, new() { Diamond = 100, Price = 1500 }));
        });
        Clock.Advance(TimeSpan.FromHours(12));
        AuctionOffer money = anna.Get<AuctionState>().Sales[1];
        // Half an hour of play brings 840 gold.
        Assert.InRange(money.Earned, 800, 850);
        Assert.Equal(money.PriceOf(money.Sold), money.Earned);
        Game.Do(() => Assert.Null(Game.Get<AuctionHouse>().Offer(anna, new() { Item_db_id = crown.Id, Count = 1, Price = 10 })));
        Clock.Advance(TimeSpan.FromDays(1));
        // The stack is still open after 36 hours, the remaining diamonds have been sold, and so
        // has the crown that was offered last.
        Assert.Equal([SellingState_e.Selling, SellingState_e.Sold, SellingState_e.Sold], States("Anna"));
    }

    /// <summary>
    /// Lets the players trade inside the server's process, which gives far more purchases per kill
    /// than trading over the network.
    /// </summary>
    [Fact]
    public void Thousands_of_trades_leave_every_coin_where_it_belongs()
    {
        using AuctionCrashSimulation turmoil = new(12);
        for (int kill = 1; kill <= 3; kill++)
        {
            turmoil.RageWithin(1000);
            // FindFaults has to come before Within is read, since it takes the number from the
            // saved data. That number grows over all kills, hence the factor in the next check.
            Assert.Empty(turmoil.FindFaults());
            Assert.True(turmoil.Within >= kill * 1000, $"Only {turmoil.Within} things were bought.");
        }
    }

    /// <summary>
    /// Measures two searches among 100,000 open offers: a whole category, and a page far down the
    /// list of one kind.
    /// </summary>
    [Fact]
    public void A_hundred_thousand_offers_are_looked_through_at_once()
    {
        AuctionHouse house = Game.Get<AuctionHouse>();
        Random random = new(5);
        for (int i = 1; i <= 100_000; i++)
        {
            Item thing = new() { MetaId = AuctionCrashSimulation.Cap + random.Next(AuctionCrashSimulation.Kinds) };
            // The offers are put directly into the house without sellers. They end 1 to 40 hours
            // from now, so none has run out when the search is measured.
            house.Offers.Set(-i, new() { Id = -i, Ends = Game.Now.AddHours(1 + random.Next(40)), Price = random.Next(1, 5000), Item = thing });
        }
        cq_auction_list[] questions =
        [
            new() { Category2 = 1, Count = 50, Sort_type = SortType_e.Price },
            new() { Item_meta_id = AuctionCrashSimulation.Cap, Count = 50, Start_index = 500, Sort_type = SortType_e.Price, Sort_price = true },
        ];
        foreach (cq_auction_list question in questions)
        {
            double work = CostMeter.Work(() => Assert.True(Game.Get<AuctionListings>().Look(question).Total_count > 0));
            Assert.True(work < 50, $"It took {work} ms.");
        }
    }

    /// <summary>
    /// Logs a character in and makes it fit to trade. Level 10 is the lowest that may, and expected
    /// balances such as 960 build on the 1000 diamonds. Each call adds the money again. Gold comes
    /// on top of what the character has, so tests compare it with an earlier reading.
    /// </summary>
    TestClient Play(string name)
    {
        TestClient client = base.Play(name);
        Game.Do(() =>
        {
            Game.Wallet.Earn(Find(name), money_type_e.auction_diamond, 1000);
            Game.Wallet.Earn(Find(name), money_type_e.gold, 5000);
            Find(name).Level = 10;
        });
        return client;
    }

    /// <summary>
    /// Works out the states from the present time when the result is enumerated, so an offer that
    /// has run out shows as Timeout. The order is that of Sales, the order of offering.
    /// </summary>
    IEnumerable<SellingState_e> States(string name) => Find(name).Get<AuctionState>().Sales.Select(auctionOffer => auctionOffer.StateAt(Game.Now));

    long Diamonds(string name) => Wallet.AmountOf(Find(name), money_type_e.auction_diamond);

    Item Give(string name, int kind, int count = 1)
    {
        Item item = new() { MetaId = kind, Count = count };
        Game.Do(() =>
        {
            item.Id = Game.Accounts.NextId();
            Game.Inventory.Give(Find(name), item);
        });
        return item;
    }

    static sa_auction_sell Sell(TestClient client, Item item, int price) =>
        client.Ask<sa_auction_sell>(new cq_auction_sell { Item_db_id = item.Id, Count = 1, Price = price });

    /// <summary>
    /// A kind of 0 asks for groups, the id of an item for its offers, and -1 for offers of money.
    /// The categories are those that the test world gives its caps and crowns.
    /// </summary>
    static sa_auction_list Look(TestClient client, int kind) =>
        client.Ask<sa_auction_list>(new cq_auction_list { Item_meta_id = kind, Category2 = 1, Sub_category2 = 1, Count = 50, Sort_type = SortType_e.Price });

    static void Buy(TestClient client, long id, int gold = 0) => client.Ask<sa_auction_buy>(new cq_auction_buy { Auction_db_id = id, Gold = gold });

    static ResultCode_e RefusedBuy(TestClient client, long id, int gold = 0) =>
        client.Refused<sa_auction_buy>(new cq_auction_buy { Auction_db_id = id, Gold = gold });

    static void Receive(TestClient client, bool selling, long id) => client.Ask<sa_auction_receive>(Collection(selling, id));

    static ResultCode_e RefusedReceive(TestClient client, bool selling, long id) => client.Refused<sa_auction_receive>(Collection(selling, id));

    /// <summary>
    /// Claims far more than any offer holds. The exact balances in the tests come out only if the
    /// server pays by its own records and not by these amounts.
    /// </summary>
    static cq_auction_receive Collection(bool selling, long id) => new() { From_selling = selling, Auction_db_id = id, Gold = 999_999, Diamond = 999_999 };
}
