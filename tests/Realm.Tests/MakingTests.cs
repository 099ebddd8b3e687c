/*
 * Exercises the making of items from order to delivery: an order takes its gold and materials at
 * once, runs by the game's clock, and is then fetched, finished early for diamonds, or cancelled.
 * The constructor adds three recipes and the levels for making equipment to the data, and each
 * test then sets the gold, diamonds and bag that it needs through Game.Do and sends the orders as
 * packets. The expected numbers follow from the recipes: each order costs ten gold and two potions
 * and gives ten experience, and Anna starts with five potions and one sword.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using ardo_msg_inventory;
using makinglevel_meta;
using recipe_meta;
using result_code;
using title_meta;
using Xunit;

namespace Ardo.Tests;

public sealed class MakingTests : WorldHost
{
    /// <summary>
    /// These are ids of recipes, not of items: both Sword and Masterpiece make the item
    /// RealmHost.Sword.
    /// </summary>
    const int Sword = 1, Draught = 2, Masterpiece = 3;

    /// <summary>
    /// xUnit creates the class anew for each test, so each one gets these recipes in a game of its
    /// own.
    /// </summary>
    public MakingTests() => Game.Do(() =>
    {
        Game.Data.With(
            Recipe(Sword, recipe_type_e.equip, RealmHost.Sword, 1, 40),
            Recipe(Draught, recipe_type_e.potion, RealmHost.Potion, 4, 60),
            Recipe(Masterpiece, recipe_type_e.equip, RealmHost.Sword, 1, 40));
        // Masterpiece differs from Sword in this level alone. This shows whether the level is
        // checked, because everything else about the two orders is equal.
        Game.Data.Find<recipe_data>(Masterpiece)!.Making_level = 2;
        // Ten experience end level 1, and one sword gives exactly ten, so a single order reaches
        // level 2.
        Game.Data.With(new makinglevel_data
        {
            Meta_id = 1, Recipe_type = recipe_type_e.equip, Level_exp_list = [new() { Level = 1, Exp = 10 }, new() { Level = 2, Exp = 30 }],
        });
    });

    [Fact]
    public void An_order_is_paid_at_once_and_fetched_when_it_is_ready()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        Game.Do(() => (character.Gold, character.Diamond) = (100, 1));
        making_item order = anna.Ask<sa_making_add>(new cq_making_add { Recipe_meta_id = Sword }).Item;
        // Ten of 100 gold and two of five potions are gone before anything is made.
        Assert.Equal((90, 3), (character.Gold, Potions(character)));
        Assert.Equal(TimeSpan.FromSeconds(40).Ticks, order.Complete_time - order.Start_time);

        // The refusal leaves the order in place, as the same id succeeds after 41 seconds.
        Assert.Equal(ResultCode_e.MAKING_INVALID_TIMING, anna.Refused<sa_making_get>(new cq_making_get { Db_id = order.Db_id }));
        Pass(41);
        sa_making_get made = anna.Ask<sa_making_get>(new cq_making_get { Db_id = order.Db_id });
        // The experience isn't reduced when the level rises: it reads 10 at level 2.
        Assert.Equal((RealmHost.Sword, 2, 10),
            (Assert.Single(made.Making_items).Item_meta_id, made.Makinglevel_info_list[0].Makinglevel_level, made.Makinglevel_info_list[0].Makinglevel_exp));
        Assert.Equal(2, character.Items.Count(item => item.MetaId == RealmHost.Sword));
        Assert.NotNull(character.Items.Find(made.Making_items[0].Item_db_id));
        // Fetching removes the order, so its id is unknown the second time.
        Assert.Equal(ResultCode_e.MAKING_INVALID_DB_ID, anna.Refused<sa_making_get>(new cq_making_get { Db_id = order.Db_id }));

        // Finishing at once costs one diamond, plus a hundredth of a diamond for each remaining second, rounded down.
        order = anna.Ask<sa_making_add>(new cq_making_add { Recipe_meta_id = Masterpiece }).Item;
        // Masterpiece is allowed by now, since the first sword raised the level to 2. With 40
        // seconds left the price is 1 + 40 / 100 = 1.4, rounded down to the one diamond she has.
        anna.Ask<sa_making_get>(new cq_making_get { Db_id = order.Db_id, Just = true });
        Assert.Equal(0, character.Diamond);
        Assert.Equal(3, character.Items.Count(item => item.MetaId == RealmHost.Sword));

        // Without room in the inventory the item comes by mail, and the answer has no item id.
        Game.Do(() =>
        {
            // Two orders have used four of the five potions. Together with this one there are the
            // two that the next order needs.
            Game.Inventory.Give(character, RealmHost.Potion, 1);
            (character.Gold, character.Diamond, character.BagSize) = (100, 1, 0);
        });
        order = anna.Ask<sa_making_add>(new cq_making_add { Recipe_meta_id = Sword }).Item;
        made = anna.Ask<sa_making_get>(new cq_making_get { Db_id = order.Db_id, Just = true });
        // The number of swords in the inventory stays at three, and the id 0 tells the client that
        // there is no new item to show.
        Assert.Equal((0, 3), (made.Making_items[0].Item_db_id, character.Items.Count(item => item.MetaId == RealmHost.Sword)));
    }

    [Fact]
    public void Nothing_is_taken_for_an_order_that_is_refused()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        // Enough for two orders at ten gold each, with five left over.
        Game.Do(() => character.Gold = 25);
        Assert.Equal(ResultCode_e.MAKING_MAKINGLEVEL_LEVEL_LIMIT, Refusal(anna, Masterpiece));
        Assert.Equal(ResultCode_e.MAKING_INVALID_RECIPE_META_ID, Refusal(anna, 999));
        making_item order = anna.Ask<sa_making_add>(new cq_making_add { Recipe_meta_id = Draught }).Item;
        anna.Ask<sa_making_add>(new cq_making_add { Recipe_meta_id = Draught });
        // Two orders fill both rooms. One potion and five gold are left, too little for another
        // order, but the lack of a room is reported first.
        Assert.Equal(ResultCode_e.MAKING_INVALID_ROOM, Refusal(anna, Draught));
        Assert.Equal(ResultCode_e.MAKING_DIAMOND, anna.Refused<sa_making_room>(new cq_making_room()));
        Game.Do(() => character.Diamond = 100);
        Assert.Equal(3, anna.Ask<sa_making_room>(new cq_making_room()).Room_count);
        // The third room is free now, so the next check answers: one potion is left and two are
        // needed. Gold is short as well, but that is checked later.
        Assert.Equal(ResultCode_e.MAKING_NEED_ITEM, Refusal(anna, Draught));

        // Cancelling returns the materials once. They don't count as collected items for quests.
        Game.Do(() => Game.DeedReported += (_, deed, _, _) => Assert.NotEqual(ardo_define.QuestCategory_e.Collect, deed));
        anna.Ask<sa_making_cancel>(new cq_making_cancel { Db_id = order.Db_id });
        Assert.Equal(ResultCode_e.MAKING_INVALID_DB_ID, anna.Refused<sa_making_cancel>(new cq_making_cancel { Db_id = order.Db_id }));
        // The two potions come back, 1 + 2 = 3, but the gold doesn't: 25 - 20 = 5.
        Assert.Equal((5, 3), (character.Gold, Potions(character)));
        // With enough potions again, the missing gold is what stops the order.
        Assert.Equal(ResultCode_e.MAKING_NEED_GOLD, Refusal(anna, Draught));
    }

    [Fact]
    public void Work_goes_on_while_nobody_plays_and_the_realm_rests()
    {
        // There is no using here, because this client is closed before the restart and the
        // variable then takes a second one.
        TestClient anna = Play("Anna");
        // Keeps the number and not the character, since the restarted realm has to be asked for
        // its own object.
        long id = Find("Anna").Id;
        anna.Ask<sa_making_add>(new cq_making_add { Recipe_meta_id = Draught });
        anna.Ask<sa_making_add_bookmark>(new cq_making_add_bookmark { Recipe_meta_id = Draught });
        Assert.Equal(ResultCode_e.MAKING_BOOKMARK_OVERLAP, anna.Refused<sa_making_add_bookmark>(new cq_making_add_bookmark { Recipe_meta_id = Draught }));
        anna.Dispose();
        // What is checked after this must have been saved: the order, the rooms and the bookmark.
        Host.Restart();
        // The order takes 60 seconds, and all of them pass while Anna isn't connected.
        Pass(61);
        anna = Play("Anna", id);
        using (anna)
        {
            sa_making_list list = anna.Ask<sa_making_list>(new cq_making_list());
            Assert.Equal((2, 6), (list.Room_count, list.Max_room_count));
            anna.Ask<sa_making_get>(new cq_making_get { Db_id = Assert.Single(list.Making_item_list).Db_id });
            // Two of five potions were used and the recipe makes four: 5 - 2 + 4 = 7.
            Assert.Equal(7, Potions(Find("Anna")));
            Assert.Equal([Draught], anna.Ask<sa_making_bookmarklist>(new cq_making_bookmarklist()).Bookmark_list);
        }
    }

    [Fact]
    public void Craft_time_bonus_shortens_an_order()
    {
        // Playing once creates the character. The title is set while she is away, and she has it
        // when she enters again.
        Play("Anna").Dispose();
        Character character = Find("Anna");
        Game.Do(() =>
        {
            // A value of 2500 takes off a quarter.
            Game.Data.With(
                new ability_data { Meta_id = 7, AbilityType01 = ardo_define.StatType_e.Craft_Equip_Time_Reduce_Rate, Value01 = 2500 },
                new title_data { Meta_id = 7, Ability_meta_id = 7 });
            // The title has to be both owned and worn, so it is entered in All and in the first
            // place of Active.
            Realm.Progression.TitleState titles = character.Get<Realm.Progression.TitleState>();
            (titles.All[7], titles.Active[0]) = ((0, 0), 7);
            character.Gold = 100;
        });
        using TestClient anna = Play("Anna", character.Id);
        making_item order = anna.Ask<sa_making_add>(new cq_making_add { Recipe_meta_id = Sword }).Item;
        // 40 seconds less a quarter are 30.
        Assert.Equal(TimeSpan.FromSeconds(30).Ticks, order.Complete_time - order.Start_time);
    }

    /// <summary>
    /// All recipes share price, materials and experience, so the tests can calculate with the same
    /// numbers for each. Level 1 means that a beginner may use them.
    /// </summary>
    static recipe_data Recipe(int id, recipe_type_e type, int item, int count, int seconds) => new()
    {
        Meta_id = id, Type = type, Unlock = true, Complete_item_meta_id = item, Complete_item_num = count, Making_time = seconds,
        Need_gold = 10, Making_acc_exp = 10,
        Making_level = 1, Need_item_list = [new() { Item_meta_id = RealmHost.Potion, Count = 2 }],
    };

    static ResultCode_e Refusal(TestClient client, int recipe) =>
        client.Refused<sa_making_add>(new cq_making_add { Recipe_meta_id = recipe });

    /// <summary>
    /// Adds up the counts of the stacks, since several potions can lie in one item.
    /// </summary>
    static int Potions(Character character) => character.Items.Where(item => item.MetaId == RealmHost.Potion).Sum(item => item.Count);
}
