/*
 * Takes one character, Anna, through the game's timed events: gifts from an NPC, an event shop,
 * missions, a reward at noon, the character jump and the thanks for returning players. World
 * builds the tables with the event dates, and the tests move the host's clock into or past those
 * dates, mostly with After, which also reconnects Anna. Rewards are checked through her gold,
 * items, quests or mail, partly after Host.Restart to see that what was taken is remembered. Each
 * reconnect replaces the client in m_anna, so helpers must read the field anew and not keep an
 * older client.
 */
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_event;
using ardo_msg_lobby;
using ardo_msg_mail;
using ardo_msg_quest;
using attendance_meta;
using characterlevel_meta;
using event_meta;
using item_meta;
using jumping_meta;
using money_meta;
using quest_meta;
using result_code;
using reward_meta;
using store_meta;
using storeproduct_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Events give their rewards only once, only while they run and only to the players for whom they are meant.</summary>
public sealed class EventTests : OnePlayerTests
{
    /// <summary>
    /// These are ids of rows in the tables, except ReturnDays, which is a number of days. Gold is a
    /// reward row, which the tests see pay 1000 gold, and not an amount.
    /// </summary>
    const int Gold = 2, Spoon = 604, Person = 200, Goods = 700, Mission = 81, Chained = 82, Noon = 83, LeapMission = 84, ReturnDays = 14;

    /// <summary>
    /// Kept for ComeBack, which logs the same character in again by this id.
    /// </summary>
    readonly long m_id;

    public EventTests() : base(World())
    {
        m_id = Anna.Id;
    }

    /// <summary>
    /// The event isn't open at first, so the first talk brings nothing. A second gift on the same
    /// day is refused even after a restart. The next day's gift makes the total 2000, and seven
    /// days later the event is over.
    /// </summary>
    [Fact]
    public void Event_npc_gives_a_gift_once_a_day()
    {
        Assert.False(Talk());
        After(days: 2);
        long gold = Anna.Gold;
        Assert.True(Talk());
        Assert.False(Talk());
        Host.Restart();
        ComeBack();
        Assert.False(Talk());
        Assert.Equal(gold + 1000, Anna.Gold);
        After(days: 1);
        Assert.True(Talk());
        After(days: 7);
        Assert.False(Talk());
        Assert.Equal(gold + 2000, Anna.Gold);
    }

    [Fact]
    public void Event_shop_and_its_currency_drops_last_as_long_as_the_event()
    {
        Do(QuestCategory_e.Hunt, 300, 1);
        Assert.Equal(0, Realm.Rules.Inventory.CountOf(Anna, Spoon));
        Assert.Empty(Stall());
        // Five spoons cover the price of 3, so the refusal below can't come from a lack of
        // currency.
        Game.Do(() => Game.Inventory.Give(Anna, Spoon, 5));
        Assert.Equal(ResultCode_e.STORE_CANNOT_BUY, m_anna.Refused<sa_buy_product>(Buy(3)));
        After(days: 2);
        // The same hunt that gave nothing before the event now adds one spoon: 5 + 1 = 6.
        Do(QuestCategory_e.Hunt, 300, 1);
        Assert.Equal(6, Realm.Rules.Inventory.CountOf(Anna, Spoon));
        Assert.Equal([Goods], Stall());
        // A wrong price is refused and must cost nothing, since the purchase at the right price
        // then leaves 6 - 3 = 3 spoons.
        Assert.Equal(ResultCode_e.STORE_PRICE_CHANGED, m_anna.Refused<sa_buy_product>(Buy(1)));
        long held = Realm.Rules.Inventory.CountOf(Anna, RealmHost.Potion);
        m_anna.Ask<sa_buy_product>(Buy(3));
        Assert.Equal((3, held + 1), (Realm.Rules.Inventory.CountOf(Anna, Spoon), Realm.Rules.Inventory.CountOf(Anna, RealmHost.Potion)));
    }

    [Fact]
    public void Missions_come_and_go_with_their_event_and_nothing_earned_is_lost()
    {
        Assert.Null(Find(Mission));
        After(days: 2);
        Assert.Null(Find(Chained));
        Do(QuestCategory_e.Sampling, 1, 2);
        long gold = Anna.Gold;
        // Mission is named twice and Chained has no reward ready, but the answer holds Mission
        // once and the gold rises by a single 1000.
        Assert.Equal([Mission], m_anna.Ask<sa_quest_rewardall>(new cq_quest_rewardall { Quest_meta_ids = [Mission, Mission, Chained] }).Quest_meta_ids);
        Assert.Equal(gold + 1000, Anna.Gold);

        // The next mission is completed just before the event ends. Its reward must not get lost.
        Do(QuestCategory_e.Sampling, 1, 2);
        Assert.True(Find(Chained)!.Rewardable);
        After(days: 9);
        // Nobody has asked for this reward: the second 1000 must come from the game itself once
        // the event is over.
        Assert.Equal(gold + 2000, Anna.Gold);
        Assert.Equal((null, null), (Find(Mission), Find(Chained)));
        // In all, 2 + 9 + 356 = 367 days have now passed, which leads into the Making event of the
        // following year. Mission is back with its count at 0, although it was completed the year
        // before.
        After(days: 365 - 9);
        Assert.Equal([0], Find(Mission)!.Counts);
    }

    [Fact]
    public void Whoever_is_here_at_the_hour_can_take_what_it_brings_once_a_day()
    {
        After(days: 2);
        m_anna.Tell(new cn_event_ontime_refresh());
        Assert.False(Find(Noon)!.Rewardable);
        // Brings the clock to the hours set by Clear_time_start and Clear_time_end of the Noon
        // quest. The client sends the same refresh before and after this step, so it is the hour
        // that makes the difference.
        Clock.Advance(TimeSpan.FromHours(13.5));
        ComeBack();
        m_anna.Tell(new cn_event_ontime_refresh());
        Assert.True(Find(Noon)!.Rewardable);
        // The reward that was earned by being in the game around noon can still be taken hours later.
        Clock.Advance(TimeSpan.FromHours(3));
        ComeBack();
        m_anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Noon });
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, m_anna.Refused<sa_quest_reward>(new cq_quest_reward { QuestId = Noon }));
        // Taking the reward removes the quest for this day. The next day brings it back, not yet
        // earned.
        Assert.Null(Find(Noon));
        After(days: 1);
        Assert.False(Find(Noon)!.Rewardable);
    }

    [Fact]
    public void Character_jump_works_once_per_account()
    {
        After(days: 2);
        Assert.Equal(ResultCode_e.JUMPING_CHARACTER_EVENT_CONDITION_ERROR, Leap());
        // The jump is open to levels 2 and 3 only, so Anna is raised to the lower limit.
        Game.Do(() => (Anna.Level, Anna.Exp) = (2, 150));
        long gold = Anna.Gold;
        m_anna.Ask<sa_jumping_character>(new cq_jumping_character());
        Assert.Equal((4, true, gold + 7), (Anna.Level, QuestLog.HasDone(Anna, 1), Anna.Gold));
        // Anna is now level 4 and so outside the level range as well, which means that this
        // refusal alone doesn't prove the limit per account. Berta does, further down: she is
        // level 2 on the same account and is still refused.
        Assert.Equal(ResultCode_e.JUMPING_CHARACTER_EVENT_CONDITION_ERROR, Leap());

        // The event for boosted characters begins at once.
        Assert.NotNull(Find(LeapMission));
        Assert.Equal(1, List().Receivable_jumping_event_cnt);
        Host.Restart();
        ComeBack();
        Assert.Equal(1, Take(AttendanceType_e.AttendanceJumpingCharacterEvent));
        using TestClient lobby = new(Host.Realm);
        Assert.True(lobby.Login("Anna").Jumping_flag);
        long other = lobby.MakeWarrior("Berta", RealmHost.Warrior);
        EnterZone(lobby, other);
        Game.Do(() => Game.Accounts.FindCharacter("Berta")!.Level = 2);
        Assert.Equal(ResultCode_e.JUMPING_CHARACTER_EVENT_CONDITION_ERROR, lobby.Refused<sa_jumping_character>(new cq_jumping_character()));
    }

    [Fact]
    public void Who_was_away_for_long_is_thanked_with_one_character()
    {
        After(days: ReturnDays - 1);
        Assert.Equal(0, List().Receivable_return_event_cnt);
        // Logs out before the clock moves, unlike After, which moves it while Anna is still
        // connected. The 14 days are thus spent away from the game.
        m_anna.Ask<sa_auth_logout>(new cq_auth_logout());
        Clock.Advance(TimeSpan.FromDays(ReturnDays));
        Host.Restart();
        using (TestClient lobby = new(Host.Realm))
        {
            lobby.Login("Anna");
            sa_lobby_characterlist list = lobby.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist());
            // The account is offered the event, but the character isn't marked as returning yet.
            // Entering the game with Anna in ComeBack is what gives her the first reward to take.
            Assert.Equal((true, false), (list.Is_return_event, list.LobbycharacterInfoList[0].Is_return_character));
        }
        ComeBack();
        // The var pattern holds on to one answer, so both counts come from the same request.
        Assert.Equal((0, 1), List() is var first ? (first.Receive_return_event_cnt, first.Receivable_return_event_cnt) : default);
        long gold = Anna.Gold;
        Assert.Equal(1, Take(AttendanceType_e.AttendanceReturnEvent));
        Assert.Equal(gold + 1000, Anna.Gold);
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, TakeRefused(AttendanceType_e.AttendanceReturnEvent));
        Assert.Equal(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD, TakeRefused(AttendanceType_e.AttendanceMonth));
        After(days: 1);
        // The receivable count includes what was already taken: 0 of 1 on the first day, 1 of 2 on
        // the second.
        Assert.Equal((1, 2), List() is var second ? (second.Receive_return_event_cnt, second.Receivable_return_event_cnt) : default);

        // The rewards for returning players end after a fixed time. Those that weren't taken are sent by mail.
        for (int days = 0; days < ReturnDays; days++) After(days: 1);
        Assert.Equal((0, 0), List() is var last ? (last.Receive_return_event_cnt, last.Receivable_return_event_cnt) : default);
        Assert.NotEmpty(m_anna.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 9 }).Mail_info_list);
    }

    sa_attendance_list List() => m_anna.Ask<sa_attendance_list>(new cq_attendance_list());

    int Take(AttendanceType_e type) =>
        m_anna.Ask<sa_event_attendance_receive_reward>(new cq_event_attendance_receive_reward { Attendance_type = (int)type }).ReceiveCnt;

    ResultCode_e TakeRefused(AttendanceType_e type) =>
        m_anna.Refused<sa_event_attendance_receive_reward>(new cq_event_attendance_receive_reward { Attendance_type = (int)type });

    /// <summary>
    /// Expects a refusal, so the one jump that succeeds is sent with Ask instead.
    /// </summary>
    ResultCode_e Leap() => m_anna.Refused<sa_jumping_character>(new cq_jumping_character());

    int[] Stall() =>
        [.. m_anna.Ask<sa_store_product_list>(new cq_store_product_list { Category = (int)store_category_e.event_group1 }).Product_list
            .Select(product => product.Storeproduct_meta_id)];

    /// <summary>
    /// The price is what the client claims to pay. It has to match the product's price of 3, or the
    /// shop answers STORE_PRICE_CHANGED.
    /// </summary>
    static cq_buy_product Buy(int price) => new() { Product_instance_id = Goods, Buy_count = 1, Price1_value = price };

    /// <summary>Talks to the NPC. Returns whether the NPC has given something for an event.</summary>
    bool Talk()
    {
        // The message needs the id of the creature in the zone, while Person is the id of its
        // table row.
        int person = Game.PlayerOf(Anna)!.Avatar!.Zone.Creatures.First(creature => creature.Row.Meta_id == Person).Id;
        // Drops the messages of earlier talks, or Has could find an old gift.
        m_anna.Forget();
        m_anna.Send(new cq_talk_npc { Unit_instant_id = person });
        // The NPC may give nothing, so there is no certain answer to wait for. The mail list
        // serves as a marker: once it has arrived, a gift message sent before it has arrived too.
        m_anna.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 1 });
        return m_anna.Has(Id_e.sa_talk_npc_event);
    }

    /// <summary>
    /// Reports the deed to the game directly, without a client message, so no real fight or
    /// gathering is needed.
    /// </summary>
    void Do(QuestCategory_e deed, int id, int count) => Game.Do(() => Game.ReportDeed(Game.PlayerOf(Anna)!.Avatar!, deed, id, count));

    /// <summary>
    /// Null means that the quest isn't in the log, for example because its event isn't running, an
    /// earlier quest is missing or its reward was taken.
    /// </summary>
    ActiveQuest? Find(int quest) => Anna.Get<QuestLog>().Find(quest);

    /// <summary>
    /// Moves the clock first, so that the new login falls on the later day and the tests see the
    /// state of that day.
    /// </summary>
    void After(int days)
    {
        Clock.Advance(TimeSpan.FromDays(days));
        ComeBack();
    }

    /// <summary>
    /// Closes the old client before the new one logs in with the same character.
    /// </summary>
    void ComeBack()
    {
        m_anna.Dispose();
        m_anna = Play("Anna", m_id);
    }

    /// <summary>Returns the test world with events, most of which run from 3 to 8 January.</summary>
    static GameData World()
    {
        GameData tables = RealmHost.World();
        int id = 0;
        tables.With(
            Event(eventType_e.LOMARA_Event1, 2026),
            Event(eventType_e.LOMARA_Event2, 2026),
            Event(eventType_e.Making, 2026),
            Event(eventType_e.Making, 2027),
            Event(eventType_e.OnTime, 2026),
            Event(eventType_e.Jumping, 2026),
            Event(eventType_e.Attendance_Jumping, 0),
            Event(eventType_e.Mission_Jumping, 0),
            Event(eventType_e.Attendance_Return, 0),
            new jumping_data { Meta_id = 1, Condition_level_min = 2, Condition_level_max = 3, Target_level = 4, Complete_main_quest_meta_id = 1 },
            new characterlevel_data { Meta_id = 3, MaxExp = 3000 });
        AttendanceType_e[] days =
        [
            AttendanceType_e.AttendanceMonth, AttendanceType_e.AttendanceReturnEvent, AttendanceType_e.AttendanceReturnEvent,
            AttendanceType_e.AttendanceReturnEvent, AttendanceType_e.AttendanceJumpingCharacterEvent,
        ];
        // Ids follow the position in the list: 1 is the monthly row, 2 to 4 are three rewards for
        // returning players and 5 is the one for the jump.
        tables.With(days.Select((type, i) => new attendance_data { Meta_id = i + 1, AttendanceType = (int)type, Reward_meta_id = Gold }));
        tables.With(
            new reward_data { Meta_id = 3, Reward_type_value_list = [new() { Type = RewardType_e.item_meta_id, Value = Spoon, Count = 1 }] },
            new item_data { Meta_id = Spoon, StackCount = 99 },
            new store_data { Meta_id = 1, Type = store_category_e.event_group1 },
            new storeproduct_data
            {
                Meta_id = Goods, Store_meta_id = 1, Visible = true, Item_meta_id = RealmHost.Potion, Price1_type = money_type_e.item,
                Price_item_meta_id = Spoon, Price1_value = 3,
            },
            new quest_data
            {
                Meta_id = Mission, Type = QuestType_e.Achievement, Ex_type = ExType_e.Quest_Making, Objective_type1 = QuestCategory_e.Sampling,
                Objective_count1 = 2, Reward_meta_id_basic = Gold,
            },
            new quest_data
            {
                Meta_id = Chained, Type = QuestType_e.Achievement, Ex_type = ExType_e.Quest_Making, Objective_type1 = QuestCategory_e.Sampling,
                Objective_count1 = 2, Reward_meta_id_basic = Gold, Quest_meta_prior = Mission,
            },
            new quest_data
            {
                Meta_id = Noon, Type = QuestType_e.TermMission, Term_type = QuestTermType_e.Daily, Ex_type = ExType_e.Ontime,
                Objective_type1 = QuestCategory_e.OntimeEvent, Objective_meta_id1 = Noon, Clear_time_start = 12, Clear_time_end = 13,
            },
            new quest_data
            {
                Meta_id = LeapMission, Type = QuestType_e.Achievement, Ex_type = ExType_e.Quest_Jumping, Objective_type1 = QuestCategory_e.Hunt,
            });
        // ReturnDay takes the tests' own constant, so the days they wait agree with the rule. With
        // 100 percent a single hunt is enough for a spoon, as the shop test expects.
        return new(tables) { Config = tables.Config with { ReturnDay = ReturnDays, Event = new() { TradeItemPercent = 100 } } };

        // Numbers the events from 1 through the captured id, in the order of the calls above. Year
        // 0 stands for a span that is open during all tests, other years for five days in January.
        // LOMARA_Event1 gets reward 3, the spoon, while LOMARA_Event2 gets the gold and the NPC
        // who hands it out.
        event_data Event(eventType_e type, int year) => new()
        {
            Meta_id = ++id, Event_type = (int)type, Start_date = year == 0 ? "2026-01-01 00:00" : $"{year}-01-03 00:00",
            End_date = year == 0 ? "2099-12-31 23:59" : $"{year}-01-08 00:00",
            Npc_unit_meta_id = type == eventType_e.LOMARA_Event2 ? Person : 0,
            Reward_meta_id = type switch { eventType_e.LOMARA_Event1 => 3, eventType_e.LOMARA_Event2 => Gold, _ => 0 },
            Jumping_meta_id = type == eventType_e.Jumping ? 1 : 0,
        };
    }
}
