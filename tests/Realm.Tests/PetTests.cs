/*
 * Exercises naming, feeding, growing, exploring, mating and playing with pets by sending client
 * messages to a running game world and comparing answers, notifications and server state. The
 * constructor loads a small set of rows and prices, and the expected numbers in the tests are
 * worked out from these. A typical test joins with Play, fetches the server's Character with Find,
 * hands out items with Give, and then uses Ask for requests that succeed, Refused for result codes
 * and Expect for pushed notices. State that no request can set is changed inside Game.Do, and Pass
 * moves the time on. xUnit creates a new instance for each test, so no test sees another's
 * players.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Companions;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_buff;
using ardo_msg_inventory;
using ardo_msg_mail;
using buff_meta;
using item_meta;
using levelbonus_meta;
using money_meta;
using pet_meta;
using petbaby_meta;
using petexplore_meta;
using petmating_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>Pets and their owners, and what the pets of two players do together.</summary>
public sealed class PetTests : WorldHost
{
    /// <summary>
    /// The first line holds item and pet ids, the second the ids of a buff and three abilities. Cat
    /// and Frog are pet rows, whereas CatItem and FrogItem are the items that carry them, so
    /// requests and counts use the latter.
    /// </summary>
    const int Cat = 1, Frog = 2, CatItem = 701, FrogItem = 702, Kitten = 703, Biscuit = 704, Treat = 705, Milk = 706, Ticket = 707, Ball = 708, Herb = 709,
        Mood = 9, Strong = 5, Together = 6, Cheerful = 7;

    /// <summary>
    /// Static because it is passed to the base constructor, where instance members can't be used
    /// yet. Many expected results come from here: a rename takes 2 tickets, a game with the ball
    /// takes 2 balls, mating takes 30 gold, needs level 2 and works once, and an invitation waits
    /// 10 seconds. Changing a value means recalculating the tests that rely on it.
    /// </summary>
    static readonly RealmConfig s_realmConfig = new()
    {
        pet = new()
        {
            pet_name_change_item = Ticket, pet_name_change_need_item_count = 2, pet_buff = [new() { buff_meta_id = Mood, rate = 1 }],
            pet_play_item = [new() { item_meta_id = Ball, play_need_item_count = 2 }], petmatingcostType = (int)money_type_e.gold, petmatingcostCount = 30,
            petmatingmaxcount = 1, petmatinglimitlevel = 2,
            petmating_baby_rate = 10_000, petmating_consolation = 10, petRequestWaitSeconds = 10, explore_tickets_a_day = 2,
        },
        Explore_complete_time_reddiamond = 0.01,
    };

    /// <summary>
    /// The rows refer to each other by id: an item's Extra_value names its pet, young one or buff,
    /// and the levels, bonuses and buffs name abilities. A new row therefore needs its counterparts
    /// as well.
    /// </summary>
    public PetTests() : base(new GameData(RealmHost.World()) { Config = s_realmConfig }) => Game.Do(() =>
    {
        // For food the value is the experience it gives, so a biscuit is worth 100 and a treat 1.
        // The default stack of 1 gives two pets of a kind separate entries, while kittens and
        // materials share one stack and so one item id.
        static item_data Item(int id, ItemType_e type, int value, short stack = 1) =>
            new() { Meta_id = id, Item_type = type, Extra_value = value, StackCount = stack, Sellable = true, Sell_price = 1 };
        item_data biscuit = Item(Biscuit, ItemType_e.EtcFood, 100, 99), treat = Item(Treat, ItemType_e.EtcFood, 1, 99);
        // Both foods give experience, but only the treat also names a buff. That lets the feeding
        // test tell the two effects apart.
        biscuit.Extra_type = treat.Extra_type = Extra_Type_e.Pet_AddExp;
        (treat.Extra_type2, treat.Extra_value2) = (Extra_Type_e.Buff_meta_id, Mood);
        Game.Data.With(
            Item(CatItem, ItemType_e.PetCat, Cat),
            Item(FrogItem, ItemType_e.PetCat, Frog),
            Item(Kitten, ItemType_e.PetBaby, 1, 9),
            biscuit,
            treat,
            Item(Milk, ItemType_e.EtcAdjurvants, 0, 99),
            Item(Ticket, ItemType_e.EtcAdjurvants, 0, 99),
            Item(Ball, ItemType_e.PetPlay, Mood, 99),
            Item(Herb, ItemType_e.EtcAdjurvants, 0, 99));
        // Max_exp is the total at which a level ends: 100 leads to level 2, 300 to level 3, and
        // 600 is the cap of the last one. Level 1 has no ability, so a new pet adds no health by
        // itself. Exploring starts at level 2 and brings exactly 3 finds, because minimum and
        // maximum are equal.
        static pet_data Pet(int id, int item) => new()
        {
            Meta_id = id, Item_meta_link = item, Gesture_openLevel = 2,
            Pet_levels = [new() { Max_exp = 100 }, new() { Max_exp = 300, Ability_meta_id = Strong }, new() { Max_exp = 600, Ability_meta_id = Strong }],
            Pet_explores = [new() { Min_level = 2, Max_level = 9, Min_explore_count = 3, Max_explore_count = 3, Explore_time = 5000 }],
        };
        // Chance is kept out of these rows: the frog has no Rate in the kitten's list, so a kitten
        // becomes a cat, and only a pair of cats has a mating row. The three abilities add 10, 100
        // and 1000 health, so a total such as 1910 shows at a glance which of them are active.
        Game.Data.With(
            Pet(Cat, CatItem),
            Pet(Frog, FrogItem),
            new petbaby_data
            {
                Meta_id = 1, Item_meta_link = Kitten, Upgrade_cost_id = Milk, Upgrade_cost_count = 2,
                Upgrade_pet_lists = [new() { Result_item_meta_id = CatItem, Rate = 1 }, new() { Result_item_meta_id = FrogItem }],
            },
            new petmating_data { Meta_id = 1, Pet_a_meta_id = Cat, Pet_b_meta_id = Cat, Petbaby_meta_id = 1 },
            new petexplore_data { Meta_id = 4, Zone_meta_Id = RealmHost.Field, Need_time = 120, Need_exploreTicket_count = 1, Cat_reward_info = [Herb] },
            new levelbonus_data { Meta_id = TotalLevelsOfPets, Bonus_info_list = [new() { Total_level = 3, Ability_meta_id = Together }] },
            new buff_data { Meta_id = Mood, Level_data_list = [new() { Duration_time = 30_000, Ability_meta_id = Cheerful }] },
            new ability_data { Meta_id = Strong, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 10 },
            new ability_data { Meta_id = Together, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 100 },
            new ability_data { Meta_id = Cheerful, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 1000 });
    });

    /// <summary>
    /// Id of the level bonus row above. Its single step gives 100 health once the levels of a
    /// player's pets add up to 3.
    /// </summary>
    const int TotalLevelsOfPets = 89119002;

    /// <summary>
    /// Follows one pet from its first name to its last level. Maximum health serves as the measure,
    /// as it reveals the pet's ability, the shared level bonus and the buff in a single number.
    /// </summary>
    [Fact]
    public void A_pet_gets_a_name_eats_and_makes_its_owner_stronger()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Character character = Find("Anna");
            // Both pets start without a name, and for that reason none is summoned yet: PetId is
            // still 0 and a request to equip the frog is refused.
            long cat = Give(character, CatItem), frog = Give(character, FrogItem), biscuits = Give(character, Biscuit, 20);
            Assert.Equal(0, character.PetId);
            Assert.Equal(ResultCode_e.PET_EQUIP_PET_NAME_EMPTY, anna.Refused<sa_pet_equip>(new cq_pet_equip { Pet_item_db_id = frog }));
            // Covers an empty name, a space, a single letter, thirteen letters and two Chinese
            // characters. They share one result code, although it speaks only of the length.
            foreach (string bad in (string[])["", "a b", "x", "thirteenchars", "\u4e2d\u6587"])
                Assert.Equal(ResultCode_e.PET_NAMING_NAME_LENGTH_WRONG,
                    anna.Refused<sa_pet_naming>(new cq_pet_naming { Pet_item_db_id = frog, Item_sub_name = bad }));
            // The first name is free: the player owns no ticket at this point. Only the later
            // change to another name asks for tickets.
            Assert.Equal("Bert", anna.Ask<sa_pet_naming>(new cq_pet_naming { Pet_item_db_id = frog, Item_sub_name = "Bert" }).Pet_item_info.Item_sub_name);
            // The first pet with a name is summoned automatically, but not the second.
            anna.Ask<sa_pet_naming>(new cq_pet_naming { Pet_item_db_id = cat, Item_sub_name = "Soot" });
            Assert.Equal(frog, character.PetId);
            cq_pet_naming again = new() { Pet_item_db_id = frog, Item_sub_name = "Berta" };
            Assert.Equal(ResultCode_e.ITEM_NOT_ENOUGH_FOR_PET_NAME_CHANGE, anna.Refused<sa_pet_naming>(again));
            // One more than the price, so the single ticket left afterwards proves that exactly
            // two were taken.
            Give(character, Ticket, 3);
            anna.Ask<sa_pet_naming>(again);
            Assert.Equal(1, Inventory.CountOf(character, Ticket));
            anna.Ask<sa_pet_equip>(new cq_pet_equip { Pet_item_db_id = frog });
            // 800 is the health without any help from pets: both are at level 1, which has no
            // ability, and their levels add up to 2, one short of the bonus.
            Assert.Equal((frog, 800), (character.PetId, MaxHp("Anna")));

            // The local function reads the variable biscuits at the time of the call. Assigning a
            // new item id to it further down therefore changes what the next meal consists of,
            // even when that is a treat.
            cq_pet_grow Meal(int count) => new() { Pet_item_db_id = frog, Materials = [new() { Itemdbid = biscuits, ItemCount = count }] };
            // Zero, a negative count and one more than the 20 owned. The count of 19 after the
            // first real meal shows that these refusals took nothing.
            foreach (int lie in (int[])[0, -1, 21])
                Assert.Equal(ResultCode_e.PET_GROW_MATERIAL, anna.Refused<sa_pet_grow>(Meal(lie)));
            ItemInfo grown = anna.Ask<sa_pet_grow>(Meal(1)).Pet_item_info;
            Assert.Equal((2, 100), (grown.Item_reinforce_level, grown.Item_exp));
            // The pet's new level gives 10 health. The levels of both pets now add up to three, which gives 100 more.
            Assert.Equal((910, 19), (MaxHp("Anna"), Inventory.CountOf(character, Biscuit)));
            // 19 biscuits would bring the experience from 100 to 2000, but it stops at 600, the
            // cap of the last level. All 19 are accepted in spite of the surplus.
            grown = anna.Ask<sa_pet_grow>(Meal(19)).Pet_item_info;
            Assert.Equal((3, 600), (grown.Item_reinforce_level, grown.Item_exp));
            biscuits = Give(character, Biscuit, 1);
            // At the cap, food that gives nothing but experience is refused.
            Assert.Equal(ResultCode_e.PET_GROW_ERROR, anna.Refused<sa_pet_grow>(Meal(1)));

            // A treat gives its buff also to a pet that can't eat any more.
            biscuits = Give(character, Treat, 1);
            anna.Ask<sa_pet_grow>(Meal(1));
            Assert.Equal((Mood, 1910), (anna.Expect<sn_buff_attach>().Info2.Buff_meta_id, MaxHp("Anna")));
            // The buff lasts 30,000 milliseconds, so 31 seconds are just enough to end it. Its
            // 1000 health goes, while the 10 and the 100 from the pets stay.
            Pass(31);
            anna.Expect<sn_buff_detach>();
            Assert.Equal(910, MaxHp("Anna"));
            // The frog is still summoned, which rules out a sale even though its item row is
            // sellable.
            Assert.Equal(ResultCode_e.ITEM_NOT_SELL,
                anna.Refused<sa_items_sell>(new cq_items_sell { Sell_items = [new() { Itemdbid = frog, ItemCount = 1 }] }));
        }
    }

    /// <summary>
    /// A bag without any space must still accept what doesn't need a new place in it. The mail
    /// delivers the items, since its rewards have to pass the check for room.
    /// </summary>
    [Fact]
    public void A_full_bag_has_room_for_whom_it_never_holds()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long kittens = Give(character, Kitten, 2);
        // The milk has to be there before the letters arrive, because the mailed one can only join
        // an existing stack.
        Give(character, Milk, 2);
        Game.Do(() =>
        {
            // The size is set to 0 after the gifts, so the kittens and the milk are already in the
            // bag. The mailed items get fresh ids from the server's own counter, as they don't
            // come from Give.
            character.BagSize = 0;
            foreach (int thing in (int[])[CatItem, RealmHost.Sword, Milk])
                Game.Mail.Send(character, new Letter { Items = [new Item { Id = Game.Accounts.NextId(), MetaId = thing }] });
        });
        // The pet fits into the inventory of pets and the milk onto its stack, but the sword has no room.
        List<mail_info> letters = anna.Ask<sa_mail_list>(new cq_mail_list { Count = 9 }).Mail_info_list;
        cq_mail_reward take = new() { Reward_mail_infos = [.. letters.Select(letter => new reward_mail_info { Mail_id = letter.Mail_id })] };
        // One request names three letters, and a letter that doesn't fit must not block the
        // others: two are taken.
        Assert.Equal(2, anna.Ask<sa_mail_reward>(take).Reward_mail_infos.Count);
        // The milk grows from 2 to 3. The one sword is the character's own from before, as the
        // mailed one stays in its letter.
        Assert.Equal([(CatItem, 1L), (Milk, 3L), (RealmHost.Sword, 1L)],
            new[] { CatItem, Milk, RealmHost.Sword }.Select(thing => (thing, Inventory.CountOf(character, thing))));
        // Growing up also creates a pet, so it has to work with the full bag too. It takes one
        // kitten and 2 of the 3 milk.
        Assert.Equal(CatItem, anna.Ask<sa_pet_upgrade>(new cq_pet_upgrade { Petbaby_item_db_id = kittens }).Pet_item_info.Item_meta_id);
    }

    /// <summary>
    /// Uses up a stack of kittens one by one. Each step costs one kitten and two milk, and the
    /// result is a cat because the frog's rate is zero.
    /// </summary>
    [Fact]
    public void A_young_one_grows_up_for_what_it_costs()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long kittens = Give(character, Kitten, 2);
        cq_pet_upgrade wish = new() { Petbaby_item_db_id = kittens };
        Assert.Equal(ResultCode_e.PET_UPGRADE_ERROR, anna.Refused<sa_pet_upgrade>(wish));
        // Five milk pay for two kittens and leave one over.
        Give(character, Milk, 5);
        ItemInfo grown = anna.Ask<sa_pet_upgrade>(wish).Pet_item_info;
        Assert.Equal((CatItem, 1, true), (grown.Item_meta_id, grown.Item_reinforce_level, character.Items.Exists(item => item.Id == grown.Item_db_id)));
        anna.Ask<sa_pet_upgrade>(wish);
        // The same request fails the third time because the stack is used up. The one milk left
        // wouldn't be enough either, so the code shows that the missing kitten is what gets
        // reported.
        Assert.Equal(ResultCode_e.PET_UPGRADE_PETBABY, anna.Refused<sa_pet_upgrade>(wish));
        Assert.Equal((2, 0, 1), (Inventory.CountOf(character, CatItem), Inventory.CountOf(character, Kitten), Inventory.CountOf(character, Milk)));
    }

    /// <summary>
    /// Tests the bonus for the sum of levels without naming or summoning a pet. Two cats at level 1
    /// give 2, the frog makes it 3 and brings 100 health, and selling it takes them away again.
    /// </summary>
    [Fact]
    public void What_all_pets_give_together_follows_whoever_comes_and_goes()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        Give(character, CatItem, 2);
        Assert.Equal(800, MaxHp("Anna"));
        long frog = Give(character, FrogItem);
        Assert.Equal(900, MaxHp("Anna"));
        anna.Ask<sa_items_sell>(new cq_items_sell { Sell_items = [new() { Itemdbid = frog, ItemCount = 1 }] });
        Assert.Equal(800, MaxHp("Anna"));
    }

    /// <summary>
    /// Sends a pet on a trip that outlasts both the session and a restart of the server. The
    /// refusals come first and remove one obstacle at a time: the name, the summoned pet, the
    /// level, and the zone.
    /// </summary>
    [Fact]
    public void A_pet_goes_out_and_comes_back_whoever_plays()
    {
        TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long own = Give(character, FrogItem), cat = Give(character, CatItem);
        cq_pet_explore_add Trip(long pet, int zone = RealmHost.Field) => new() { Pet_db_id = pet, Zone_meta_id = zone };
        ResultCode_e Refusal(cq_pet_explore_add trip) => anna.Refused<sa_pet_explore_add>(trip);
        Assert.Equal(ResultCode_e.PET_EXPLORE_NEED_NAME, Refusal(Trip(cat)));
        // The names are set directly, without a request to name or equip. Even so the frog, which
        // was given first, counts as the summoned pet and has to stay with its owner.
        Game.Do(() => (character.Items.Find(cat)!.SubName, character.Items.Find(own)!.SubName) = ("Soot", "Brolly"));
        Assert.Equal(ResultCode_e.PET_EXPLORE_EQUIP_PET, Refusal(Trip(own)));
        Assert.Equal(ResultCode_e.PET_EXPLORE_NOT_ENOUGH_LEVEL, Refusal(Trip(cat)));
        Game.Do(() => character.Items.Find(cat)!.ReinforceLevel = 2);
        // There is an exploration row only for the field, so the town is refused although the cat
        // now meets the other conditions.
        Assert.Equal(ResultCode_e.PET_EXPLORE_NOT_FOUND, Refusal(Trip(cat, RealmHost.Town)));
        making_item trip = anna.Ask<sa_pet_explore_add>(Trip(cat)).Item;
        // The row asks for 120 minutes and level 2 has an Explore_time of 5000 out of 10,000,
        // which halves them to one hour. One of the day's two tickets is paid at the start.
        Assert.Equal((TimeSpan.FromHours(1).Ticks, 1), (trip.Complete_time - trip.Start_time, Wallet.AmountOf(character, money_type_e.explore_ticket)));
        // A pet that is away can't leave again, be summoned or be sold, since its trip still
        // refers to it.
        Assert.Equal(ResultCode_e.PET_EXPLORING, Refusal(Trip(cat)));
        Assert.Equal(ResultCode_e.PET_EXPLORING, anna.Refused<sa_pet_equip>(new cq_pet_equip { Pet_item_db_id = cat }));
        Assert.Equal(ResultCode_e.ITEM_NOT_SELL, anna.Refused<sa_items_sell>(new cq_items_sell { Sell_items = [new() { Itemdbid = cat, ItemCount = 1 }] }));
        cq_pet_explore_get home = new() { Explore_db_id = trip.Db_id };
        Assert.Equal(ResultCode_e.PET_EXPLORE_INVALID_TIMING, anna.Refused<sa_pet_explore_get>(home));
        // A pet can be fed while it explores.
        Give(character, Biscuit);
        long biscuit = character.Items.Find(item => item.MetaId == Biscuit)!.Id;
        anna.Ask<sa_pet_grow>(new cq_pet_grow { Pet_item_db_id = cat, Materials = [new() { Itemdbid = biscuit, ItemCount = 1 }] });

        // The client leaves before the restart, and the time passes while nobody plays. 3601
        // seconds are one more than the trip takes.
        anna.Dispose();
        Host.Restart();
        Pass(3601);
        anna = Play("Anna", character.Id);
        using (anna)
        {
            // Looked up again so that the checks below read the character of the restarted server.
            // The request in home is reused as it is, which only works if the trip kept its id.
            character = Find("Anna");
            Assert.Equal(trip.Db_id, Assert.Single(anna.Ask<sa_pet_explore_list>(new cq_pet_explore_list()).Making_item_list).Db_id);
            // Level 2 brings exactly 3 finds, and herb is the only reward in the row. A second
            // request finds no trip, so the reward can't be fetched twice.
            Assert.Equal((Herb, 3), Assert.Single(anna.Ask<sa_pet_explore_get>(home).Making_items) is { } find
                ? (find.Item_meta_id, find.Item_count) : default);
            Assert.Equal(ResultCode_e.PET_EXPLORE_NOT_FOUND, anna.Refused<sa_pet_explore_get>(home));

            // Finishing at once costs diamonds for the time that is left.
            trip = anna.Ask<sa_pet_explore_add>(Trip(cat)).Item;
            home = new() { Explore_db_id = trip.Db_id, Just = true };
            // A full hour is left: 3600 seconds at 0.01 make 36, yet 36 diamonds are refused and
            // 37 are taken completely. The six herbs are the three of each trip.
            Game.Do(() => character.Diamond = 36);
            Assert.Equal(ResultCode_e.PET_EXPLORE_JUST_ERROR, anna.Refused<sa_pet_explore_get>(home));
            Game.Do(() => character.Diamond = 37);
            anna.Ask<sa_pet_explore_get>(home);
            Assert.Equal((0, 6), (character.Diamond, Inventory.CountOf(character, Herb)));
        }

        // The tickets are also renewed for a player who is in the game at midnight.
        Clock.Advance(Game.Calendar.Tomorrow - Game.Now - TimeSpan.FromSeconds(10));
        using (Play("Anna", character.Id))
        {
            // Spending what is left makes sure that the two tickets counted afterwards come from
            // the renewal. The 15 seconds reach five seconds into the new day, while the player
            // stays connected.
            Game.Do(() => Game.Wallet.Pay(character, new Price(money_type_e.explore_ticket, Wallet.AmountOf(character, money_type_e.explore_ticket))));
            Pass(15);
            Assert.Equal(2, Wallet.AmountOf(character, money_type_e.explore_ticket));
        }
    }

    /// <summary>
    /// Takes an invitation through its refusals, a rejection and an acceptance. It also shows who
    /// pays: Bert owns no gold, and still both get a kitten.
    /// </summary>
    [Fact]
    public void Two_pets_meet_and_both_owners_get_what_comes_of_it()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 annaSelf);
        TestClient bert = Play("Bert", out CharacterInfo2 bertSelf);
        using (anna)
        using (bert)
        {
            Character one = Find("Anna"), other = Find("Bert");
            // Requests between players address the other by the instant id of the unit in the
            // world, not by the character's id.
            int annaId = Variables(annaSelf)[SyncVar.UNIT_INSTANT_ID], bertId = Variables(bertSelf)[SyncVar.UNIT_INSTANT_ID];
            cq_pet_mating_ask ask = new() { Target_instant_id = bertId };
            Assert.Equal(ResultCode_e.PET_MATING_ERROR, anna.Refused<sa_pet_mating_ask>(ask));
            long cat = GivePet(one, CatItem), partner = GivePet(other, CatItem);
            // Both cats are lifted to level 2, the minimum for mating. Only the asker gets gold,
            // so a charge to the invited player would make the test fail.
            Game.Do(() => (one.Items.Find(cat)!.ReinforceLevel, other.Items.Find(partner)!.ReinforceLevel, one.Gold, other.Gold) = (2, 2, 100, 0));
            sa_target_equip_pet_info seen = anna.Ask<sa_target_equip_pet_info>(new cq_target_equip_pet_info { Target_instant_id = bertId });
            // Pet_mating_count is 1 before the two have mated, in line with the limit in the
            // configuration.
            Assert.Equal((CatItem, 2, 1), (seen.Target_equip_pet_info.Item_meta_id, seen.Target_equip_pet_info.Item_reinforce_level, seen.Pet_mating_count));

            // With this setting only friends can ask the player to let their pets breed.
            Game.Do(() => other.Get<PetInvitationSettings>().Mating = ardo_msg_define.Invitation_e.Friends);
            Assert.Equal(ResultCode_e.PET_MATING_OPTION_DENY, anna.Refused<sa_pet_mating_ask>(ask));
            // The entry in the invited player's own list is enough. The asker's list stays as it
            // is.
            Game.Do(() => other.Get<FriendList>().Friends.Add(one.Id));

            // An invitation that nobody has sent can't be accepted, and a refusal ends the invitation.
            Assert.Equal(ResultCode_e.PET_MATING_ERROR, bert.Refused<sa_pet_mating_response>(new cq_pet_mating_response { Accept = true }));
            anna.Ask<sa_pet_mating_ask>(ask);
            Assert.Equal(annaId, bert.Expect<sn_pet_mating_ask>().Ask_instant_id);
            // A second invitation is refused while the first is still open.
            Assert.Equal(ResultCode_e.PET_INTERACTION_ALREADY, anna.Refused<sa_pet_mating_ask>(ask));
            // Accept is false unless it is set, so an empty response is a rejection. It doesn't
            // use up the single mating allowed, as the next invitation shows.
            bert.Ask<sa_pet_mating_response>(new cq_pet_mating_response());
            Assert.False(anna.Expect<sn_pet_mating_response>().Accept);

            anna.Ask<sa_pet_mating_ask>(ask);
            bert.Ask<sa_pet_mating_response>(new cq_pet_mating_response { Accept = true });
            Assert.True(anna.Expect<sn_pet_mating_response>().Accept);
            foreach (TestClient client in (TestClient[])[anna, bert])
                Assert.Equal(Kitten, client.Expect<sn_pet_mating_result>().Petbaby_item_info.Item_meta_id);
            // The 30 gold are taken once, from the asker: 100 becomes 70.
            Assert.Equal((1, 1, 70, 0), (Inventory.CountOf(one, Kitten), Inventory.CountOf(other, Kitten), one.Gold, other.Gold));
            // The limit of one mating applies now, although 70 gold would pay for another.
            Assert.Equal(ResultCode_e.PET_MATING_ERROR, anna.Refused<sa_pet_mating_ask>(ask));
        }
    }

    /// <summary>
    /// Both players invite each other at the same moment, which counts as agreement. The client's automatic refusal comes after that and must not undo it.
    /// </summary>
    [Fact]
    public void Two_who_ask_each_other_at_once_agree()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 annaSelf);
        TestClient bert = Play("Bert", out CharacterInfo2 bertSelf);
        using (anna)
        using (bert)
        {
            Character one = Find("Anna"), other = Find("Bert");
            (long cat, long partner) = (GivePet(one, CatItem), GivePet(other, CatItem));
            Give(one, Ball, 5);
            // Both have gold this time, so the amounts at the end tell which of the two was
            // charged.
            Game.Do(() => (one.Items.Find(cat)!.ReinforceLevel, other.Items.Find(partner)!.ReinforceLevel, one.Gold, other.Gold) = (2, 2, 100, 100));
            int annaId = Variables(annaSelf)[SyncVar.UNIT_INSTANT_ID], bertId = Variables(bertSelf)[SyncVar.UNIT_INSTANT_ID];

            anna.Ask<sa_pet_mating_ask>(new cq_pet_mating_ask { Target_instant_id = bertId });
            // An open invitation to mate also blocks an invitation to play, even from the player
            // who received it.
            Assert.Equal(ResultCode_e.PET_INTERACTION_ALREADY, bert.Refused<sa_pet_play_ask>(new cq_pet_play_ask { Target_instant_id = annaId }));
            // Asking back takes the place of accepting. The late refusal on the next line still
            // gets a normal answer, but has no effect on the agreement.
            bert.Ask<sa_pet_mating_ask>(new cq_pet_mating_ask { Target_instant_id = annaId });
            bert.Ask<sa_pet_mating_response>(new cq_pet_mating_response());
            foreach (TestClient client in (TestClient[])[anna, bert])
            {
                // Both are told of the agreement, since both have sent an invitation.
                Assert.True(client.Expect<sn_pet_mating_response>().Accept);
                Assert.Equal(Kitten, client.Expect<sn_pet_mating_result>().Petbaby_item_info.Item_meta_id);
            }
            // Only the player who asked first pays.
            Assert.Equal((1, 1, 70, 100), (Inventory.CountOf(one, Kitten), Inventory.CountOf(other, Kitten), one.Gold, other.Gold));

            long ball = one.Items.Find(item => item.MetaId == Ball)!.Id;
            // The same holds for playing: Bert names no ball and owns none, yet his request counts
            // as agreement. Anna's 5 balls drop by 2, the price of one game.
            anna.Ask<sa_pet_play_ask>(new cq_pet_play_ask { Target_instant_id = bertId, Pet_play_item_db_id = ball });
            bert.Ask<sa_pet_play_ask>(new cq_pet_play_ask { Target_instant_id = annaId });
            foreach (TestClient client in (TestClient[])[anna, bert])
                Assert.Equal(Mood, client.Expect<sn_pet_play_result>().Buff_meta_id);
            Assert.Equal(3, Inventory.CountOf(one, Ball));
        }
    }

    /// <summary>
    /// Runs once with the asker leaving and once with the invited player leaving. An unfinished
    /// invitation must neither take balls nor give a buff.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_leaves_in_the_middle_costs_nobody_anything(bool askerLeaves)
    {
        // Without using, because the test itself decides which client is closed early and which at
        // the end.
        TestClient anna = Play("Anna", out CharacterInfo2 annaSelf);
        TestClient bert = Play("Bert", out CharacterInfo2 bertSelf);
        Character one = Find("Anna"), other = Find("Bert");
        GivePet(one, CatItem);
        GivePet(other, FrogItem);
        Give(one, Ball, 5);
        long ball = one.Items.Find(item => item.MetaId == Ball)!.Id;
        int bertId = Variables(bertSelf)[SyncVar.UNIT_INSTANT_ID];
        cq_pet_play_ask ask = new() { Target_instant_id = bertId, Pet_play_item_db_id = ball };
        anna.Ask<sa_pet_play_ask>(ask);
        bert.Expect<sn_pet_play_ask>();
        (askerLeaves ? anna : bert).Dispose();
        // The client that is left, meaning the one that still plays.
        TestClient left = askerLeaves ? bert : anna;
        // Either the server notices the lost connection, or the time for an answer ends.
        Pass(20);
        if (askerLeaves)
        {
            // The invited player learns who has withdrawn, and accepting afterwards is refused
            // instead of starting a game with someone who is gone.
            Assert.Equal(Variables(annaSelf)[SyncVar.UNIT_INSTANT_ID], bert.Expect<sn_pet_play_ask_cancel>().Ask_instant_id);
            Assert.Equal(ResultCode_e.PET_PLAY_ERROR, bert.Refused<sa_pet_play_response>(new cq_pet_play_response { Accept = true }));
        }
        else
            Assert.False(anna.Expect<sn_pet_play_response>().Accept);
        // No ball is gone and the sum of the two buff ids is 0, so neither pet has received one.
        Assert.Equal((5, 0), (Inventory.CountOf(one, Ball), one.Get<PetBuffState>().Buff + other.Get<PetBuffState>().Buff));

        // The remaining player can let the pet play with another player's pet at once.
        TestClient cara = Play("Cara", out CharacterInfo2 caraSelf);
        Character third = Find("Cara");
        GivePet(third, FrogItem);
        if (!askerLeaves)
        {
            // The earlier request is sent again with a new target, and the ball in it is still
            // there because the first attempt cost nothing.
            ask.Target_instant_id = Variables(caraSelf)[SyncVar.UNIT_INSTANT_ID];
            anna.Ask<sa_pet_play_ask>(ask);
            cara.Ask<sa_pet_play_response>(new cq_pet_play_response { Accept = true });
            // The other player disconnects right after accepting, but both still get the buff.
            cara.Dispose();
            Assert.Equal(Mood, anna.Expect<sn_pet_play_result>().Buff_meta_id);
            Assert.Equal((3, Mood, Mood), (Inventory.CountOf(one, Ball), one.Get<PetBuffState>().Buff, third.Get<PetBuffState>().Buff));
        }
        cara.Dispose();
        left.Dispose();
    }

    /// <summary>
    /// Searches the players in the game by name. Single throws unless exactly one matches, so this
    /// works only while that player is connected.
    /// </summary>
    int MaxHp(string name) => Game.Players.Single(player => player.Session?.Character?.Name == name).Avatar!.MaxHp;

    /// <summary>Gives a pet with a name, since only these can accompany their owners.</summary>
    long GivePet(Character character, int item)
    {
        // Sets the name directly, which spares the tests a naming request.
        long pet = Give(character, item);
        Game.Do(() => character.Items.Find(pet)!.SubName = "Soot");
        return pet;
    }
}
