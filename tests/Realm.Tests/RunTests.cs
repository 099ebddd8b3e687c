/*
 * Checks the life of a run from the wait for its players to their way back, including lost
 * connections, logouts, server errors and a full disk. Most tests create characters with Play, put
 * them into a Hunt through Start, let them enter its zone and move the time on with Pass. Hunt
 * counts its payments and farewells and can be told to fail. Other tests cover what runs rely on:
 * bots, sides in a fight, the scheduler and its questions. New characters own 50 gold, on which
 * the sums in the tests are based.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Wire;
using Xunit;
using ardo_define;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_event;
using ardo_msg_inventory;
using buff_meta;
using item_meta;
using result_code;
using skill_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo.Tests;

/// <summary>What dungeons, matches, wars and mini-games have in common: a private copy of a zone, time limits, players and bots.</summary>
public sealed class RunTests : WorldHost
{
    /// <summary>
    /// Messages for the client: the first is shown to a player whose run went on without him, the
    /// second comes with the way out of a run that is over.
    /// </summary>
    const int WentOn = 20038, IsOver = 20039;

    /// <summary>
    /// Each name needs an existing character, so Play has to come first.
    /// </summary>
    Hunt Start(params string[] people) => Game.Read(() => new Hunt(Game, people.Select(name => Game.Accounts.FindCharacter(name)!)));

    [Fact]
    public void A_run_begins_with_all_ends_once_and_leads_back()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field), bert = Play("Bert");
        Hunt run = Start("Anna", "Bert");
        Assert.Equal(RealmHost.Field, EnterZone(anna, 0).Zone);
        Pass(2);
        // Bert is still missing, and the wait for him may last 30 seconds.
        Assert.Equal(Event_Zone_Step_e.Wait, run.Step);
        EnterZone(bert, 0);
        Pass(1);
        Assert.Equal(Event_Zone_Step_e.CountDown, run.Step);
        // More than the countdown's three seconds.
        Pass(4);
        Assert.Equal((Event_Zone_Step_e.Started, 2), (run.Step, run.Present.Count()));

        Game.Do(run.End);
        // The second call must do nothing, or the players would be paid twice.
        Game.Do(run.End);
        Assert.Equal(1, run.Paid);
        bert.Tell(new cq_zone_leave());
        // Bert leaves of his own accord, so he gets no reason. He goes to the town, where he was
        // before, and Anna later to the field.
        Assert.Equal((RealmHost.Town, 0), Way(bert));
        Assert.Equal(RealmHost.Town, EnterZone(bert, 0).Zone);
        // Players who stay are sent away at the end and told why, and the zone's copy is removed with all of its units.
        anna.Forget();
        // More than the 30 seconds for which players may stay after the end.
        Pass(40);
        Assert.Equal((RealmHost.Field, IsOver), Way(anna));
        Assert.Empty(run.Zone.Avatars);
        Assert.Empty(Game.Get<RunRegistry>().All);

        static (int Zone, int Reason) Way(TestClient client) =>
            client.Expect<sn_event_zone_change>() is { } way ? (way.Zone_meta_id, way.Msg_meta_id) : default;
    }

    [Fact]
    public void Who_loses_the_line_comes_back_and_who_stays_away_has_left()
    {
        TestClient anna = Play("Anna");
        Hunt run = Start("Anna");
        EnterZone(anna, 0);
        Pass(5);
        Game.Do(() => run.Present.Single().Hp = 77);
        int unit = run.Present.Single().Id;
        // Taken before the connection breaks, because the reconnect needs the session's key and
        // its ID.
        Session session = Game.Players.Single().Session!;
        anna.Dispose();
        AwaitPlayers(0);
        // A minute without a connection isn't enough to lose the place. The six minutes below are.
        Pass(60);
        Assert.Equal((Event_Zone_Step_e.Started, 1), (run.Step, run.People.Count));
        using (TestClient again = new(Host.Realm, session.Key))
        {
            again.Ask<sa_reconnect>(new cq_reconnect { Gameuser_guid = session.Account.Id, Guid2 = session.ReconnectId, Passwd = "secret" });
            // The request contains the character's id, as if the player came from the lobby.
            Assert.Equal(run.Zone.Row.Meta_id, EnterZone(again, Find("Anna").Id).Zone);
            // Other players' clients know the character by its instance id, so it has to stay the same.
            Assert.Equal((77, unit), (run.Present.Single().Hp, run.Present.Single().Id));
        }
        AwaitPlayers(0);
        Pass(360);
        // The farewell was called once, for the final leaving and not for the first broken
        // connection.
        Assert.Equal((0, 1), (run.People.Count, run.Left));
        Assert.Equal(RealmHost.Town, Find("Anna").ZoneId);
        // Anna is told once why she has lost her place in the run.
        using TestClient last = Play("Anna", Find("Anna").Id);
        Assert.Equal(WentOn, last.Expect<sn_showmessage>().Msg_meta_id);
        EnterZone(last, 0);
        Assert.False(last.Has(ardo_msg.Id_e.sn_showmessage));
    }

    /// <summary>
    /// A player who closes the client, or restarts it to change the language, keeps the place in the dungeon or match. A player who changes the account gives
    /// the place up. In each case the client sends a logout.
    /// </summary>
    [Fact]
    public void Who_closes_his_game_keeps_his_place_and_who_changes_the_account_gives_it_up()
    {
        // The flag of the logout request decides: with 0 and 1 the place is kept, with 2 it is
        // given up.
        foreach ((int flag, bool stays) in new[] { (0, true), (1, true), (2, false) })
        {
            // Each case has a character of its own, so that no run or place is left from the case
            // before.
            string name = $"Anna{flag}";
            Hunt run;
            using (TestClient anna = Play(name))
            {
                run = Start(name);
                EnterZone(anna, 0);
                Pass(5);
                // Changed after the character has entered, so the ranking can show 7 only if the
                // logout saved a new state.
                Game.Do(() => Find(name).Level = 7);
                anna.Ask<sa_auth_logout>(new cq_auth_logout { Flag = flag });
            }
            Pass(35);
            // After the logout other players see the new level in the rankings.
            Assert.Equal(7, Find(name).Get<Realm.Rankings.RankSnapshotState>().Last?.Level);
            // The flag is on both sides only to show in a failure message which case it was.
            Assert.Equal((flag, stays ? 1 : 0), (flag, run.People.Count));
            using TestClient again = new(Host.Realm);
            again.Login(name);
            Assert.Equal(stays ? RealmHost.Field : RealmHost.Town, EnterZone(again, Find(name).Id).Zone);
        }
    }

    /// <summary>The local server ends with the last client. This also ends the player's dungeon or match, so the payment for it is returned.</summary>
    [Fact]
    public void Who_closes_the_last_game_in_a_run_has_back_what_he_paid()
    {
        using (TestClient anna = Play("Anna"))
        {
            Hunt run = Start("Anna");
            EnterZone(anna, 0);
            Game.Do(() =>
            {
                Assert.True(Game.Wallet.Pay(run.People[0], Price.Gold(20)));
                // Pay only takes the gold. The note makes it possible to return it if the run
                // doesn't end properly.
                Game.Get<RunRegistry>().NotePayment(run.People[0], Price.Gold(20));
            });
            anna.Ask<sa_auth_logout>(new cq_auth_logout());
        }
        Host.Restart();
        // The restart alone returns nothing. The 20 gold come when Anna plays again.
        Assert.Equal(30, Find("Anna").Gold);
        using TestClient again = Play("Anna", Find("Anna").Id);
        Assert.Equal(50, Find("Anna").Gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Run_that_keeps_failing_ends_and_refunds_its_players(bool alsoAtTheFarewell)
    {
        using TestClient anna = Play("Anna");
        Hunt run = Start("Anna");
        EnterZone(anna, 0);
        Game.Do(() =>
        {
            Price price = Price.Gold(20);
            Assert.True(Game.Wallet.Pay(run.People[0], price));
            Game.Get<RunRegistry>().NotePayment(run.People[0], price);
        });
        (run.Fails, run.FailsToPart) = (true, alsoAtTheFarewell);
        // Each tick throws while Fails is set, and the realm has to give the run up within this
        // time. In the second case the farewell throws as well, and Anna must still get out.
        Pass(14);
        Assert.Equal(RealmHost.Town, anna.Expect<sn_event_zone_change>().Zone_meta_id);
        // The server has ended the run because of errors, so the payment is returned.
        Assert.Equal(30, Find("Anna").Gold);
        // The first entry returns the payment, and the second shows that it isn't returned twice.
        for (int i = 0; i < 2; i++)
        {
            EnterZone(anna, 0);
            Assert.Equal(50, Find("Anna").Gold);
        }
    }

    [Fact]
    public void Whoever_wins_on_a_full_disk_has_his_prize_as_soon_as_there_is_room()
    {
        using TestClient anna = Play("Anna");
        Hunt run = Start("Anna");
        EnterZone(anna, 0);
        Pass(5);
        // Notes a payment without taking it, so Anna still has 50 gold. A wrong refund would show
        // as 20 too much at the end.
        Game.Do(() => Game.Get<RunRegistry>().NotePayment(run.People[0], Price.Gold(20)));
        FullDisk.Is(true, Game);
        Game.Do(run.End);
        Pass(40);
        // The run's result can't be saved, so the prize isn't there yet, although the time to
        // leave has passed.
        Assert.Equal(50, Find("Anna").Gold);
        // Anna can't leave before the result has been saved.
        Assert.Equal(ResultCode_e.DB_ERROR, anna.Refused<sa_zone_leave>(new cq_zone_leave()));
        FullDisk.Is(false, Game);
        // The end is tried again by itself once there is room. The test doesn't call End a second
        // time.
        Pass(10);
        Assert.Equal(RealmHost.Town, anna.Expect<sn_event_zone_change>().Zone_meta_id);
        Assert.Equal(RealmHost.Town, EnterZone(anna, 0).Zone);
        Assert.Empty(Game.Get<RunRegistry>().All);
        // The reward is paid once, and the payment for the entry isn't returned.
        Assert.Equal(50 + Hunt.Prize, Find("Anna").Gold);
    }

    [Fact]
    public void A_neighbour_fights_like_a_player()
    {
        using TestClient anna = Play("Anna");
        Hunt run = Start("Anna");
        EnterZone(anna, 0);
        Game.Do(() =>
        {
            BotSpawner botSpawner = Game.Get<BotSpawner>();
            botSpawner.Spawn(botSpawner.AvailableFor(1, run.People).First(), run.Zone, new(9, 0, 9, 0));
        });
        Pass(60);
        // Anna does nothing in this test, and the pattern demands a bot as the one who killed, so
        // only the bot's own fight counts.
        Assert.Contains(run.Fallen, fallen => fallen is { Unit: Creature, By: Avatar { Player.IsBot: true } });
    }

    /// <summary>A bot that was knocked down does nothing for a moment. Then it attacks whoever has called it, even if another enemy is nearer.</summary>
    [Fact]
    public void A_neighbour_can_be_thrown_down_and_called()
    {
        const int Called = 9;
        Game.Data.With(new buff_data { Meta_id = Called, BuffFunction = BuffFunction_e.Provoke, Level_data_list = [new() { Duration_time = 4000 }] });
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Avatar near = AvatarOf("Anna"), caller = AvatarOf("Bert");
        Game.Do(() =>
        {
            BotSpawner botSpawner = Game.Get<BotSpawner>();
            // The bot stands on Anna's spot and Bert ten units away, both on the other side.
            // Without the call Anna would be the nearer enemy.
            Bot bot = botSpawner.Spawn(botSpawner.AvailableFor(1, []).First(), near.Zone, near.Position, TeamId.Side(2));
            (near.Side, caller.Side, caller.Position) = (TeamId.Side(1), TeamId.Side(1), near.Position with { X = near.Position.X + 10 });
            // Gives the bot a goal first, so that the check below shows that being knocked down
            // takes it away.
            bot.WalkTo(caller.Position);
            bot.Avatar.LastHitReaction = BeAttacked_e.KNOCKDOWN;
            bot.AI.Think(bot);
            Assert.Null(bot.Avatar.SkillCast);
            Assert.Null(bot.Avatar.Goal);
            Game.Get<SkillBuffs>().Attach(bot.Avatar, caller, Called);
            bot.AI.Think(bot);
            // Anna could be hit without a step, so a goal means that the bot is on its way to
            // Bert.
            Assert.NotNull(bot.Avatar.Goal);
        });
    }

    [Fact]
    public void Players_strike_each_other_when_they_are_on_different_sides_only()
    {
        TestClient anna = Play("Anna");
        TestClient bert = Play("Bert");
        using (anna) using (bert)
        {
            Avatar striker = AvatarOf("Anna"), struck = AvatarOf("Bert");
            // Equal sides protect each other, but an equal duel makes two players enemies. Players
            // without a side (0), or in different duels, can't hurt each other.
            foreach ((long one, long other, bool hurts) in new[]
            {
                (0L, 0L, false),
                (TeamId.Side(1), TeamId.Side(1), false),
                (TeamId.Side(1), TeamId.Side(2), true),
                (TeamId.Duel(7), TeamId.Duel(7), true),
                (TeamId.Duel(7), TeamId.Duel(8), false),
            })
            {
                // Full health in each round, so that a wound from the round before doesn't count.
                Game.Do(() => (striker.Side, struck.Side, struck.Hp) = (one, other, struck.MaxHp));
                Strike(anna, RealmHost.Blow, struck.Id);
                Pass(1);
                Assert.Equal(hurts, struck.Hp < struck.MaxHp);
            }
            // A duel ends before a player dies.
            bool yielded = false;
            // With one point of health left the blow would kill. OnDefeat is called instead, and
            // the point stays.
            Game.Do(() => (striker.Side, struck.Side, struck.Hp, struck.OnDefeat) = (TeamId.Duel(7), TeamId.Duel(7), 1, () => yielded = true));
            Strike(anna, RealmHost.Blow, struck.Id);
            Pass(1);
            Assert.Equal((true, 1), (yielded, struck.Hp));
        }
    }

    [Fact]
    public void Scheduler_runs_its_actions_in_time()
    {
        List<string> done = [];
        Game.Do(() =>
        {
            Game.Scheduler.After(TimeSpan.FromSeconds(2), () => done.Add("after"));
            Game.Scheduler.After(TimeSpan.FromSeconds(1), () => done.Add("never")).Cancel();
            // An action whose time has already passed is run at once, so it comes before the one
            // that was registered first.
            Game.Scheduler.At(Game.Now.AddDays(-1), () => done.Add("missed"));
            Game.Scheduler.After(TimeSpan.FromSeconds(1), () => throw new InvalidOperationException("one fails"));
        });
        Pass(3);
        // The action that throws after one second must not keep the one after two seconds from
        // running.
        Assert.Equal(["missed", "after"], done);

        int hours = 0;
        Game.Do(() => Game.Scheduler.Every(TimeSpan.FromMinutes(1), () => { hours++; throw new InvalidOperationException("and is tried again"); }));
        Pass(125);
        // The variable counts runs: one after 60 and one after 120 seconds. An exception doesn't
        // end the repetition.
        Assert.Equal(2, hours);
    }

    /// <summary>
    /// Actions that failed because of a full disk are repeated. Those that failed for another reason aren't, since they would fail again each time.
    /// </summary>
    [Fact]
    public void Only_what_a_full_disk_has_stopped_is_tried_again()
    {
        using TestClient anna = Play("Anna");
        Character self = Find("Anna");
        List<string> tries = [], told = [];
        // Collects the errors that the server reports, to compare them with the tries below.
        Game.Faulted += e => told.Add(e.Message);
        FullDisk.Is(true, Game);
        Game.Do(() =>
        {
            foreach (string fault in new[] { "one", "other" })
            {
                Game.Scheduler.After(TimeSpan.Zero, () =>
                {
                    tries.Add(fault);
                    throw new InvalidOperationException(fault);
                });
            }
            // This one fails only because nothing can be saved, so it has to be repeated when
            // there is room again.
            Game.Scheduler.After(TimeSpan.Zero, () => Game.Wallet.Earn(self, money_meta.money_type_e.gold, 7));
        });
        Pass(15);
        FullDisk.Is(false, Game);
        Pass(15);
        // 50 + 7 gold shows that the earning was repeated and counted once. Both other actions ran
        // a single time, or their names would appear twice.
        Assert.Equal((57, "one other"), (self.Gold, string.Join(' ', tries.Order())));
        // Errors of the full disk may be reported too, so only the two messages from the tries are
        // compared.
        Assert.Equal(["one", "other"], told.Where(tries.Contains).Order());
    }

    /// <summary>
    /// Neither warp points nor scrolls lead out of a dungeon or match: the server would send the player back into it, and the scroll would be lost.
    /// </summary>
    [Fact]
    public void Nobody_travels_out_of_a_run()
    {
        const int Scroll = 77, NotFromHere = 22652;
        GameData data = Host.Settings.Data!;
        // Both targets exist in the tables, so a refusal comes from the run and not from a missing
        // row.
        data.With(
            new warppoint_data { Meta_id = 1, Zone_meta_id = RealmHost.Town, Position = new() },
            new item_data
            {
                Meta_id = Scroll, Item_type = ItemType_e.UseEtc, Extra_type = Extra_Type_e.Zone_meta_id, Extra_value = RealmHost.Town, StackCount = 1,
            });
        using TestClient anna = Play("Anna");
        Hunt run = Start("Anna");
        EnterZone(anna, 0);
        Pass(5);
        anna.Tell(new cq_move_warppoint { Warppoint_meta_id = 1 });
        Assert.Equal(NotFromHere, anna.Expect<sn_showmessage>().Msg_meta_id);
        Character self = Find("Anna");
        Game.Do(() => Game.Inventory.Give(self, Scroll, 1));
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_use>(new cq_item_use { Itemdbid = self.Items.Find(item => item.MetaId == Scroll)!.Id }));
        // Anna is still in the run, and the refused scroll wasn't used up.
        Assert.Equal((1, 1), (run.Present.Count(), Inventory.CountOf(self, Scroll)));
    }

    [Fact]
    public void A_question_ends_with_the_last_answer_or_its_time()
    {
        Character[] people = [new() { Id = 1 }, new() { Id = 2 }, new() { Id = 3 }];
        List<int> answers = [];
        Question<bool>? first = null, second = null;
        Game.Do(() =>
        {
            first = Game.Scheduler.Ask<bool>(people, TimeSpan.FromSeconds(10), all => answers.Add(all.Count));
            second = Game.Scheduler.Ask<bool>(people, TimeSpan.FromSeconds(10), all => answers.Add(all.Count));
            // The first answer counts, and a second one from the same person is refused.
            Assert.True(first.Answer(people[0], true));
            Assert.False(first.Answer(people[0], false));
            first.Answer(people[1], true);
            // Dropping the last person who hasn't answered completes the question, with two
            // answers. After that it accepts no more.
            first.Drop(people[2]);
            Assert.False(first.Answer(people[2], true));
            second.Answer(people[0], true);
        });
        Assert.Equal([2], answers);
        Pass(11);
        // The second question has one answer of three and ends after its ten seconds. The first
        // must not report again at that time.
        Assert.Equal([2, 1], answers);
    }

    [Fact]
    public void A_question_still_waits_for_somebody_whose_leaving_was_undone()
    {
        Character anna = new() { Id = 1 };
        Question<bool>? question = null;
        // The callback throws as soon as the question is complete, which is what the drop below
        // causes.
        Game.Do(() => question = Game.Scheduler.Ask<bool>([anna], TimeSpan.FromSeconds(10), _ => throw new InvalidOperationException()));
        Game.Do(() => question!.Drop(anna));
        // The failed action is undone as a whole, including the drop, so the question waits for
        // Anna again.
        Assert.True(question!.Asks(anna));
    }

    /// <summary>A test dungeon in the field's zone, which lasts thirty seconds.</summary>
    sealed class Hunt(GameServer server, IEnumerable<Character> people) : Run(server, server.Data.Find<zone_data>(RealmHost.Field)!, people)
    {
        public const int Prize = 7;

        /// <summary>
        /// Counts the calls of Finish and not the prizes: whether a prize was kept shows in the
        /// character's gold.
        /// </summary>
        public int Paid { get; private set; }
        public int Left { get; private set; }
        public bool Fails { get; set; }
        public bool FailsToPart { get; set; }
        public List<(Unit Unit, Unit? By)> Fallen { get; } = [];

        /// <summary>
        /// Once started, the hunt goes on for 30 minutes, so tests have to end it themselves. The
        /// wait before and the stay after it last 30 seconds.
        /// </summary>
        protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
        {
            Event_Zone_Step_e.CountDown => TimeSpan.FromSeconds(3),
            Event_Zone_Step_e.Started => TimeSpan.FromMinutes(30),
            _ => TimeSpan.FromSeconds(30),
        };

        protected override void Tell(IEnumerable<Avatar> whom) { }

        protected override void Finish()
        {
            Paid++;
            foreach (Character character in People)
                Server.Wallet.Earn(character, money_meta.money_type_e.gold, Prize);
        }

        /// <summary>
        /// If it throws, the sum isn't assigned, and Left keeps its value.
        /// </summary>
        protected override void OnLeft(Character character) =>
            Left += FailsToPart ? throw new InvalidOperationException("Its farewell has one, too.") : 1;

        protected override void OnTick()
        {
            if (Fails)
                throw new InvalidOperationException("This run has a fault.");
        }

        /// <summary>
        /// By is null if nobody caused the death.
        /// </summary>
        protected internal override void OnKilled(Unit unit, Unit? by) => Fallen.Add((unit, by));
    }
}
