/*
 * Tests buying, and what follows from it, against a catalogue that World builds with one product
 * for each rule: limits, free draws, exchange of missing tickets, a growth fund, a daily pass and
 * a character slot. Tests send purchases through Buy, which expects an answer, or Refused, which
 * expects an error code, and then compare Anna's gold, items or lists. Sums depend on the order of
 * purchases within a test, since they share one wallet. Tests of days and limits move the clock or
 * restart the host and then log in again.
 */
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_lobby;
using ardo_msg_area;
using ardo_msg_inventory;
using ardo_msg_mail;
using ardo_msg_web;
using growthfund_meta;
using money_meta;
using result_code;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using store_meta;
using storeproduct_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The shop: the server's prices and limits apply, whatever the client sends.</summary>
public sealed class ShopTests : OnePlayerTests
{
    /// <summary>
    /// Gold is the id of a reward, while the others are products. It may therefore have the same
    /// number as Daily.
    /// </summary>
    const int Draught = 1, Daily = 2, Once = 3, Draw = 4, Fund = 5, PassProduct = 6, Late = 7, Euros = 8, Tickets = 9, Swords = 10, Packet = 11, Gold = 2;

    public ShopTests() : base(World())
    {
        // The tests count from 1000 gold: these 950 and the 50 that Anna already has, as 970 are
        // left after spending 30.
        Earn(money_type_e.gold, 950);
    }

    [Fact]
    public void A_price_is_what_the_realm_says()
    {
        // Makes room for the potions, but not for the 60 swords that are asked for below.
        Game.Do(() => Anna.BagSize = 50);
        int held = (int)Inventory.CountOf(Anna, RealmHost.Potion);
        // A product without a limit reports -1 as the number that may still be bought.
        Assert.Equal(-1, Buy(Draught, 10, 3).Buy_limit_count);
        Assert.Equal((970, held + 3), (Anna.Gold, (int)Inventory.CountOf(Anna, RealmHost.Potion)));
        // A price other than 10 is refused, be it 9 or 0. With 970 gold left, 98 draughts for 980
        // are too dear, while 60 swords for 600 could be paid, so it is the bag that refuses them.
        // Once isn't countable and can't be bought in twos. Late needs level 9, Euros costs real
        // money and no product has the id 99.
        foreach ((int product, int count, int price, ResultCode_e code) in (ReadOnlySpan<(int, int, int, ResultCode_e)>)
        [
            (Draught, 1, 9, ResultCode_e.STORE_PRICE_CHANGED), (Draught, 1, 0, ResultCode_e.STORE_PRICE_CHANGED),
            (Draught, 98, 10, ResultCode_e.STORE_NOT_ENOUGH_MONEY),
            (Draught, 0, 10, ResultCode_e.STORE_CANNOT_BUY), (Draught, -5, 10, ResultCode_e.STORE_CANNOT_BUY), (Once, 2, 10, ResultCode_e.STORE_CANNOT_BUY),
            (Late, 1, 10, ResultCode_e.STORE_CONDITION_ERROR), (Euros, 1, 0, ResultCode_e.STORE_CANNOT_BUY),
            (99, 1, 0, ResultCode_e.STORE_CANNOT_FOUND_PRODUCT),
            (Swords, 60, 10, ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY),
        ])
            Assert.Equal(code, Refused(product, count, price));
        // A refused purchase must take no gold and give no item.
        Assert.Equal((970, held + 3), (Anna.Gold, (int)Inventory.CountOf(Anna, RealmHost.Potion)));
    }

    [Fact]
    public void All_that_was_paid_for_finds_its_place()
    {
        // Equipped items take no room in the bag, so this leaves one free place, while the packet
        // brings two swords.
        Game.Do(() => Anna.BagSize = Anna.Items.Count - Anna.Equips.Count + 1);
        Assert.Equal(ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY, Refused(Packet, 1, 10));
        Game.Do(() => Anna.BagSize++);
        Buy(Packet, 10);
        // The two swords have filled the two places exactly, so the purchase wasn't cut short.
        Assert.Equal(Anna.BagSize, Anna.Items.Count - Anna.Equips.Count);
    }

    [Fact]
    public void Limits_hold_for_a_day_or_for_ever_and_for_all_characters_of_an_account()
    {
        // Three a day may be bought: after 2 there is 1 left, so another 2 are refused as a whole
        // and a single one still passes.
        Assert.Equal(1, Buy(Daily, 10, 2).Buy_limit_count);
        Assert.Equal(ResultCode_e.STORE_LIMIT_COUNT, Refused(Daily, 2, 10));
        Assert.Equal(0, Buy(Daily, 10).Buy_limit_count);
        Assert.Equal(0, Buy(Once, 10).Buy_limit_count);
        // What was bought must outlast a restart of the server, or the limits would start afresh
        // with it.
        Host.Restart();
        using TestClient again = Play("Anna", Anna.Id);
        Assert.Equal([(Draught, -1), (Daily, 0), (Once, 0)], List(again).Take(3));
        // A day later the daily limit is back at 3, but the one that holds for ever stays used up.
        Clock.Advance(TimeSpan.FromHours(24));
        using TestClient tomorrow = Play("Anna", Anna.Id);
        Assert.Equal([(Draught, -1), (Daily, 3), (Once, 0)], List(tomorrow).Take(3));
    }

    [Fact]
    public void A_draw_is_free_once_a_day_and_missing_tickets_may_be_paid()
    {
        // Both requests name the full price of 100, also the first one, which turns out to be
        // free.
        sa_buy_product first = Buy(Draw, 100), second = Buy(Draw, 100);
        Assert.True(first is { Free_buy_flag: true, Gacha: true } && !second.Free_buy_flag);
        // Reward 50 has two lots and each can yield just one potion, so the result of the draw is
        // certain.
        Assert.Equal([(RealmHost.Potion, 1), (RealmHost.Potion, 1)], first.Items.Select(item => (item.Item_meta_id, item.Item_count)));
        Assert.Equal(900, Anna.Gold);
        // The next free draw comes at midnight, not 24 hours after the last one. The list is asked
        // for first, because the notice with that time is read after its answer; the condition
        // merely keeps both steps in one expression.
        Assert.Equal(Game.Now.Date.AddDays(1).Ticks,
            m_anna.Ask<sa_store_product_list>(new cq_store_product_list()) is not null ? m_anna.Latest<sn_free_gacha_info>().Infos[0].Free_buy_time : 0);

        Earn(money_type_e.vehicle_ticket, 3);
        // The price is 5 tickets and Anna has 3. The missing 2 cost 40 gold each, so 900 - 80 =
        // 820 gold and no ticket remain.
        Buy(Tickets, 5);
        Assert.Equal((900 - (2 * 40), 0), (Anna.Gold, Wallet.AmountOf(Anna, money_type_e.vehicle_ticket)));
    }

    [Fact]
    public void A_fund_pays_each_level_once_and_only_who_has_bought_it()
    {
        cq_growthfund_reward first = new() { Growthfund_meta_id = 1 }, second = new() { Growthfund_meta_id = 2 };
        Assert.Equal(ResultCode_e.GROWTHFUND_REWARD_BUY_NOT, m_anna.Refused<sa_growthfund_reward>(first));
        Buy(Fund, 100);
        m_anna.Ask<sa_growthfund_reward>(first);
        Assert.Equal(ResultCode_e.GROWTHFUND_REWARD_ALREADY, m_anna.Refused<sa_growthfund_reward>(first));
        // The second step of the fund needs level 30, which Anna hasn't reached.
        Assert.Equal(ResultCode_e.GROWTHFUND_REWARD_LEVEL, m_anna.Refused<sa_growthfund_reward>(second));
        // 1000 gold, less 100 for the fund, plus 1000 from the one step that was paid.
        Assert.Equal(1900, Anna.Gold);
        Assert.Equal([1], m_anna.Ask<sa_growthfund_info>(new cq_growthfund_info()).Complete_reward_growthfund_infos);
    }

    [Fact]
    public void A_pass_pays_each_day_for_a_month()
    {
        Assert.Equal(ResultCode_e.FIXEDCHARGE_REWARD_BUY_NOT, m_anna.Refused<sa_fixedcharge_reward>(new cq_fixedcharge_reward()));
        Buy(PassProduct, 100);
        // A pass that is still running can't be bought a second time.
        Assert.Equal(ResultCode_e.FIXEDCHARGE_ALREADY_USE, Refused(PassProduct, 1, 100));
        m_anna.Ask<sa_fixedcharge_reward>(new cq_fixedcharge_reward());
        Assert.Equal(ResultCode_e.FIXEDCHARGE_REWARD_ALREADY, m_anna.Refused<sa_fixedcharge_reward>(new cq_fixedcharge_reward()));
        // 1000 - 100 + 1000: the refused second request on the same day has paid nothing.
        Assert.Equal(1900, Anna.Gold);
        // After 31 days the pass has run out, and the answer is the same as for somebody who never
        // bought one.
        Clock.Advance(TimeSpan.FromDays(31));
        using TestClient later = Play("Anna", Anna.Id);
        Assert.Equal(ResultCode_e.FIXEDCHARGE_REWARD_BUY_NOT, later.Refused<sa_fixedcharge_reward>(new cq_fixedcharge_reward()));
    }

    [Fact]
    public void A_coupon_brings_each_account_one_letter()
    {
        Assert.Equal(ResultCode_e.COUPON_NUM_ERROR, m_anna.Refused<sa_coupon_use>(new cq_coupon_use { Coupon_num = "salt" }));
        // The coupon is called "Soup" in the settings. Neither spaces around it nor upper and
        // lower case make a difference, so " soup " is accepted and "SOUP" counts as the same
        // coupon, already used.
        m_anna.Ask<sa_coupon_use>(new cq_coupon_use { Coupon_num = " soup " });
        Assert.Equal(ResultCode_e.COUPON_USED, m_anna.Refused<sa_coupon_use>(new cq_coupon_use { Coupon_num = "SOUP" }));
        mail_info letter = Assert.Single(m_anna.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 9 }).Mail_info_list);
        Assert.Equal(1000, Assert.Single(letter.Reward_infos).Value);
    }

    /// <summary>The last slot for characters is locked until it is bought, which unlocks it for the whole account.</summary>
    [Fact]
    public void A_place_for_a_character_is_bought_for_the_whole_account()
    {
        // The first number counts the slots that are still locked, the second names the product
        // that unlocks one. Of two slots, one is locked at first.
        Assert.Equal((1, Once), Places());
        Assert.Equal(ResultCode_e.FORNT_ADD_CHARACTER_MAX_OVER, m_anna.Refused<sa_lobby_add_character>(Second()));
        Buy(Once, 10);
        Assert.Equal((0, Once), Places());
        m_anna.Ask<sa_lobby_add_character>(Second());

        (int, int) Places()
        {
            sa_lobby_characterlist list = m_anna.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist());
            return (list.Character_slot_count, list.Character_slot_storeproduct_meta_id);
        }

        static cq_lobby_add_character Second() =>
            new() { AddCharacterInfo = new() { Name = "Second", Meta_id = RealmHost.Warrior, JobType = JobType_e.Warrior } };
    }

    /// <summary>
    /// The price comes before the count here, but after it in Refused and Request. As all are plain
    /// numbers, the compiler doesn't notice when they are swapped.
    /// </summary>
    sa_buy_product Buy(int product, int price, int count = 1) => m_anna.Ask<sa_buy_product>(Request(product, count, price));

    ResultCode_e Refused(int product, int count, int price) => m_anna.Refused<sa_buy_product>(Request(product, count, price));

    /// <summary>
    /// The message holds the count as a short, so tests must stay within its range.
    /// </summary>
    static cq_buy_product Request(int product, int count, int price) => new() { Product_instance_id = product, Buy_count = (short)count, Price1_value = price };

    /// <summary>
    /// Asks for one category, which leaves out the fund, as its store has another one. Callers
    /// compare the first three products and so depend on the order of the catalogue.
    /// </summary>
    static List<(int Product, int Left)> List(TestClient client) =>
        [.. client.Ask<sa_store_product_list>(new cq_store_product_list { Category = (int)store_category_e.useitem_etc }).Product_list
            .Select(product => (product.Instance_id, product.Buy_limit_count))];

    void Earn(money_type_e type, int amount) => Game.Do(() => Game.Wallet.Earn(Anna, type, amount));

    static GameData World()
    {
        GameData tables = RealmHost.World();
        // Makes a changed copy of the settings, which goes into the tables that are returned at
        // the end.
        RealmConfig realmConfig = tables.Config with
        {
            Shop = new() { FreeDraws = [Draw], Coupons = [new("Soup", Gold)] },
            FixedCharge = new() { FixedCharge_storeproduct_meta_ID = PassProduct, FixedCharge_reward_meta_ID = Gold },
            character_slot_storeproduct_meta_id = Once,
            character_slot_max_count = 2,
        };
        storeproduct_data[] goods =
        [
            new() { Meta_id = Draught, Item_meta_id = RealmHost.Potion, Price1_value = 10, Countable = true },
            new()
            {
                Meta_id = Daily, Item_meta_id = RealmHost.Potion, Price1_value = 10, Countable = true, Buy_limit_type = BuyLimitType_e.day,
                Buy_limit_count = 3,
            },
            new()
            {
                Meta_id = Once, Item_meta_id = RealmHost.Potion, Price1_value = 10, Buy_limit_type = BuyLimitType_e.infinity, Buy_limit_count = 1,
                Buy_limit_owner_type = BuyLimitOwnerType_e.account,
            },
            new() { Meta_id = Draw, Reward_meta_id = 50, Price1_value = 100, Gacha = true },
            new() { Meta_id = Fund, Store_meta_id = 2, Price1_value = 100, Buy_limit_type = BuyLimitType_e.infinity, Buy_limit_count = 1 },
            new() { Meta_id = PassProduct, Price1_value = 100, Funtion = function_e.fixedcharge },
            new() { Meta_id = Late, Item_meta_id = RealmHost.Potion, Price1_value = 10, Need_level_type = NeedLevelType_e.Pc, Need_level_min = 9 },
            new() { Meta_id = Euros, Item_meta_id = RealmHost.Potion, Price1_type = money_type_e.real_money },
            new()
            {
                Meta_id = Tickets, Item_meta_id = RealmHost.Potion, Price1_type = money_type_e.vehicle_ticket, Price1_value = 5,
                Exchange_type = money_type_e.gold, Exchange_cost = 40,
            },
            new() { Meta_id = Swords, Item_meta_id = RealmHost.Sword, Price1_value = 10, Countable = true },
            new() { Meta_id = Packet, Reward_meta_id = 51, Price1_value = 10 },
        ];
        // Fills in what most products have in common: store 1 and a price in gold. A store or a
        // kind of money that a product names itself is kept, such as store 2 for the fund.
        foreach (storeproduct_data product in goods)
        {
            product.Store_meta_id = Math.Max(1, product.Store_meta_id);
            product.Price1_type = product.Price1_type == 0 ? money_type_e.gold : product.Price1_type;
        }
        tables.With(goods);
        // The draw goes through several tables: product Draw gives reward 50, whose lots point to
        // reward group 50, which points to the reward items 50 with a single potion.
        tables.With(
            new store_data { Meta_id = 1, Type = store_category_e.useitem_etc },
            new store_data { Meta_id = 2, Type = store_category_e.package_growthfund },
            Step(1, 1),
            Step(2, 30),
            new reward_data { Meta_id = 50, Reward_type_value_list = [Lot(), Lot()] },
            new reward_data { Meta_id = 51, Reward_type_value_list = [Sword(), Sword()] },
            new rewardgroup_data
            {
                Meta_id = 50, Make_rate = 10_000, Rewardgroup_list = [new() { Unit_meta_id = -1, Level_max = 99, Rewarditem_meta_id = 50 }],
            },
            new rewarditem_data { Meta_id = 50, Reward_items = [new() { Item_meta_id = RealmHost.Potion, Item_count = 1, Weight_rate = 1 }] });
        return new(tables) { Config = realmConfig };

        // A step belongs to the fund through store 2, the same store that sells the product Fund.
        static growthfund_data Step(int id, int level) => new() { Meta_id = id, Store_meta_id = 2, Achieve_level = level, Reward_meta_id = Gold };

        static reward_type_value Sword() => new() { Type = RewardType_e.item_meta_id, Value = RealmHost.Sword, Count = 1 };

        static reward_type_value Lot() => new() { Type = RewardType_e.rewardgroup_meta_id, Value = 50 };
    }
}
