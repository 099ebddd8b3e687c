/*
 * Uses items of many kinds as the player Anna and checks the messages that come back, her state
 * and what is left in her bag. The game data are the host's world plus the items under test and
 * the recipe, title, quest, ticket, chest and reward rows they point to. Most tests give Anna an
 * item, use it by the id of its stack, and try again when nothing more can come of it, to see it
 * refused. Where an effect takes time, the test moves it on with Pass or the clock.
 */
using Ardo.Realm.Items;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_inventory;
using ardo_msg_quest;
using gimmick_meta;
using item_meta;
using makinglevel_meta;
using premiumticket_meta;
using quest_meta;
using recipe_meta;
using result_code;
using reward_meta;
using spawner_meta;
using title_meta;
using unit_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Using items: recipes, scrolls, potions, quest letters and treasure maps.</summary>
public sealed class ItemUseTests : OnePlayerTests
{
    /// <summary>
    /// Some of these ids serve in more than one table: Hoard is an item and also its reward, and
    /// Chest is a unit and also its gimmick.
    /// </summary>
    const int Recipe = 701, Book = 702, Road = 703, Ticket = 704, Tonic = 705, Letter = 706, Map = 707, Crown = 708, Badge = 709;
    const int Chest = 710, Cross = 711, Hoard = 712;

    /// <summary>
    /// World has to be static, because it runs as an argument of the base constructor, where no
    /// instance member can be used yet.
    /// </summary>
    public ItemUseTests() : base(World())
    {
    }

    static GameData World()
    {
        GameData data = RealmHost.World();
        data.With(
            Thing(Recipe, ItemType_e.recipe, Extra_Type_e.Recipe_meta_id, 7),
            Thing(Book, ItemType_e.ExpCommon, Extra_Type_e.CraftExpFood, 25),
            Thing(Road, ItemType_e.UseEtc, Extra_Type_e.Zone_meta_id, RealmHost.Town),
            Thing(Ticket, ItemType_e.Premiumticket, Extra_Type_e.Premiumticket_meta_id, 1),
            new item_data { Meta_id = Tonic, Item_type = ItemType_e.EnergyChargePotion, Energy_value = 20, StackCount = 9 },
            Thing(Badge, ItemType_e.TitleTicket, Extra_Type_e.title_meta_id, 31),
            new title_data { Meta_id = 31, Type = TitleType_e.Deadline, Premium_time_day = 7 },
            Thing(Letter, ItemType_e.Scroll, Extra_Type_e.Scroll_quest, 9),
            new item_data { Meta_id = Map, Item_type = ItemType_e.Find, Extra_value = Cross, Extra_value2 = RealmHost.Field, StackCount = 1 },
            new item_data { Meta_id = Crown, Item_type = ItemType_e.EquipNormal, Grade = ItemGrade_e.Legend, StackCount = 1 },
            Thing(Hoard, ItemType_e.RandomBox, Extra_Type_e.Reward_meta_id, Hoard),
            new reward_data { Meta_id = Hoard, Reward_type_value_list = [new() { Type = RewardType_e.item_meta_id, Value = Crown, Count = 1 }] },
            new recipe_data { Meta_id = 7, Type = recipe_type_e.food, Unlock = false },
            new makinglevel_data { Meta_id = 1, Recipe_type = recipe_type_e.food, Level_exp_list = [new() { Exp = 20 }, new() { Exp = 40 }] },
            new premiumticket_data
            {
                Meta_id = 1, Premium_time_day = 2,
                Premium_Reward_list =
                [
                    new()
                    {
                        // Paid by the day for a ticket of two days, this parcel accounts for the
                        // two letters that the ticket test counts.
                        Premium_reward_type = PremiumRewardType_e.item_meta_id, Payment_type = PaymentType_e.day, Premium_reward_value = RealmHost.Parcel,
                    },
                ],
            },
            new quest_data { Meta_id = 9, Type = QuestType_e.Npc, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = 300, Objective_count1 = 3 },
            new unit_data { Meta_id = Chest, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = Chest, Reward_meta_id = 2 },
            new gimmick_data
            {
                Meta_id = Chest, Default_state = ObjectStateType_e.Close, Casting_time = 1500, Casting_range = 2, Cooltime = 600_000,
                Item_meta_condition = Map,
            },
            new spawner_data { Meta_id = Cross, Unit_meta_id = Chest, Unit_count = 1, X = 2, Z = 2 });
        return data;
    }

    [Fact]
    public void A_recipe_is_learned_once()
    {
        Use(Give(Recipe, 2));
        Assert.Equal(7, m_anna.Expect<sn_making_add_recipe>().Recipe_meta_id);
        // One of the two recipes was used up by the first request. The count below stays at 1, so
        // the refused request must not take the other.
        Assert.Equal(ResultCode_e.ITEM_USE_ALREADY_LEARNED_RECIPE, Refused(Anna.Items.Find(item => item.MetaId == Recipe)!.Id));
        Assert.Equal(1, Inventory.CountOf(Anna, Recipe));
    }

    [Fact]
    public void A_title_ticket_is_kept_while_the_title_lasts()
    {
        long ticket = Give(Badge, 2);
        Use(ticket);
        Assert.Equal(31, m_anna.Expect<sn_title_add>().Title_meta_id);
        // The title has a deadline of 7 days and no time has passed, so a second ticket is
        // refused.
        Assert.Equal(ResultCode_e.ITEM_USE, Refused(ticket));
    }

    [Fact]
    public void Books_teach_until_there_is_nothing_left()
    {
        // The experience table ends at 40 and a book is worth 25. The first leads to 25, the
        // second is cut from 50 to 40, and the third could add nothing, so it is refused.
        long book = Give(Book, 3);
        Use(book);
        Assert.Equal(25, m_anna.Expect<sa_making_list>().Makinglevel_info_list.Single().Makinglevel_exp);
        Use(book);
        Assert.Equal(40, m_anna.Expect<sa_making_list>().Makinglevel_info_list.Single().Makinglevel_exp);
        Assert.Equal(ResultCode_e.ITEM_USE_MAX_CHARACTER_EXP, Refused(book));
    }

    [Fact]
    public void Quest_scroll_starts_its_quest_once()
    {
        long letter = Give(Letter, 2);
        Use(letter);
        // The first main quest has begun at the login, so its message comes first.
        m_anna.Expect<sn_quest_start>();
        Assert.Equal(9, m_anna.Expect<sn_quest_start>().QuestId);
        Assert.Equal(ResultCode_e.QUEST_REWARD_OVERLAP, Refused(letter));
    }

    [Fact]
    public void A_letter_that_was_given_up_can_be_read_again()
    {
        Use(Give(Letter, 1));
        Assert.Equal(0, Inventory.CountOf(Anna, Letter));
        // Reading the letter used it up, so giving up the quest has to hand it back. Otherwise the
        // player could never start this quest again without finding another letter.
        m_anna.Ask<sa_quest_giveup>(new cq_quest_giveup { Quest_meta_id = 9 });
        Assert.Equal(1, Inventory.CountOf(Anna, Letter));
        // After the quest has been completed, another letter of the same type can start it again.
        Use(Anna.Items.Find(item => item.MetaId == Letter)!.Id);
        // Moves the quest from the running ones to the done ones by hand, which spares the test
        // the three kills that its objective asks for.
        Game.Do(() =>
        {
            Realm.Quests.QuestLog log = Anna.Get<Realm.Quests.QuestLog>();
            log.Running.RemoveAll(record => record.Id == 9);
            log.Done[9] = new(1, Game.Now);
        });
        Use(Give(Letter, 1));
        Assert.Contains(Anna.Get<Realm.Quests.QuestLog>().Running, record => record.Id == 9);
    }

    [Fact]
    public void Energy_ends_at_what_somebody_can_hold_and_comes_back_by_itself()
    {
        Game.Do(() => Anna.Energy = 5);
        long tonic = Give(Tonic, 3);
        Use(tonic);
        Assert.Equal(25, Anna.Energy);
        // A tonic gives 20, but energy ends at 30: 5 becomes 25, and 25 becomes 30 instead of 45.
        // The third tonic is refused because nothing fits any more.
        Use(tonic);
        Assert.Equal(30, Anna.Energy);
        Assert.Equal(ResultCode_e.ITEM_USE_MAX_ENERGY, Refused(tonic));
        Game.Do(() => Anna.Energy = 10);
        Pass(6);
        // Ten minutes bring back 3 points, from 10 to 13.
        Clock.Advance(TimeSpan.FromMinutes(10));
        Pass(6);
        Assert.Equal(13, Anna.Energy);

        // Anna spends energy and leaves at once.
        Game.Do(() => Anna.Energy = 30);
        Pass(6);
        // Nothing passes between this spending and the closing of the connection, so the realm
        // gets no timer step in which to notice it. The same ten minutes must still bring 3 points
        // after the return.
        Game.Do(() => Anna.Energy = 10);
        long id = Anna.Id;
        Close(m_anna);
        Clock.Advance(TimeSpan.FromMinutes(10));
        m_anna = Play("Anna", id);
        Pass(6);
        Assert.Equal(13, Anna.Energy);
    }

    [Fact]
    public void A_ticket_pays_every_day_until_it_ends()
    {
        Use(Give(Ticket, 2));
        Assert.Equal(ResultCode_e.PREMIUMTICKET_ALREADY_USE, Refused(Anna.Items.Find(item => item.MetaId == Ticket)!.Id));
        int ticket = Anna.Get<PremiumTicket>().At(Game.Now);
        // Five steps of 12 hours make 60 hours, which is past the ticket's two days. By then the
        // running ticket has changed from 1 to 0, and two letters have come, not three.
        for (int time = 0; time < 5; time++)
            Clock.Advance(TimeSpan.FromHours(12));
        Assert.Equal((1, 0), (ticket, Anna.Get<PremiumTicket>().At(Game.Now)));
        Assert.Equal(2, Anna.Get<Inbox>().Letters.Count);
    }

    [Fact]
    public void Town_scroll_leads_to_the_town()
    {
        GoOut();
        Use(Give(Road, 1));
        Assert.Equal(RealmHost.Town, m_anna.Expect<sn_event_zone_change>().Zone_meta_id);
        Assert.Equal(RealmHost.Town, EnterZone(m_anna, 0).Zone);
        // Anna already stands in the town that the scroll leads to, so it is refused.
        Assert.Equal(ResultCode_e.ITEM_USE, Refused(Give(Road, 1)));
    }

    [Fact]
    public void Rare_gear_is_talked_about()
    {
        using TestClient berta = Play("Berta");
        Give(Crown, 1);
        sn_notify_get_special_item news = berta.Expect<sn_notify_get_special_item>();
        Assert.Equal(("Anna", Crown), (news.Character_name, news.Item_meta_id));
        // The box holds the same legendary crown. This time the news must also name the kind of
        // place and the box it came from, so Berta has to be in the game before either crown is
        // given.
        m_anna.Ask<sa_randombox_item_open>(new cq_randombox_item_open { Item_db_id = Give(Hoard, 1), Open_count = 1 });
        news = berta.Expect<sn_notify_get_special_item>();
        Assert.Equal((ardo_msg_define.GetItemPlace_e.GetItemPlace_Randombox, Hoard), (news.Place_type, news.Place_meta_id));
    }

    [Fact]
    public void A_treasure_is_there_for_whoever_follows_its_map()
    {
        GoOut();
        long map = Give(Map, 1);
        // During a boss quest the character is in a phase of its own, where the chest wouldn't be visible.
        Game.Do(() => Game.PlayerOf(Anna)!.Avatar!.Phase = Anna.Id);
        // The map's second value names the field, where Anna now stands, so the phase is the only
        // thing that speaks against it.
        Assert.Equal(ResultCode_e.ITEM_USE, Refused(map));
        Game.Do(() => Game.PlayerOf(Anna)!.Avatar!.Phase = 0);
        m_anna.Send(new cq_item_use { Itemdbid = map, Itemmetaid = Map });
        Assert.True(m_anna.Expect<sn_item_activated>().Is_activated);
        // The chest stands at (2, 2) and can be opened from a distance of 2. From (1, 1) it is
        // about 1.4 away.
        Walk(1, 1, 8);
        long gold = Anna.Gold;
        Open();
        // If the map is closed meanwhile, the chest vanishes. Anna keeps the map, but gets nothing.
        m_anna.Tell(new cq_item_use { Itemdbid = map });
        // Two seconds are enough for a cast that is still going on to end, so gold would have come
        // if closing the map had not stopped it.
        Pass(2);
        Assert.Equal((0, 1), (Anna.Gold - gold, Inventory.CountOf(Anna, Map)));

        m_anna.Tell(new cq_item_use { Itemdbid = map });
        Pass(2);
        int chest = Open();
        Pass(2);
        // A finished cast pays the chest's reward and takes the map, which is the item the chest
        // asks for. Both happen only now, not when the map is opened.
        Assert.Equal((1000, 0), (Anna.Gold - gold, Inventory.CountOf(Anna, Map)));
        Pass(5);
        // The emptied chest leaves the zone, though its cool-down would outlast this wait.
        Assert.Null(Game.PlayerOf(Anna)!.Avatar!.Zone.Find(chest));

        // Begins to open the chest that has appeared, and returns its id.
        int Open()
        {
            // The request needs the id of this one chest in the zone, not its number in the table.
            // It is read anew each time, because reopening the map sets up another chest.
            int id = Variables(See(m_anna, Chest))[SyncVar.UNIT_INSTANT_ID];
            m_anna.Tell(new cn_casting_gimmick_start { Gimmick_instant_id = id });
            return id;
        }
    }

    /// <summary>
    /// With room for nine in a stack, several pieces given at once share one id, so a test can use
    /// the same id again.
    /// </summary>
    static item_data Thing(int id, ItemType_e type, Extra_Type_e extra, int value) =>
        new() { Meta_id = id, Item_type = type, Extra_type = extra, Extra_value = value, StackCount = 9 };

    void Walk(float x, float z, double seconds)
    {
        m_anna.Tell(new cn_zone_move_unit { Dest_x = x, Dest_z = z });
        Pass(seconds);
    }

    /// <summary>
    /// The walk ends in the gate at (20, 2), and the zone has changed only after EnterZone has
    /// answered the message. Anna must start in the town.
    /// </summary>
    void GoOut()
    {
        Walk(20, 2, 5);
        Assert.Equal(RealmHost.Field, m_anna.Expect<sn_event_zone_change>().Zone_meta_id);
        EnterZone(m_anna, 0);
    }

    long Give(int thing, int count) => Give(Anna, thing, count);

    void Use(long item) => m_anna.Ask<sa_item_use>(new cq_item_use { Itemdbid = item });

    /// <summary>
    /// Expects an error and returns its code, where Use expects the item to work.
    /// </summary>
    ResultCode_e Refused(long item) => m_anna.Refused<sa_item_use>(new cq_item_use { Itemdbid = item });
}
