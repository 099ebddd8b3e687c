/*
 * Plays quests of many types through client messages and compares the answers with the server's
 * quest logs and zones. The constructor puts quests, places, spawners and groups into the host's
 * settings and restarts the realm; several tests then change or add rows of their own. A typical
 * path is Play, Accept, a deed, sn_quest_rewardable and at last cq_quest_reward. The deed is
 * either really done by walking, talking or fighting, or reported straight to the game through
 * Achieve or Game.ReportDeed. Pass lets seconds of world time go by, and Clock.Advance jumps over
 * hours or days. Expect uses up messages of one type in their order, so an assertion can also be
 * there to clear the way for the next one.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_inventory;
using ardo_msg_quest;
using quest_meta;
using questextension_meta;
using questgroup_meta;
using questInfo_meta;
using result_code;
using rewardstep_meta;
using spawner_meta;
using unit_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Quests of all types, and the actions that count for them.</summary>
public sealed class QuestTypeTests : WorldHost
{
    /// <summary>
    /// Keys of the rows that the constructor adds, with two exceptions: Thirsty is the id of a unit
    /// and not of a quest, and Far has no row until a test adds one. Tests that use Far take the
    /// same number for the quest, its dialogue group and, in one case, its place, which is possible
    /// because these are separate tables or fields.
    /// </summary>
    const int Wicks = 50, Errand = 51, TooGreat = 52, Deed = 60, Further = 61, Letter = 53, Race = 54, Grown = 55, Stocked = 64, Count = 70, Chests = 71,
        FirstEvening = 80, SecondEvening = 81,
        Stroll = 56, FarStroll = 65, Watch = 57, QuietWatch = 58, Ford = 59, WildFord = 63, Driven = 62, Walk = 66, Ahead = 67, Called = 68,
        Thirsty = 301, Wayside = 90, Far = 95;

    /// <summary>
    /// xUnit creates a new instance for each test case, so the rows are built anew each time and a
    /// test may change them without disturbing the others.
    /// </summary>
    public QuestTypeTests()
    {
        // Builds a quest with a single objective. Reward 1 is the same for them all and pays 7
        // gold, which is where the sums of 7 and 14 in the tests come from.
        quest_data Row(int id, QuestType_e type, QuestCategory_e aim, int target, int count, Action<quest_data>? more = null)
        {
            quest_data row = new()
            {
                Meta_id = id, Type = type, Objective_type1 = aim, Objective_meta_id1 = target, Objective_count1 = count, Reward_meta_id_basic = 1,
            };
            // The extra settings come last, so they can also replace one of the values above.
            more?.Invoke(row);
            return row;
        }
        // The places are told apart by their extension row: 1 lies at X = -60, 2 at X = 4 and 3 at
        // X = -40, where spawner 7 brings two units of the kind Thirsty. A quest with an
        // Objective_list1 of unit 300 has attackers, and its quiet twin without that list has
        // none. Group 1 offers the daily quest, group 2 the quests of the menu and group 3 the two
        // evenings with their days. Walk, Wayside and the outbreaks are in no group, so they begin
        // in other ways.
        Host.Settings.Data!.With(
            Row(Wicks, QuestType_e.DailyRandom, QuestCategory_e.Meeting, 200, 1),
            Row(Errand, QuestType_e.Npc, QuestCategory_e.Meeting, 200, 2, row => (row.Unit_meta_id, row.Repeat) = (200, true)),
            Row(TooGreat, QuestType_e.Npc, QuestCategory_e.Hunt, 300, 1, row => row.Min_level = 40),
            Row(Letter, QuestType_e.Npc, QuestCategory_e.Give, RealmHost.Potion, 2, row => row.Give_npc_meta_id = 200),
            Row(Grown, QuestType_e.Npc, QuestCategory_e.LevelUp, 0, 1),
            Row(Stocked, QuestType_e.Npc, QuestCategory_e.Collect, RealmHost.Potion, 5),
            Row(Race, QuestType_e.Npc, QuestCategory_e.Hunt, 300, 1, row => row.Time_limit = 5000),
            Row(Stroll, QuestType_e.Npc, QuestCategory_e.With, 200, 1, row => (row.Zone_meta_id, row.Questextension_meta_id) = (RealmHost.Town, 1)),
            Row(FarStroll, QuestType_e.Npc, QuestCategory_e.With, 200, 1, row => (row.Zone_meta_id, row.Questextension_meta_id) = (RealmHost.Field, 1)),
            Row(Ahead, QuestType_e.Npc, QuestCategory_e.Guardian, 200, 1, row => (row.Zone_meta_id, row.Questextension_meta_id) = (RealmHost.Town, 1)),
            Row(Watch, QuestType_e.Npc, QuestCategory_e.Protect, 200, 1,
                row => (row.Zone_meta_id, row.Questextension_meta_id, row.Time_limit, row.Objective_list1) =
                    (RealmHost.Town, 2, 90_000, [new() { Objective_meta_id = 300 }])),
            Row(QuietWatch, QuestType_e.Npc, QuestCategory_e.Protect, 200, 1,
                row => (row.Zone_meta_id, row.Questextension_meta_id, row.Time_limit) = (RealmHost.Town, 2, 90_000)),
            Row(Ford, QuestType_e.Npc, QuestCategory_e.Survival, 0, 1,
                row => (row.Zone_meta_id, row.Questextension_meta_id, row.Time_limit) = (RealmHost.Town, 2, 30_000)),
            Row(WildFord, QuestType_e.Npc, QuestCategory_e.Survival, 0, 1,
                row => (row.Zone_meta_id, row.Questextension_meta_id, row.Time_limit, row.Begin_dialog_group, row.Objective_list1) =
                    (RealmHost.Town, 2, 600_000, 7, [new() { Objective_meta_id = 300 }])),
            Row(Driven, QuestType_e.Npc, QuestCategory_e.MoveAndHunt, 300, 2, row => (row.Zone_meta_id, row.Questextension_meta_id) = (RealmHost.Town, 2)),
            Row(Called, QuestType_e.Npc, QuestCategory_e.MoveAndHunt, Thirsty, 2,
                row => (row.Zone_meta_id, row.Questextension_meta_id) = (RealmHost.Town, 3)),
            Row(Walk, QuestType_e.Npc, QuestCategory_e.Move, 0, 1, row => row.Questextension_meta_id = 2),
            Row(Wayside, QuestType_e.Local, QuestCategory_e.Hunt, 300, 1,
                row => (row.Zone_meta_id, row.StartZone, row.StartPos_Z) = (RealmHost.Town, RealmHost.Town, -40)),
            Row(Count, QuestType_e.Outbreak, QuestCategory_e.Hunt, 300, 1, row => row.Zone_meta_id = RealmHost.Field),
            Row(Chests, QuestType_e.Outbreak, QuestCategory_e.TreasureBox, 0, 1,
                row => (row.Quest_meta_prior, row.Objective_list1) = (Count, [new() { Objective_meta_id = 200 }])),
            Row(FirstEvening, QuestType_e.Maribel, QuestCategory_e.Move, 200, 1, row => row.Reward_meta_id_quality = 1),
            Row(SecondEvening, QuestType_e.Maribel, QuestCategory_e.Hunt, 300, 1, row => row.Quest_meta_prior = FirstEvening),
            Row(Deed, QuestType_e.Achievement, QuestCategory_e.DailyRandomClear, 0, 1),
            Row(Further, QuestType_e.Achievement, QuestCategory_e.DailyRandomClear, 0, 5, row => row.Quest_meta_prior = Deed),
            new questextension_data { Meta_id = 1, Position = new() { X = -60 } },
            new questextension_data { Meta_id = 2, Position = new() { X = 4 } },
            new questextension_data { Meta_id = 3, Position = new() { X = -40 }, Spawn_patterns = [new() { Spawner_id = 7 }] },
            new spawner_data { Meta_id = 7, Unit_meta_id = Thirsty, Unit_count = 2 },
            new unit_data { Meta_id = Thirsty, UnitType = UnitType_e.Monster, Abilitygroup_meta_id = 1 },
            new questgroup_data { Meta_id = 1, Kind = kind_e.DailyRandom, Quests = [new() { Quest_meta_id = Wicks }] },
            new questgroup_data
            {
                Meta_id = 3, Kind = kind_e.MaribelQuest,
                Quests = [new() { Quest_meta_id = FirstEvening, Day = 1 }, new() { Quest_meta_id = SecondEvening, Day = 2 }],
            },
            new questgroup_data
            {
                Meta_id = 2, Kind = kind_e.NPCNormal,
                Quests =
                [
                    .. new[] { Errand, TooGreat, Letter, Race, Grown, Stocked, Stroll, FarStroll, Ahead, Watch, QuietWatch, Ford, WildFord, Driven, Called }
                        .Select(id => new QuestRotate { Quest_meta_id = id }),
                ],
            });
        // The rows were added to the settings after the host had been set up, so the realm starts
        // again with the complete tables.
        Host.Restart();
    }

    /// <summary>
    /// The aim has target 7 in each case. A hunt for 7 also counts for a HuntGroup aim, but a
    /// HuntGroup deed doesn't count for a plain hunt. LevelUp is met even though 8 is not the
    /// target, and Impossible isn't met even by its own kind of deed with the right id.
    /// </summary>
    [Theory]
    [InlineData(QuestCategory_e.Hunt, QuestCategory_e.Hunt, 7, true)]
    [InlineData(QuestCategory_e.Hunt, QuestCategory_e.Hunt, 8, false)]
    [InlineData(QuestCategory_e.Hunt, QuestCategory_e.HuntGroup, 7, true)]
    [InlineData(QuestCategory_e.HuntGroup, QuestCategory_e.Hunt, 7, false)]
    [InlineData(QuestCategory_e.LevelUp, QuestCategory_e.LevelUp, 8, true)]
    [InlineData(QuestCategory_e.Impossible, QuestCategory_e.Impossible, 7, false)]
    public void A_deed_counts_for_its_own_aims_only(QuestCategory_e deed, QuestCategory_e aim, int id, bool counts) =>
        Assert.Equal(counts, new Objective(aim, 7, 3, null).IsMetBy(deed, id));

    /// <summary>An objective can list further targets. For collecting, these are the places where the item is found, so they don't count as items.</summary>
    [Theory]
    [InlineData(QuestCategory_e.Hunt, true)]
    [InlineData(QuestCategory_e.Collect, false)]
    public void Further_targets_of_an_aim_count_too(QuestCategory_e aim, bool count)
    {
        // Target 0 with no list stands for any target, so id 8 counts for hunting and collecting
        // alike.
        Assert.True(new Objective(aim, 0, 3, null).IsMetBy(aim, 8));
        // Here the main target is 7 and 8 is only in the list: a hunt accepts it, collecting
        // doesn't.
        Assert.Equal(count, new Objective(aim, 7, 3, [new() { Objective_meta_id = 8 }]).IsMetBy(aim, 8));
    }

    [Fact]
    public void Who_is_to_be_driven_from_a_place_counts_only_there()
    {
        using TestClient anna = Play("Anna");
        anna.Ask<sa_start_quest_at_menu>(new cq_start_quest_at_menu { Quest_meta_id = Driven });
        // The place lies at X = 4 and the same kill is reported at four spots. At 40 and -30 Anna
        // is too far away and the count stays as it was, while at 4 and 6 it rises, which gives 0,
        // 1, 1, 2.
        foreach ((float x, int done) in new[] { (40f, 0), (4f, 1), (-30f, 1), (6f, 2) })
        {
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = Game.Players.Single().Avatar!;
                avatar.Position = new(x, 0, 0, 0);
                // The deed is reported without a fight, so nothing but the position set just
                // before decides whether it counts.
                Game.ReportDeed(avatar, QuestCategory_e.Hunt, 300, 1);
                Assert.Equal(done, Game.Get<QuestTracker>().LogOf(avatar.Character).Find(Driven)!.Counts[0]);
            });
        }
    }

    /// <summary>
    /// Anna is in the town in both cases. The quest's place has the same coordinates in each, so
    /// only the zone in the row makes the difference between 1 and 0.
    /// </summary>
    [Theory]
    [InlineData(RealmHost.Town, 1)]
    [InlineData(RealmHost.Field, 0)]
    public void A_walk_counts_only_in_its_own_zone(int zone, int done)
    {
        using TestClient anna = Play("Anna");
        Game.Do(() =>
        {
            Realm.World.Avatar avatar = Game.Players.Single().Avatar!;
            QuestTracker tracker = Game.Get<QuestTracker>();
            quest_data row = tracker.RowOf(Walk)!;
            // The row is changed in the running game, and before Start, so the quest begins with
            // the zone of this case.
            row.Zone_meta_id = zone;
            QuestLog log = tracker.LogOf(avatar.Character);
            // Walk is in no quest group, so the test begins it through the tracker and not through
            // the menu.
            tracker.Start(avatar, log, row);
            // X = 4 is exactly the place from extension 2, so the distance can't be the reason
            // when the walk doesn't count.
            avatar.Position = new(4, 0, 0, 0);
            Game.ReportDeed(avatar, QuestCategory_e.Move, 0, 1);
            Assert.Equal(done, log.Find(Walk)!.Counts[0]);
        });
    }

    /// <summary>The dialogue of a main quest begins again until the client has reported its end, for example after a lost connection.</summary>
    [Theory]
    [InlineData(RealmHost.Field)]
    [InlineData(0)]
    public void A_part_of_the_story_is_told_again_until_it_was_heard(int place)
    {
        // Order -1 puts this quest in front of quest 1, so it is the first one that a new player
        // gets. The two cases differ in StartZone: one names the field, where Anna is, and the
        // other names no zone.
        quest_data far = new()
        {
            Meta_id = Far, Type = QuestType_e.Main, Order = -1, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = 300, Objective_count1 = 1,
            Zone_meta_id = RealmHost.Field, StartZone = place, Begin_dialog_group = Far,
        };
        Host.Settings.Data!.With(far);
        Host.Restart();
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        long id = Variables(self)[SyncVar.PC_DB_ID2];
        // In the first round Anna leaves without a word about the dialogue, so the next login must
        // bring the quest's start again. In the second round she reports its end before she
        // leaves, and the login after that must stay silent.
        foreach (bool heard in new[] { false, true })
        {
            Assert.Equal(Far, anna.Expect<sn_quest_start>().QuestId);
            // Dialogue_group names the dialogue that has ended, and it has to be the one with
            // which the quest begins.
            if (heard) anna.Tell(new cn_event_npc_dialogue_stop { Dialogue_group = Far });
            anna.Dispose();
            anna = Play("Anna", id);
        }
        // Neither the login nor the beginning of another dialogue may bring back a start that has
        // been heard.
        anna.Tell(new cn_event_npc_dialogue_start());
        Assert.False(anna.Has(Id_e.sn_quest_start));
        anna.Dispose();
    }

    [Fact]
    public void Whoever_waits_for_somebody_only_tells_how_it_ends_and_pays_where_that_leads()
    {
        // The quest needs one meeting with unit 200, has a dialogue for its end and sends the
        // player elsewhere for the reward. The way leads to X = 5 in the field, which is set in
        // the extension row below.
        quest_data ferry = new()
        {
            Meta_id = Far, Type = QuestType_e.Main, Order = -1, Objective_type1 = QuestCategory_e.Meeting, Objective_meta_id1 = 200, Objective_count1 = 1,
            End_dialog_group = Far, Reward_warp = true, Questextension_meta_id = Far,
        };
        Host.Settings.Data!.With(
            ferry,
            new questextension_data { Meta_id = Far, Warp_zone_meta_id = RealmHost.Field, Warp_position = new() { X = 5 } });
        Host.Restart();
        TestClient anna = Play("Anna");
        using (anna)
        {
            int person = Person(anna);
            // The quest isn't done yet, so the end of a dialogue with this condition must not move
            // Anna. If it did, the zone change would show up in the check further down.
            anna.Tell(new cn_event_npc_dialogue_stop { Warp_condition = Far });
            // This talk completes the quest. The normal answer then carries the id 0 instead of
            // the person's, so the quest's closing dialogue is the only one to be shown.
            Assert.Equal(0, anna.Ask<sa_talk_npc_normal>(new cq_talk_npc { Unit_instant_id = person }).Unit_instant_id);
            // The first message tells the client which dialogue end leads away, and it holds back
            // the result until Anna has arrived.
            Assert.True(anna.Expect<sn_quest_rewardable>() is { QuestId: Far, Show_result: false, Warp_condition: Far });
            // Talking to the same person again is now an ordinary talk, and it must not set off
            // the journey either.
            Assert.Equal(person, anna.Ask<sa_talk_npc_normal>(new cq_talk_npc { Unit_instant_id = person }).Unit_instant_id);
            Assert.False(anna.Has(Id_e.sn_event_zone_change));
            // The same message as at the beginning has an effect now, because the quest is
            // rewardable.
            anna.Tell(new cn_event_npc_dialogue_stop { Warp_condition = Far });
            Assert.Equal(RealmHost.Field, anna.Expect<sn_event_zone_change>().Zone_meta_id);
            Assert.Equal(RealmHost.Field, EnterZone(anna, 0).Zone);
            // After the arrival the message comes a second time, now with the result and without a
            // condition, and only then does the test take the reward.
            Assert.True(anna.Expect<sn_quest_rewardable>() is { QuestId: Far, Show_result: true, Warp_condition: 0 });
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Far });
        }
    }

    [Fact]
    public void A_daily_quest_is_taken_done_and_paid_once_a_day()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        long id = Variables(self)[SyncVar.PC_DB_ID2];
        // Kept for the end of the test, where the gold must have grown by exactly two rewards.
        long gold = Gold(self);
        using (anna)
        {
            // Further is not in the list, because its prior achievement Deed isn't finished.
            Assert.Equal([Deed], anna.Expect<sn_quest_list>().ProgressAchievements.Select(quest => quest.QuestId));
            // A reward is refused in three states that this test goes through: before the quest is
            // taken, while it is running and after it has been paid.
            Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_quest_reward>(new cq_quest_reward { QuestId = Wicks }));
            Accept(anna, Wicks);
            // A quest that is running can't be taken a second time.
            Assert.Equal(ResultCode_e.QUEST_REWARD_OVERLAP, Refused(anna, Wicks));
            Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_quest_reward>(new cq_quest_reward { QuestId = Wicks }));
            Talk(anna);
            // If no message comes through, the pattern gives the default (0, 0), and the
            // comparison fails with readable values.
            Assert.Equal((Wicks, 7), (anna.Expect<sn_quest_rewardable>() is { } reward ? (reward.QuestId, reward.Reward_group.Gold) : default));
        }

        // The server ends before the player takes the reward. It must still be there, and be paid only once.
        Host.Restart();
        anna = Play("Anna", id);
        using (anna)
        {
            // `Show_notice` is 1 because the player knows this reward already, so the client shows no notice.
            Assert.True(anna.Expect<sn_quest_rewardable>() is { QuestId: Wicks, Show_notice: 1 });
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Wicks });
            Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_quest_reward>(new cq_quest_reward { QuestId = Wicks }));
            // Being paid closes the daily quest until the next day, with the same code as for a
            // quest that is still running.
            Assert.Equal(ResultCode_e.QUEST_REWARD_OVERLAP, Refused(anna, Wicks));
            // The quest also counts for an achievement. When the achievement's reward is taken, the next achievement of the series begins.
            Assert.Equal(Deed, anna.Expect<sn_quest_rewardable>().QuestId);
            // Deed is named twice, Wicks is paid already and 4711 doesn't exist. The request as a
            // whole still succeeds, and the answer names only what was really paid, which is Deed
            // once.
            Assert.Equal([Deed], anna.Ask<sa_quest_rewardall>(new cq_quest_rewardall { Quest_meta_ids = [Deed, Deed, Wicks, 4711] }).Quest_meta_ids);
            SeeBegin(anna, Further);
        }
        // Gold is read from the data sent at login, so Anna has to enter again to see the new sum.
        anna = Play("Anna", out self, id);
        using (anna)
        {
            // 14 is 7 for Wicks and 7 for Deed, so neither the restart nor the double id in the
            // request has paid anything twice.
            Assert.Equal(gold + 14, Gold(self));
            Assert.Contains(anna.Expect<sn_quest_list>().CompletedQuests, done => done.Quest_meta_id == Wicks);
            // At the start of the next day the server sends a new list, in which the daily quest is open again.
            Clock.Advance(TimeSpan.FromHours(24));
            Assert.DoesNotContain(anna.Expect<sn_quest_list>().CompletedQuests, done => done.Quest_meta_id == Wicks);
            Accept(anna, Wicks);
            // Giving up doesn't use up the day: the quest can be taken again at once.
            anna.Ask<sa_quest_giveup>(new cq_quest_giveup { Quest_meta_id = Wicks });
            Accept(anna, Wicks);
            Talk(anna);
            // Show_notice is 0 this time, because the reward is new to the player.
            Assert.True(anna.Expect<sn_quest_rewardable>() is { QuestId: Wicks, Show_notice: 0 });
            // Taking yesterday's reward today doesn't use up today's quest.
            Clock.Advance(TimeSpan.FromHours(24));
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Wicks });
            // Repeat_count 0 shows that the late payment isn't counted for the new day, so the
            // quest can be accepted right after it.
            Assert.True(anna.Expect<sn_quest_result>() is { QuestId: Wicks, Repeat_count: 0 });
            Accept(anna, Wicks);
        }
    }

    [Fact]
    public void A_repeatable_quest_is_on_offer_again_after_exactly_its_pause()
    {
        using TestClient anna = Play("Anna");
        Accept(anna, Errand);
        // One report with the amount 2 fills the whole aim of Errand, so no talk is needed.
        Game.Do(() => Game.ReportDeed(AvatarOf("Anna"), QuestCategory_e.Meeting, 200, 2));
        anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Errand });
        // The clock moves by exactly the pause and not a moment more, which tests the boundary
        // itself. The second after it gives the world time to send the new list.
        Clock.Advance(Calendar.Pause);
        Pass(1);
        Assert.Empty(anna.Latest<sn_quest_list>().CompletedQuests);
    }

    /// <summary>One of the quests that begin together is complete at once, which lets the other one begin, too.</summary>
    [Fact]
    public void Quests_that_begin_together_begin_only_once()
    {
        // Far follows Deed just as Further does, and it asks for a level that a new player already
        // has. It is therefore complete as soon as it begins, while the server is still busy
        // starting the quests that come after Deed.
        Host.Settings.Data!.With(new quest_data
        {
            Meta_id = Far, Type = QuestType_e.Achievement, Order = -1, Quest_meta_prior = Deed, Store_shortcut = true,
            Objective_type1 = QuestCategory_e.LevelUp, Objective_count1 = 1,
        });
        Host.Restart();
        using TestClient anna = Play("Anna");
        Achieve("Anna", QuestCategory_e.DailyRandomClear, 0);
        // Taking this reward ends Deed and sets off both followers.
        anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Deed });
        QuestLog log = Find("Anna").Get<QuestLog>();
        // No reward is requested for Far, so its entry in Done shows that it has finished by
        // itself.
        Assert.Contains(Far, log.Done.Keys);
        // If the end of Far began the followers of Deed once more, Further would be in the log
        // twice.
        Assert.Single(log.Running, quest => quest.Id == Further);
    }

    [Fact]
    public void Nobody_pays_for_errands_of_the_day_that_he_has_not_done()
    {
        using TestClient anna = Play("Anna");
        Accept(anna, Wicks);
        // The daily quest is taken but not done, so new errands are refused.
        Assert.Equal(ResultCode_e.QUEST_REFRESH_FAIL, anna.Refused<sa_refresh_dailyrandom_quest>(new cq_refresh_dailyrandom_quest()));
        Talk(anna);
        anna.Expect<sn_quest_rewardable>();
        anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Wicks });
        // With the errand done and paid the same request succeeds, and Wicks can be taken a second
        // time on the same day.
        anna.Ask<sa_refresh_dailyrandom_quest>(new cq_refresh_dailyrandom_quest());
        Accept(anna, Wicks);
    }

    [Fact]
    public void What_is_not_due_is_refused_with_its_reason()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            int person = Person(anna);
            // No quest has the id 4711. The next one, quest 1, does exist, but it belongs to the
            // story and can't be taken from the menu.
            Assert.Equal(ResultCode_e.QUEST_META_ID_ERROR, Refused(anna, 4711));
            Assert.Equal(ResultCode_e.QUEST_TYPE_ERROR, Refused(anna, 1));
            Assert.Equal(ResultCode_e.QUEST_LOW_LEVEL, Refused(anna, TooGreat));
            // Errand belongs to unit 200, and no unit with this instance id is there.
            Assert.Equal(ResultCode_e.QUEST_NPC_NOT_FOUND, Refused(anna, Errand, 123456));
            // The person is real, but Letter doesn't name unit 200 as its giver, in contrast to
            // Errand, which the same person gives out below.
            Assert.Equal(ResultCode_e.QUEST_NPC_GROUP, Refused(anna, Letter, person));
            // Only a running quest can be tried again, and Errand hasn't been taken yet.
            Assert.Equal(ResultCode_e.QUEST_IS_NOT_PROCEEDING, anna.Refused<sa_quest_try>(new cq_quest_try { Quest_meta_id = Errand, Ok = true }));
            Accept(anna, Errand, person);
            // If the player has the level or the items already, the quest is completed at once.
            foreach (int quest in new[] { Grown, Stocked })
            {
                Accept(anna, quest);
                Assert.Equal(quest, anna.Expect<sn_quest_rewardable>().QuestId);
            }
        }
    }

    [Fact]
    public void Things_are_handed_over_and_lost_time_can_be_tried_again()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            // Requests about items need the id of the stored item and not the id of its kind.
            long potions = self.Items.Find(item => item.Item_meta_id == RealmHost.Potion)!.Item_db_id;
            // Nothing asks for potions before Letter has begun.
            Assert.Equal(ResultCode_e.QUEST_IS_NOT_PROCEEDING, anna.Refused<sa_quest_item_give>(new cq_quest_item_give { Give_item_db_id = potions }));
            Accept(anna, Letter);
            anna.Ask<sa_item_lock>(new cq_item_lock { Item_dbid = potions, Is_lock = true });
            // A locked item can't be handed over, even though the quest wants exactly this one.
            Assert.Equal(ResultCode_e.COLLECTIONBOOK_ITEM_LOCK, anna.Refused<sa_quest_item_give>(new cq_quest_item_give { Give_item_db_id = potions }));
            // Is_lock is left out and so is false, which unlocks the potions.
            anna.Ask<sa_item_lock>(new cq_item_lock { Item_dbid = potions });
            // The quest needs 2 potions and is complete after this single request, although the
            // client names -7. The number from the client therefore doesn't decide about the
            // progress.
            anna.Ask<sa_quest_item_give>(new cq_quest_item_give { Give_item_db_id = potions, Give_item_count = -7 });
            Assert.Equal(Letter, anna.Expect<sn_quest_rewardable>().QuestId);

            Accept(anna, Race);
            // Race has a limit of 5000 milliseconds, so it has run out after 6 seconds.
            Pass(6);
            // Handing over the potions has caused an update for Letter, which has to be taken out
            // of the way before the one for Race can be read.
            Assert.True(anna.Expect<sn_quest_update>() is { QuestInfo.QuestId: Letter });
            Assert.True(anna.Expect<sn_quest_update>() is { QuestInfo: { QuestId: Race, Failed: true } });
            // Trying again clears the failure and sets the time going once more, so the quest
            // needn't be taken anew.
            anna.Ask<sa_quest_try>(new cq_quest_try { Quest_meta_id = Race, Ok = true });
            Assert.True(anna.Expect<sn_quest_update>() is { QuestInfo: { QuestId: Race, Failed: false, RemainderTime: > 0 } });
        }
    }

    [Fact]
    public void Who_walks_ahead_waits_for_the_player()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Accept(anna, Ahead);
            // 40 seconds would be plenty of time to arrive, but Anna stands still, so the one who
            // leads must not get there alone.
            Pass(40);
            Assert.False(anna.Has(Id_e.sn_quest_rewardable));
            // Anna follows in five steps of 12, from -12 to -60, and has 8 seconds for each. The
            // last step ends at the place of extension 1.
            for (int x = -12; x >= -60; x -= 12)
            {
                anna.Tell(new cn_zone_move_unit { Dest_x = x });
                Pass(8);
            }
            Assert.Equal(Ahead, anna.Expect<sn_quest_rewardable>().QuestId);
        }
    }

    [Fact]
    public void Who_is_led_somewhere_walks_along_and_has_to_arrive_too()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            // Both quests lead unit 200 to the same coordinates, but FarStroll wants it in the
            // field. It is taken first, so a mix-up of the two would show at the end.
            Accept(anna, FarStroll);
            Accept(anna, Stroll);
            Pass(1);
            // The town has such a unit, too; this one is marked as the player's companion.
            while (See(anna, 200).With_unit_id != Variables(self)[SyncVar.UNIT_INSTANT_ID])
                continue;
            // -25 is less than half of the way to -60, so the quest must not be complete yet.
            anna.Tell(new cn_zone_move_unit { Dest_x = -25 });
            Pass(5);
            Assert.False(anna.Has(Id_e.sn_quest_rewardable));
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = Game.Players.Single().Avatar!;
                // Several units of kind 200 can be in the zone, and Accompanies picks out the one
                // that belongs to Anna.
                Realm.World.Position friend = avatar.Zone.Creatures.Single(creature => creature.Accompanies == avatar.Id).Position;
                // Anna walks towards smaller X, so a friend whose X is less than hers plus 1 is
                // beside or ahead of her and not behind. A distance below 4 keeps the two
                // together.
                Assert.True(friend.X < avatar.Position.X + 1 && friend.DistanceTo(avatar.Position) < 4,
                    "behind the player, the camera doesn't show the companion");
            });
            // Anna stops at -55, 5 short of the place, and that is near enough for both of them.
            anna.Tell(new cn_zone_move_unit { Dest_x = -55 });
            Pass(12);
            Assert.Equal(Stroll, anna.Expect<sn_quest_rewardable>().QuestId);
            Assert.False(anna.Has(Id_e.sn_quest_rewardable), "the same person still wants to be led in the field");
        }
    }

    /// <summary>
    /// Both quests protect the same unit for 90 seconds. Watch lists attackers and nobody fights
    /// them, so it fails, while QuietWatch has none and succeeds just by waiting.
    /// </summary>
    [Theory]
    [InlineData(QuietWatch, true)]
    [InlineData(Watch, false)]
    public void Who_is_guarded_does_his_work_unless_nobody_keeps_the_others_off(int watch, bool isDone)
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Accept(anna, watch);
            // 95 seconds are a little more than the limit of 90, so the outcome is settled in both
            // cases.
            Pass(95);
            if (isDone)
                Assert.Equal(watch, anna.Expect<sn_quest_rewardable>().QuestId);
            // The client gets the remaining time.
            Assert.True(anna.Expect<sn_quest_update>().QuestInfo is { Failed: false, RemainderTime: > 85_000 and <= 90_000 });
            if (!isDone)
                Assert.True(anna.Expect<sn_quest_update>().QuestInfo is { QuestId: Watch, Failed: true });
            // The NPC that was protected has disappeared, and only the one who always lives there is left.
            Pass(1);
            Game.Do(() => Assert.Single(Game.Players[0].Avatar!.Zone.Creatures, creature => creature is { Row.Meta_id: 200, IsDead: false }));
        }
    }

    /// <summary>Others see the NPC who lives there, too, so the quest's NPC stands beside it.</summary>
    [Fact]
    public void Whoever_is_guarded_where_he_lives_is_seen_only_once()
    {
        GameData data = Host.Settings.Data!;
        // Unit 200 is made the giver of the quest as well as the one to be guarded, so the same
        // person would stand in the zone twice.
        data.Find<unit_meta.unit_data>(200)!.Look = "ferryman";
        data.Find<quest_data>(QuietWatch)!.Unit_meta_id = 200;
        data.Find<questextension_data>(2)!.Position = new() { X = 5, Z = 5 };
        using TestClient anna = Play("Anna");
        Accept(anna, QuietWatch);
        // After 2 seconds the resident and the quest's own unit are both there. 95 seconds later
        // the time of 90 seconds has run out, and only the resident remains.
        foreach ((int seconds, int present) in new[] { (2, 2), (95, 1) })
        {
            Pass(seconds);
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = Game.Players[0].Avatar!;
                Realm.World.Creature[] all = [.. avatar.Zone.Creatures.Where(creature => creature.Row.Meta_id == 200)];
                Assert.Equal(present, all.Length);
                // The distance matters only while there are two of them; with one left, the first
                // half of the condition is already true.
                Assert.True(present == 1 || all[0].Position.DistanceTo(all[1].Position) > 1);
                // The zone may hold two such creatures, but in what Anna sees there must be one at
                // both moments.
                Assert.Single(avatar.VisibleUnits, unit => unit.Row.Meta_id == 200);
            });
        }
    }

    [Fact]
    public void A_blow_into_an_exit_takes_nobody_away_from_whom_he_guards()
    {
        using TestClient anna = Play("Anna");
        Accept(anna, QuietWatch);
        Pass(2);
        // The position is set directly, as a blow would do it, to a spot that lies in the exit of
        // the town. A player without such a quest changes the zone there.
        Game.Do(() => Game.Players.Single().Avatar!.Position = new(20, 0, 2, 0));
        Pass(1);
        Assert.False(anna.Has(Id_e.sn_event_zone_change));
        // Anna gets a message in place of the journey, so she learns why nothing happens.
        Assert.Equal(21855, anna.Expect<sn_showmessage>().Msg_meta_id);
    }

    [Fact]
    public void Whoever_guards_somebody_sees_the_others_in_a_part_of_the_story_too()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Accept(anna, Watch);
            // The phase goes from 0 to 7 and back, which covers the attackers on the way into a
            // part of the story and out of it.
            foreach (long phase in new[] { 0, 7, 0 })
            {
                Game.Do(() => Game.Players[0].Avatar!.Zone.ChangePhase(Game.Players[0].Avatar!, phase));
                Pass(1);
                Game.Do(() =>
                {
                    Realm.World.Avatar avatar = Game.Players[0].Avatar!;
                    Realm.World.Creature[] others = [.. avatar.Zone.Creatures.Where(creature => creature is { Row.Meta_id: 300, IsDead: false })];
                    // Assert.All is content with an empty list, so this line demands that in phase
                    // 7 there is at least one attacker to be seen.
                    Assert.True(phase != 7 || others.Length > 0);
                    Assert.All(others, other => Assert.True(avatar.Sees(other)));
                });
            }
        }
    }

    [Fact]
    public void A_place_is_held_to_the_end_and_whoever_left_it_begins_anew()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Accept(anna, Ford);
            Pass(2);
            // Ford is held at X = 4, and -30 is well outside. First comes only a warning, and the
            // quest is reset when Anna stays away longer.
            anna.Tell(new cn_zone_move_unit { Dest_x = -30 });
            Pass(8);
            Assert.Equal(Ford, anna.Expect<sn_quest_leave_warning>().QuestId);
            Pass(10);
            // This is the update from the start of the quest, with time left on it. It must be
            // read first, so that the next one is the update for leaving.
            Assert.True(anna.Expect<sn_quest_update>().QuestInfo is { QuestId: Ford, RemainderTime: > 0 });
            // Leaving isn't a failure: the quest stays in the log with no time running, and waits
            // for the player to return.
            Assert.True(anna.Expect<sn_quest_update>().QuestInfo is { QuestId: Ford, Failed: false, RemainderTime: 0 });
            anna.Tell(new cn_zone_move_unit { Dest_x = 3 });
            // Neither the time before she left nor the way back may count. 18 seconds after
            // turning round the 30 seconds can't be over, but with another 26 they are, even with
            // the walk taken off.
            Pass(18);
            Assert.False(anna.Has(Id_e.sn_quest_rewardable));
            Pass(26);
            Assert.Equal(Ford, anna.Expect<sn_quest_rewardable>().QuestId);
        }
    }

    /// <summary>The monsters of this quest live nowhere else.</summary>
    [Fact]
    public void Those_who_are_hunted_at_a_place_come_with_the_hunter_and_go_with_the_quest()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            // The avatar is fetched once and used for the whole test, which works because Anna
            // stays in the same zone and never logs out.
            Realm.World.Avatar avatar = Game.Players[0].Avatar!;
            Accept(anna, Called);
            // Taking the quest isn't enough to call the monsters, because Anna is still far from X
            // = -40.
            Assert.Equal(0, Seen());
            // -38 is 2 away from the place, so the hunter has arrived and the two units of spawner
            // 7 must appear.
            Game.Do(() => avatar.Warp(avatar.Position with { X = -38 }));
            Assert.Equal(2, Seen());
            // Giving up takes the monsters away again, although none of them has been killed.
            anna.Tell(new cq_quest_giveup { Quest_meta_id = Called });
            Assert.Equal(0, Seen());

            // Lets 2 seconds pass before it counts, so the world has time to bring or remove
            // units. It looks at the whole zone and not only at what Anna sees.
            int Seen()
            {
                Pass(2);
                return Game.Read(() => avatar.Zone.Creatures.Count(creature => creature.Row.Meta_id == Thirsty));
            }
        }
    }

    /// <summary>The attackers stop the chase when the player is too far away, and attack again after the player has come back.</summary>
    [Fact]
    public void Nobody_holds_a_place_by_shaking_off_the_others_once()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            // WildFord lasts 600 seconds, so its time can't run out during this test.
            Accept(anna, WildFord);
            Pass(5);
            Realm.World.Avatar avatar = Game.Players[0].Avatar!;
            // The place is at X = 4. At 60 Anna has shaken off the attackers and no creature may
            // have her as its enemy; back at 0 somebody must be after her again.
            foreach ((int x, bool isSought) in new[] { (60, false), (0, true) })
            {
                Game.Do(() => avatar.Warp(avatar.Position with { X = x }));
                Pass(5);
                bool? isChased = Game.Read<bool?>(() => avatar.Zone.Creatures.Any(creature => creature.Enemy == avatar));
                Assert.Equal(isSought, isChased);
            }
        }
    }

    /// <summary>
    /// In an endless dialogue the player is protected only for a limited time. Then the defence begins, and another dialogue doesn't protect again.
    /// </summary>
    [Fact]
    public void Nobody_holds_a_place_by_a_talk_that_never_ends()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            (bool Peace, bool IsHurt) State()
            {
                Realm.World.Avatar avatar = Game.Players[0].Avatar!;
                return (avatar.IsProtectedByDialogue, avatar.Hp < avatar.MaxHp);
            }
            Accept(anna, WildFord);
            anna.Tell(new cn_event_npc_dialogue_start());
            // At 60, 120, 180 and 240 seconds Anna is still protected and unhurt. Each minute the
            // client reports a new beginning, which must not lengthen the protection.
            for (int minute = 0; minute < 4; minute++)
            {
                Pass(60);
                Assert.Equal((true, false), State());
                anna.Tell(new cn_event_npc_dialogue_start());
            }
            // Now 301 seconds have gone by since the first dialogue began, which is beyond the
            // limit.
            Pass(61);
            anna.Tell(new cn_event_npc_dialogue_stop());
            // Ending the dialogue and beginning another one must not win a new period of peace.
            anna.Tell(new cn_event_npc_dialogue_start());
            Pass(1);
            Assert.False(State().Peace);
            Pass(20);
            // Anna doesn't defend herself, so a loss of health proves that the attackers have
            // really come.
            Assert.True(State().IsHurt);
        }
    }

    [Fact]
    public void Local_quest_starts_at_its_place_and_ends_after_leaving_it()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            // Only Z is given, so X stays at its default 0, which is also the X of the quest's
            // place at Z = -40.
            void Walk(double z, double seconds)
            {
                anna.Tell(new cn_zone_move_unit { Dest_z = z });
                Pass(seconds);
            }
            Assert.Equal(Wayside, Assert.Single(anna.Expect<sn_quest_local_quest_list>().Quests).QuestMetaId);
            // -38 is 2 away from the place. Walking there is enough to begin the quest, with no
            // person and no menu, and the quest then disappears from the list of those on offer.
            Walk(-38, 12);
            SeeBegin(anna, Wayside);
            Assert.Equal(Wayside, anna.Expect<sn_quest_delete_local_quest>().QuestMetaId);
            // A player who returns in time doesn't lose the quest.
            Walk(-4, 12);
            Assert.Equal(Wayside, anna.Expect<sn_quest_leave_warning>().QuestId);
            // At -4 Anna was 36 away and got the warning. At -14 it is 26, which is near enough to
            // keep the quest.
            Walk(-14, 4);
            Assert.True(anna.Expect<sn_quest_update>().QuestInfo is { QuestId: Wayside, Failed: false });
            // This time she stays outside, so the quest ends without success and is on offer at
            // its place again.
            Walk(2, 19);
            Assert.True(anna.Expect<sn_quest_result>() is { QuestId: Wayside, Success: false });
            Assert.Equal(Wayside, anna.Expect<sn_quest_add_local_quest>().Quest.QuestMetaId);
        }
    }

    [Fact]
    public void Outbreak_is_shared_pays_helpers_and_may_continue()
    {
        // Quest_meta_next makes the treasure hunt follow as soon as the monsters are beaten.
        Host.Settings.Data!.Find<quest_data>(Count)!.Quest_meta_next = Chests;
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        TestClient bert = Play("Bert", zone: RealmHost.Field);
        using (anna)
        using (bert)
        {
            BreakOut(anna, bert);
            Assert.Equal(Count, bert.Expect<sn_outbreak_outbreak>().Quest_meta_id);
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            // The fight is real here, so the kill reaches the outbreak through the same path as in
            // a normal game.
            int monster = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
            for (int i = 0; i < 4; i++)
                Strike(anna, RealmHost.Slash, monster);
            sn_outbreak_result won = anna.Expect<sn_outbreak_result>(), seen = bert.Expect<sn_outbreak_result>();
            // Anna has struck the blows and gets her own entry and 7 gold. Bert has only been in
            // the zone: he sees the success too, but without an entry of his own and with 0 gold.
            Assert.Equal((true, "Anna", 7, true, null, 0),
                (won.Is_complete, won.Mine.Name, won.Reward_group.Gold, seen.Is_complete, seen.Mine?.Name, seen.Reward_group.Gold));
            // The same second part is announced in two ways: as a continuation to Anna, who has
            // taken part, and as a new outbreak to Bert, who hasn't.
            Assert.Equal((Chests, Chests), (anna.Expect<sn_outbreak_chain>().Quest_meta_id, bert.Expect<sn_outbreak_outbreak>().Quest_meta_id));
            // Opening a chest is reported as using unit 200, which is the target in the list of
            // Chests.
            Achieve("Anna", QuestCategory_e.Active, 200);
            Assert.True(anna.Expect<sn_outbreak_result>() is { Quest_meta_id: Chests, Is_complete: true });
            // The outbreak takes place once a day.
            anna.Forget();
            // BreakOut sees a countdown within the same 4 seconds, so silence here means that no
            // further outbreak is on its way.
            Pass(4);
            Assert.False(anna.Has(Id_e.sn_outbreak_countdown));
        }
    }

    [Fact]
    public void Whoever_plays_later_has_an_outbreak_too_and_whoever_helps_again_gets_no_second_reward()
    {
        // With an aim of 2, Anna can finish the first outbreak alone and share the second one with
        // Bert.
        Host.Settings.Data!.Find<quest_data>(Count)!.Objective_count1 = 2;
        void Chase(string name) => Achieve(name, QuestCategory_e.Hunt, 300);
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            BreakOut(anna);
            Chase("Anna");
            Chase("Anna");
            Assert.Equal(7, anna.Expect<sn_outbreak_result>().Reward_group.Gold);
            TestClient bert = Play("Bert", zone: RealmHost.Field);
            using (bert)
            {
                // Anna's outbreak of the day is over, but Bert has had none, so his arrival brings
                // another one to the zone.
                BreakOut(bert);
                Chase("Anna");
                Chase("Bert");
                // Both have made one of the two kills. Bert gets 7 gold, and Anna gets 0 because
                // she was paid for the first outbreak.
                Assert.Equal((0, 7), (anna.Expect<sn_outbreak_result>().Reward_group.Gold, bert.Expect<sn_outbreak_result>().Reward_group.Gold));
                // Her second reward must not reach her by mail either.
                Assert.False(anna.Has(Id_e.sn_notice_new_mail));
            }
        }
    }

    [Fact]
    public void A_zone_has_outbreaks_of_its_own_for_as_many_players_as_are_there()
    {
        GameData data = Host.Settings.Data!;
        // The zone gets a choice of two outbreaks with probability 100: Chests from 3 players on,
        // and Count from 2 on. Chests stands first, so the result shows that the number of players
        // is respected and not just the order.
        data.With(new outbreak_meta.outbreak_data
        {
            Meta_id = 9, Cooltime_min = 5, Cooltime_max = 5,
            Quests = [.. new[] { (3, Chests), (2, Count) }.Select(choice =>
                new outbreak_meta.quest_info { Person_min = choice.Item1, Conditions_probability = 100, Quest_meta_id = choice.Item2 })],
        });
        data.Find<zone_meta.zone_data>(RealmHost.Field)!.Outbreak_meta_id = 9;
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            Pass(4);
            // One player is too few for either of them, so not even a countdown begins.
            Assert.False(anna.Has(Id_e.sn_outbreak_countdown));
            TestClient bert = Play("Bert", zone: RealmHost.Field);
            using (bert)
            {
                Pass(4);
                // Bert makes it two, which is enough for Count but not for Chests.
                Assert.True(anna.Has(Id_e.sn_outbreak_countdown));
                Pass(124);
                Assert.Equal(Count, bert.Expect<sn_outbreak_outbreak>().Quest_meta_id);
            }
        }
    }

    /// <summary>Only Anna opens a chest.</summary>
    [Fact]
    public void Whoever_has_helped_in_an_outbreaks_first_part_is_paid_for_the_second_too()
    {
        // Two kills are needed, so Anna and Bert both take part in the first quest. The second
        // quest begins by itself afterwards.
        quest_data row = Host.Settings.Data!.Find<quest_data>(Count)!;
        (row.Quest_meta_next, row.Objective_count1) = (Chests, 2);
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        TestClient bert = Play("Bert", zone: RealmHost.Field);
        using (anna)
        using (bert)
        {
            BreakOut(anna, bert);
            Achieve("Anna", QuestCategory_e.Hunt, 300);
            Achieve("Bert", QuestCategory_e.Hunt, 300);
            Achieve("Anna", QuestCategory_e.Active, 200);
            // Bert has done nothing for Chests, and still he gets 7 gold for each part, in the
            // order in which they ended.
            foreach (int part in new[] { Count, Chests })
                Assert.Equal((part, 7), bert.Expect<sn_outbreak_result>() is { } won ? (won.Quest_meta_id, won.Reward_group.Gold) : default);
        }
    }

    /// <summary>Anna only passes through the field, and comes back when the outbreak is over.</summary>
    [Fact]
    public void An_outbreak_in_which_nobody_has_helped_begins_again()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        using (anna)
            BreakOut(anna);
        // The logout takes effect a little later than the end of the connection, so the test waits
        // until the zone is really empty.
        AwaitPlayers(0);
        // 11 minutes are long enough for the outbreak to end with nobody's help, and such an end
        // doesn't use up the day for Anna.
        Pass(11 * 60);
        anna = Play("Anna", Variables(self)[SyncVar.PC_DB_ID2]);
        using (anna)
            BreakOut(anna);
    }

    /// <summary>Anna leaves the computer as soon as she has arrived.</summary>
    [Fact]
    public void An_outbreak_around_somebody_who_never_moves_begins_again_when_he_does()
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            BreakOut(anna);
            Pass(11 * 60);
            // BreakOut has used up the first countdown, so another one would be found here. Anna
            // is still in the zone, but she hasn't moved.
            Assert.False(anna.Has(Id_e.sn_outbreak_countdown));
            // A short walk is enough to show that somebody is there, and the outbreak then begins
            // in the usual way.
            anna.Tell(new cn_zone_move_unit { Dest_x = 3 });
            BreakOut(anna);
        }
    }

    [Fact]
    public void Whoever_comes_back_to_what_has_broken_out_still_takes_part_and_whoever_had_to_go_gets_his_share()
    {
        // Three kills leave room for one before Anna's absence, one by Bert and a last one after
        // she has gone for good.
        Host.Settings.Data!.Find<quest_data>(Count)!.Objective_count1 = 3;
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        TestClient bert = Play("Bert", zone: RealmHost.Field);
        void Chase(string name) => Achieve(name, QuestCategory_e.Hunt, 300);
        using (bert)
        {
            using (anna)
            {
                // Both are in the zone before it begins, so each of them can make a kill in the
                // same outbreak.
                BreakOut(anna, bert);
                Chase("Anna");
                Chase("Bert");
                // Each participant is told once about every new participant.
                Assert.Equal("Bert", anna.Expect<sn_join_wave_quest>().Pc_name);
                Assert.False(anna.Has(Id_e.sn_join_wave_quest) || bert.Has(Id_e.sn_join_wave_quest));
            }
            anna = Play("Anna", Variables(self)[SyncVar.PC_DB_ID2]);
            using (anna)
                Assert.Equal(2, anna.Expect<sn_quest_list>().ProgressQuests.Single(quest => quest.QuestId == Count).Objectives[0].Count);
            // Two of three kills are done, so coming and going has neither ended the outbreak nor
            // started it over.
            Assert.False(bert.Has(Id_e.sn_outbreak_result));
            // Anna's second logout must be finished before the last kill, or she would count as
            // present and be paid directly.
            AwaitPlayers(1);
            Chase("Bert");
            // Bert has two kills and Anna one, which puts him first.
            Assert.Equal((1, 7), bert.Expect<sn_outbreak_result>() is { } won ? (won.Mine.Ranking, won.Reward_group.Gold) : default);
            // Anna is away when the outbreak ends, so her share must lie in her inbox. The 7 at
            // the end of the list equals the gold that Bert has just got.
            int[] gifts = Game.Read<int[]>(() => [.. Find("Anna").Get<Realm.Social.Inbox>().Letters.SelectMany(letter => letter.Rewards)
                .Select(reward => (int)reward.Value)]);
            Assert.Equal([120, 7], gifts);
        }
    }

    /// <summary>The tutorial about getting up keeps the character on the ground, so it doesn't start while a boss attacks.</summary>
    [Fact]
    public void A_fall_teaches_how_one_gets_up_step_by_step_and_once()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            void Fall()
            {
                // The knockdown is set on the avatar without a blow, and an entry for quest 1003
                // is put into the log with it. TryAdd leaves an existing entry alone, so Fall can
                // be called several times.
                Game.Do(() =>
                {
                    Realm.World.Avatar avatar = Game.Players.Select(player => player.Avatar).OfType<Realm.World.Avatar>().Single();
                    avatar.Character.Get<QuestLog>().Done.TryAdd(1003, new(1, Game.Now));
                    avatar.LastHitReaction = skill_meta.BeAttacked_e.KNOCKDOWN;
                });
                Pass(2);
            }
            Realm.World.Creature boss = null!;
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = Game.Players.Select(player => player.Avatar).OfType<Realm.World.Avatar>().Single();
                boss = avatar.Zone.SpawnNear(300, avatar.Position, 2);
                // Unit 300 is an ordinary monster in the data, so its type is changed here to make
                // it count as a boss.
                boss.Row.UnitType = unit_meta.UnitType_e.Boss;
                // The boss has to be after Anna already when she falls, because its presence alone
                // is not what the test is about.
                avatar.Zone.MonsterAI.Provoke(boss, avatar, Game.Now);
            });
            Fall();
            Assert.False(anna.Has(Id_e.sn_guide));
            // With the attacker gone, the very same fall must now begin the lesson.
            Game.Do(() => Game.Players.Single().Avatar!.Zone.Remove(boss, RemoveType_e.Fade));
            Fall();
            // The second step comes only after the client has answered the first one, and the
            // answer to the second brings the message that the lesson is over.
            foreach (string step in (string[])["wakeup_guide01", "wakeup_guide02"])
            {
                Assert.Equal(step, anna.Expect<sn_guide>().Tutorial_guide);
                anna.Tell(new cn_guide_input());
            }
            Assert.True(anna.Expect<sn_guide>().Guide_quest_end);
            // Waits for an answer, so that everything sent before has been handled when Anna falls
            // for the last time.
            anna.Ask<sa_open_quest_menu>(new cq_open_quest_menu());
            Fall();
            Assert.False(anna.Has(Id_e.sn_guide));
        }
    }

    [Fact]
    public void Maribel_quests_unlock_one_after_the_other()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            // 3 is the id of the group that holds the two evenings, and the client learns from it
            // which event is on.
            Assert.Equal(3, anna.Expect<sn_quest_list>().Maribelquest_questgroup_meta_id);
            // SecondEvening belongs to day 2 of its group, and this is still the first day.
            Assert.Equal(ResultCode_e.QUEST_MARIBEL_DATE_ERROR, Refused(anna, SecondEvening));
            Accept(anna, FirstEvening);
            anna.Tell(new cn_zone_move_unit { Dest_x = 4, Dest_z = 4 });
            Pass(2);
            Assert.Equal(FirstEvening, anna.Expect<sn_quest_rewardable>().QuestId);
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = FirstEvening });
            // The better reward of the first evening is listed but not taken. The request for it
            // is refused, because this test never sets PremiumUntil for Anna.
            Assert.False(Assert.Single(anna.Ask<sa_maribel_quality_list>(new cq_maribel_quality_list()).Quality_list).Is_receive);
            Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_quality_reward>(new cq_quality_reward { Quest_meta_id = FirstEvening }));
            Clock.Advance(TimeSpan.FromDays(1));
            // A finished evening stays finished on the next day, unlike a daily quest.
            Assert.Equal(ResultCode_e.QUEST_REWARD_OVERLAP, Refused(anna, FirstEvening));
            Accept(anna, SecondEvening);
            // Whatever is left of the event goes on in the next week, and only then does it begin again.
            Clock.Advance(TimeSpan.FromDays(7));
            // The first evening is done and the second is still running, so both are refused with
            // the same code, although 8 days have gone by since the start.
            foreach (int evening in new[] { FirstEvening, SecondEvening })
                Assert.Equal(ResultCode_e.QUEST_REWARD_OVERLAP, Refused(anna, evening));
            Achieve("Anna", QuestCategory_e.Hunt, 300);
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = SecondEvening });
            // Finishing the last evening doesn't open the event again at once; that takes another
            // 7 days.
            Assert.Equal(ResultCode_e.QUEST_REWARD_OVERLAP, Refused(anna, SecondEvening));
            Clock.Advance(TimeSpan.FromDays(7));
            // Old starts of quests have to be dropped, so that Accept sees the one that belongs to
            // this second round.
            anna.Forget();
            Accept(anna, FirstEvening);
        }
    }

    [Fact]
    public void Greater_rewards_stay_open_behind_a_gate()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            Assert.False(self.Maribel_quality_open);
            // Premium is set directly in the log while Anna is in the game, so the client hasn't
            // heard of it yet.
            Game.Do(() => Game.Accounts.FindCharacter("Anna")!.Get<QuestLog>().PremiumUntil = Game.Now.AddDays(3));
            // The walk leads into the exit of the town. The data sent on entering the next zone
            // must then show the greater rewards as open.
            anna.Tell(new cn_zone_move_unit { Dest_x = 20, Dest_z = 2 });
            Pass(5);
            Assert.True(EnterZone(anna, 0).Self.Maribel_quality_open);
        }
    }

    [Fact]
    public void Greater_rewards_that_nobody_fetched_come_by_mail()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Accept(anna, FirstEvening);
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = Game.Players.Single().Avatar!;
                // Premium lasts 5 days and the quest is completed within it, but Anna takes
                // neither of the two rewards.
                avatar.Character.Get<QuestLog>().PremiumUntil = Game.Now.AddDays(5);
                Game.ReportDeed(avatar, QuestCategory_e.Move, 200, 1);
            });
            // After 8 days premium has run out by its date, and the letter with what was left
            // behind must be there.
            Clock.Advance(TimeSpan.FromDays(8));
            Assert.Equal(1, Letters());
            // The second quest is left, and its better reward is paid for already.
            Game.Do(() => Assert.True(Game.Get<MaribelQuests>().IsPremium(Game.Accounts.FindCharacter("Anna")!)));
            Clock.Advance(TimeSpan.FromDays(8));
            // Another 8 days bring no second letter, so a reward goes out only once.
            Assert.Equal(1, Letters());

            // Lets a second pass first, because the letter is written while the world runs on and
            // not when the clock is moved.
            int Letters()
            {
                Pass(1);
                return Game.Read(() => Game.Accounts.FindCharacter("Anna")!.Get<Realm.Social.Inbox>().Letters.Count(letter => letter.FormId == 5));
            }
        }
    }

    [Fact]
    public void Who_gives_the_evenings_shows_them_until_the_last_that_has_come_is_played()
    {
        // Without a giver the evenings could be had only from the menu. Unit 200 now offers both
        // of them in a talk.
        foreach (int evening in new[] { FirstEvening, SecondEvening })
            Host.Settings.Data!.Find<quest_data>(evening)!.Unit_meta_id = 200;
        TestClient anna = Play("Anna");
        using (anna)
        {
            int person = Person(anna);
            // The type of the answer is the point here: the person opens the quests while an
            // evening is waiting, and after the first is paid he just talks, as the second isn't
            // due today.
            anna.Ask<ardo_msg_area.sa_talk_npc_open_quest>(new cq_talk_npc { Unit_instant_id = person });
            Accept(anna, FirstEvening);
            Achieve("Anna", QuestCategory_e.Move, 200);
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = FirstEvening });
            anna.Ask<ardo_msg_area.sa_talk_npc_normal>(new cq_talk_npc { Unit_instant_id = person });
        }
    }

    [Fact]
    public void Evenings_that_begin_again_have_whole_days()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            // 30 hours reach into the second day, on which SecondEvening would be due if the days
            // were still counted from the login.
            Clock.Advance(TimeSpan.FromHours(30));
            // The refresh begins the event again, so this moment is on its first day and the
            // second evening is refused by date.
            anna.Ask<sa_refresh_event_quest>(new cq_refresh_event_quest());
            Assert.Equal(ResultCode_e.QUEST_MARIBEL_DATE_ERROR, Refused(anna, SecondEvening));
            // The day of the second quest has come, but the first quest has to be completed before.
            Clock.Advance(TimeSpan.FromHours(24));
            Assert.Equal(ResultCode_e.QUEST_META_CONDITION, Refused(anna, SecondEvening));
        }
    }

    [Fact]
    public void A_chapter_pays_on_the_way_and_once()
    {
        GameData data = Host.Settings.Data!;
        // The chapter consists of Errand and TooGreat, with a reward for one finished quest and
        // another for both. TooGreat needs level 40, so only the first step can be reached here.
        data.With(
            new questInfo_data
            {
                Meta_id = 5, Rewardstep_meta_id = 9, Quest_lists = [new() { Quest_meta_id = Errand }, new() { Quest_meta_id = TooGreat }],
            },
            new rewardstep_data
            {
                Meta_id = 9, Step_list = [new() { Complete_count = 1, Reward_meta_id = 1 }, new() { Complete_count = 2, Reward_meta_id = 1 }],
            });
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        // The request asks for step 2 throughout the test, although that step is out of reach.
        cq_conduct_reward request = new() { Conduct_type = (int)ConductReward_e.QuestList, Conduct_meta_id = 5, Step = 2 };
        using (anna)
        {
            Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(request));
            Accept(anna, Errand);
            int person = Person(anna);
            // Errand needs two meetings, and each talk with unit 200 counts as one.
            for (int i = 0; i < 2; i++)
                anna.Tell(new cq_talk_npc { Unit_instant_id = person });
            // The answer says 1 and not 2: only the step that has been reached is paid. Errand's
            // own reward is still waiting, so being complete is enough for the chapter.
            Assert.Equal(1, anna.Ask<sa_conduct_reward>(request).Step);
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Errand });
            // Step 1 has been paid and step 2 isn't reached, so the same request is refused again.
            Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(request));
        }
        anna = Play("Anna", out CharacterInfo2 again, Variables(self)[SyncVar.PC_DB_ID2]);
        using (anna)
        {
            // 14 is 7 for the first step and 7 for Errand.
            Assert.Equal(Gold(self) + 14, Gold(again));
            // The paid step must still be known after a new login, or it could be collected again.
            Assert.Equal(1, Assert.Single(anna.Expect<sn_conduct_list>().Conduct_rewards).Step);
        }
    }

    [Fact]
    public void What_an_older_realm_kept_goes_on()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        anna.Dispose();
        // The realm is closed before the store opens the same folder, so the two don't work on the
        // same data at once.
        Host.Realm.Dispose();
        using (AccountStore store = new(Host.Settings.DataFolder, Console.WriteLine))
        {
            Character character = store.FindCharacter("Anna")!;
            // The log is emptied, and the state is written into the plain fields DoneQuests and
            // QuestCount instead. After the restart the realm has to build the log from these:
            // quest 1 is done and quest 2 goes on with a count of 2.
            character.Get<QuestLog>().Running.Clear();
            character.DoneQuests.Add(1);
            character.QuestCount = 2;
            // Without this the changes would stay in memory and the restarted realm wouldn't find
            // them.
            store.Changes.Save();
        }
        Host.Restart();
        anna = Play("Anna", Variables(self)[SyncVar.PC_DB_ID2]);
        using (anna)
        {
            sn_quest_list list = anna.Expect<sn_quest_list>();
            Assert.Equal((2, 2), (Assert.Single(list.ProgressQuests).QuestId, list.ProgressQuests[0].Objectives[0].Count));
            Assert.Equal(1, Assert.Single(list.CompletedQuests).Quest_meta_id);
        }
    }

    /// <summary>Waits until an outbreak quest begins in the field.</summary>
    void BreakOut(params TestClient[] clients)
    {
        // The countdown must have been announced within 4 seconds, with 100 to 120 seconds left.
        // Another 124 seconds are more than that, so the quest has begun when this method returns.
        // It reads the countdown of the first client only, and leaves the message about the
        // outbreak itself to the test.
        Pass(4);
        Assert.InRange(clients[0].Expect<sn_outbreak_countdown>().Remain_time, 100_000, 120_000);
        Pass(124);
    }

    int Person(TestClient client)
    {
        // Half a second gives the server time to show Anna what is around her. The result is the
        // id of this one creature in the zone, which talks need, and not the id 200 of its kind.
        Pass(0.5);
        return Variables(See(client, 200))[SyncVar.UNIT_INSTANT_ID];
    }

    void Talk(TestClient client) => client.Tell(new cq_talk_npc { Unit_instant_id = Person(client) });

    /// <summary>Reports an action of the character that can count for quests.</summary>
    void Achieve(string name, QuestCategory_e deed, int target)
    {
        // Skips the fight or the walk and reports a single deed, so the tests that use it depend
        // only on how quests count.
        Game.Do(() => Game.ReportDeed(AvatarOf(name), deed, target, 1));
    }

    /// <summary>
    /// With person 0 the request names nobody, as if it came from the menu. The start of the quest
    /// is used up here too, so a test can't expect it a second time after Accept.
    /// </summary>
    static void Accept(TestClient client, int quest, int person = 0)
    {
        client.Ask<sa_start_quest_at_menu>(new cq_start_quest_at_menu { Quest_meta_id = quest, Npc_instant_id = person });
        SeeBegin(client, quest);
    }

    /// <summary>Checks that this quest has begun. Skips the message about the first main quest, which a new player gets before.</summary>
    static void SeeBegin(TestClient client, int quest)
    {
        // For the messages 1 and 50 the first is skipped and 50 is compared; if 50 comes at once,
        // it is compared directly. At most one message is skipped, so a second 1 in a row makes
        // the check fail.
        int begun = client.Expect<sn_quest_start>().QuestId;
        Assert.Equal(quest, begun != 1 ? begun : client.Expect<sn_quest_start>().QuestId);
    }

    /// <summary>
    /// Expects the request to fail and returns the reason, so a quest that could be taken after all
    /// makes the test fail.
    /// </summary>
    static ResultCode_e Refused(TestClient client, int quest, int person = 0) =>
        client.Refused<sa_start_quest_at_menu>(new cq_start_quest_at_menu { Quest_meta_id = quest, Npc_instant_id = person });

    /// <summary>
    /// A character without any gold may have no such variable, and then the result is 0.
    /// </summary>
    static long Gold(CharacterInfo2 self) => Variables(self).GetValueOrDefault(SyncVar.PC_GOLD2);
}
