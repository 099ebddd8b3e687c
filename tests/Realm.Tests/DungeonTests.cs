using Ardo.Realm.Accounts;
using Ardo.Realm.Crafts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_dungeon;
using ardo_msg_party;
using ardo_msg_rank;
using ardo_msg_timespace;
using dungeon_meta;
using dungeon_step_meta;
using item_meta;
using reward_meta;
using rewardstep_meta;
using spawner_meta;
using spawnerList_meta;
using unit_meta;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

/// <summary>Dungeons: who may enter, the rewards, and that nobody gets stuck in a dungeon.</summary>
public sealed class DungeonTests() : WorldHost(World())
{
    const int Cellar = 50, Nest = 52, Rehearsal = 91, Key = 700, Floor = 61, Garden = 71, Mint = 81, Small = 310, Great = 410, Lamp = 411;

    [Fact]
    public void A_run_is_played_from_the_door_to_the_result_and_paid_once()
    {
        using TestClient anna = Play("Anna");
        Assert.Equal(StartDungeonType_e.ZoneEnter, Select(anna, Cellar).Type);
        Assert.Equal(Cellar, EnterZone(anna, 0).Zone);
        Pass(7);
        Assert.Equal([Event_Zone_Step_e.Wait, Event_Zone_Step_e.CountDown, Event_Zone_Step_e.Started], States(anna).Select(state => state.State).Distinct());
        Sweep();
        Pass(4);
        Assert.Equal([UnitType_e.Boss], Foes().Select(foe => foe.Row.UnitType));
        Pass(6);
        Assert.Equal([DungeonEventState_e.BossEvent, 0], States(anna).Select(state => state.Event_state));
        Sweep();
        Pass(1);
        sn_dungeon_state end = States(anna).Last();
        Assert.Equal((Event_Zone_Step_e.Ended, true), (end.State, end.Success));
        sa_dungeon_complete result = anna.Expect<sa_dungeon_complete>();
        Assert.Equal([(RewardType_e.gold, 100), (RewardType_e.diamond, 1)], result.Reward.Asset_rewards.Select(reward => (reward.Reward_type, reward.Value)));
        Assert.Equal((1, 2), (result.Dungeon_count_info.Use_count, result.Dungeon_count_info.Max_count));
        Assert.Equal((150, 1), Purse("Anna"));
        Pass(2);
        anna.Tell(new cq_zone_leave());
        Assert.Equal(RealmHost.Town, EnterZone(anna, 0).Zone);

        // The reward for the first completion isn't given again, and there is no third entry per day.
        Run(anna);
        Assert.Equal((250, 1), Purse("Anna"));
        Assert.Equal(result_code.ResultCode_e.DUNGEON_USE_COUNT_OVER,
            anna.Refused<sa_dungeon_select>(new cq_dungeon_select { Zone_meta_id = Cellar, Dungeon_step_meta_id = Cellar }));
    }

    [Fact]
    public void A_run_stands_still_while_the_computer_sleeps()
    {
        using TestClient anna = Play("Anna");
        Select(anna, Cellar);
        EnterZone(anna, 0);
        Pass(7);
        int left = States(anna).Last().Remainder_time_ms;
        Clock.Advance(TimeSpan.FromHours(8));
        sn_dungeon_state woken = States(anna).Last();
        Assert.Equal(Event_Zone_Step_e.Started, woken.State);
        Assert.InRange(woken.Remainder_time_ms, left - 3000, left);
        Pass(25);
        Assert.Equal(Event_Zone_Step_e.Ended, States(anna).Last().State);
    }

    [Fact]
    public void At_its_good_hours_a_dungeon_pays_more()
    {
        Clock.Advance(new DateTime(2026, 1, 3, 20, 10, 0) - Game.Now);
        using (TestClient anna = Play("Anna"))
        {
            zone_event hour = anna.Ask<sa_hottime_events>(new cq_hottime_events()).Events[0];
            Assert.Equal((AreaType_e.Dungeon, 1, 300), (hour.Zone_type, hour.Dungeon_meta_id, hour.Reward_loop_count));
            Run(anna);
            Assert.Equal((350, 1), Purse("Anna"));
        }
        // Boris enters just before the end of the hour, and wins after it. Cleo comes too late.
        foreach ((string name, DateTime enters, int gold) in new[]
        {
            ("Boris", new DateTime(2026, 1, 3, 20, 59, 50), 350),
            ("Cleo", new DateTime(2026, 1, 3, 21, 10, 0), 150),
        })
        {
            Clock.Advance(enters - Game.Now);
            using TestClient client = Play(name);
            Run(client);
            Assert.Equal((gold, 1), Purse(name));
        }
    }

    /// <summary>
    /// While the machine's clock is a year ahead, the player enters dungeons and crafts. After the clock has been corrected, all of this has to count for
    /// today.
    /// </summary>
    [Fact]
    public void Dungeon_entries_under_a_wrong_clock_count_for_today()
    {
        TestClock clock = Clock;
        DateTime today = Game.Now;
        clock.Advance(TimeSpan.FromDays(365));
        long id;
        using (TestClient anna = Play("Anna"))
        {
            Run(anna);
            Run(anna);
            Character character = Find("Anna");
            id = character.Id;
            long now = Game.Now.Ticks;
            Game.Do(() => (character.Energy, character.Get<MakingState>().Orders) = (0, [new(7, 1, now, now + TimeSpan.FromHours(1).Ticks)]));
            Pass(10);
        }
        clock.Is(today);
        Host.Restart();
        using TestClient again = Play("Anna", id);
        cq_dungeon_select door = new() { Zone_meta_id = Cellar, Dungeon_step_meta_id = Cellar };
        Assert.Equal(result_code.ResultCode_e.DUNGEON_USE_COUNT_OVER, again.Refused<sa_dungeon_select>(door));
        Pass(10);
        Assert.Equal(today.AddHours(1), new DateTime(Find("Anna").Get<MakingState>().Orders.Single().End), TimeSpan.FromMinutes(1));
        clock.Advance(TimeSpan.FromMinutes(10));
        Pass(10);
        Assert.Equal(3, Find("Anna").Energy);
        clock.Advance(Game.Calendar.Tomorrow - Game.Now);
        again.Ask<sa_dungeon_select>(door);
    }

    /// <summary>The entry can't be saved. The client needs the message nevertheless, since it blocks the controls until the run has started.</summary>
    [Fact]
    public void A_run_that_starts_on_a_full_disk_starts_for_the_player_too()
    {
        using TestClient anna = Play("Anna");
        Select(anna, Cellar);
        EnterZone(anna, 0);
        FullDisk.Is(true, Game);
        Pass(7);
        FullDisk.Is(false, Game);
        Assert.Equal(Event_Zone_Step_e.Started, States(anna).Last().State);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_run_that_is_won_on_a_full_disk_is_paid_once_when_there_is_room(bool returns)
    {
        using TestClient anna = Play("Anna");
        Select(anna, Cellar);
        EnterZone(anna, 0);
        Pass(7);
        Sweep();
        Pass(10);
        FullDisk.Is(true, Game);
        Sweep();
        Pass(20);
        Assert.Equal((50, 0), Purse("Anna"));
        FullDisk.Is(false, Game);
        // The player may enter the dungeon again before the result can be saved.
        if (returns)
            EnterZone(anna, 0);
        Pass(8);
        Assert.Equal([(RewardType_e.gold, 100), (RewardType_e.diamond, 1)],
            anna.Expect<sa_dungeon_complete>().Reward.Asset_rewards.Select(reward => (reward.Reward_type, reward.Value)));
        Pass(200);
        Assert.Equal((150, 1), Purse("Anna"));
        Assert.DoesNotContain(Letters(Find("Anna")), letter => letter.Rewards.Count > 0);
    }

    [Fact]
    public void Monsters_stop_attacking_after_the_result()
    {
        using TestClient anna = Play("Anna");
        Select(anna, Floor);
        EnterZone(anna, 0);
        Pass(7);
        Game.Do(() => AvatarOf("Anna").Position = new(30, 0, 30));
        Strike(anna, RealmHost.Blow, Foes()[0].Id);
        anna.Forget();
        Pass(5);
        States(anna);
        Assert.True(anna.Has(Id_e.sn_skill_hit));
        Game.Do(Game.Get<RunRegistry>().All.Single().End);
        States(anna);
        anna.Forget();
        Pass(10);
        States(anna);
        Assert.False(anna.Has(Id_e.sn_skill_hit));
    }

    /// <summary>
    /// It gets hot ten seconds after the start. Six seconds later, players who aren't near a lit lamp take damage. The lamp beside Anna is lit for that time,
    /// and another one, 20 metres away, has been lit before. Anna goes <paramref name="way"/> metres away, and the computer may be asleep meanwhile.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(20, false, false)]
    [InlineData(40, false, true)]
    [InlineData(40, true, false)]
    public void Heat_burns_whoever_could_have_reached_a_lit_lamp(int way, bool sleeps, bool burns)
    {
        using TestClient anna = Play("Anna");
        Creature lit = OpenHot(dungeon_mission_type.survival, [100, 0, 20])[2];
        Game.Do(() => lit.Variables[Wire.SyncVar.GIMMICK_OBJECT_STATE] = (int)ObjectStateType_e.Open);
        EnterZone(anna, 0);
        Pass(16);
        Avatar avatar = AvatarOf("Anna");
        Game.Do(() => avatar.Position = avatar.Position with { X = way });
        if (sleeps)
            Clock.Advance(TimeSpan.FromHours(1));
        else
            Pass(6);
        Assert.Equal(burns, avatar.Hp < avatar.MaxHp);
    }

    /// <summary>
    /// The boss comes when all lamps are lit. The heat lights the last one for six seconds, which doesn't count. If Anna is just lighting it when it gets hot,
    /// she can finish.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Heat_leaves_the_last_lamp_to_whoever_lights_it(bool lights)
    {
        using TestClient anna = Play("Anna");
        Creature lamp = OpenHot(dungeon_mission_type.target_kill, [0])[0];
        EnterZone(anna, 0);
        Pass(7);
        Sweep();
        Pass(7);
        if (lights)
            anna.Tell(new ardo_msg_event.cn_casting_gimmick_start { Gimmick_instant_id = lamp.Id });
        Pass(11);
        Assert.Equal(lights, Foes().Any(foe => foe.Row.UnitType == UnitType_e.Boss));
    }

    /// <summary>With automatic play, a player stays at the lamp until the next order, which also has to reach whoever has fallen meanwhile.</summary>
    [Fact]
    public void Whoever_falls_in_the_heat_may_go_on_afterwards()
    {
        using TestClient anna = Play("Anna");
        OpenHot(dungeon_mission_type.survival, [0]);
        EnterZone(anna, 0);
        Pass(16);
        Assert.Equal(activate_meta.ActiveType_e.AutoMove, anna.Latest<sn_activate_move>().Type);
        Game.Do(() => AvatarOf("Anna").Hp = 0);
        Pass(6);
        Assert.Equal(activate_meta.ActiveType_e.AutoBattleMove, anna.Latest<sn_activate_move>().Type);
    }

    [Fact]
    public void Neighbours_stand_side_by_side_at_the_lamp_while_it_is_hot()
    {
        using TestClient anna = Play("Anna");
        Creature lamp = OpenHot(dungeon_mission_type.survival, [4], places: 3)[0];
        EnterZone(anna, 0);
        Pass(7);
        Zone zone = AvatarOf("Anna").Zone;
        Game.Do(() => Array.ForEach([.. Foes().Where(foe => foe != lamp)], foe => zone.Remove(foe, RemoveType_e.Fade)));
        Pass(13);
        Position[] bots = [.. zone.Avatars.Where(avatar => avatar.Player.IsBot).Select(bot => bot.Position)];
        Assert.Equal(2, bots.Length);
        Assert.All(bots, bot => Assert.InRange(bot.DistanceTo(lamp.Position), 1, 2));
        Assert.InRange(bots[0].DistanceTo(bots[1]), .8, 4);
    }

    /// <summary>Opens a dungeon for Anna in which it gets hot ten seconds after the start, with lamps at these distances from her.</summary>
    Creature[] OpenHot(dungeon_mission_type mission, int[] lamps, int places = 1)
    {
        Creature[] all = [];
        Game.Do(() =>
        {
            DungeonStep hot = DungeonStep.Of(Cellar, Game.Data)! with
            {
                Step = new()
                {
                    Meta_id = Cellar, Max_player_count = places,
                    Mission_data = new() { Type = mission, Wave_data = [new() { Type = dungeon_wave_delay_type.game_play, Delay = 10_000 }] },
                },
            };
            Zone zone = new DungeonRun(Game, hot, [Find("Anna")]).Zone;
            all = [.. lamps.Select(x => zone.SpawnNear(Lamp, new(x, 0, 0, 0), 0))];
        });
        return all;
    }

    [Fact]
    public void On_a_full_disk_the_great_one_comes_when_the_small_ones_have_fallen()
    {
        using TestClient anna = Play("Anna");
        Host.Settings.Data!.Find<unit_data>(Small)!.Reward_meta_id = 70;
        Select(anna, Cellar);
        EnterZone(anna, 0);
        Pass(7);
        Game.Do(() => AvatarOf("Anna").Position = new(30, 0, 30));
        FullDisk.Is(true, Game);
        foreach (Creature foe in Foes())
        {
            for (int blow = 0; blow < 6; blow++)
                Strike(anna, RealmHost.Slash, foe.Id);
        }
        Pass(4);
        Assert.Equal([UnitType_e.Boss], Foes().Select(foe => foe.Row.UnitType));
    }

    [Fact]
    public void Whoever_loses_the_line_at_the_end_is_paid_by_mail_also_when_the_realm_ends()
    {
        TestClient anna = Play("Anna");
        Select(anna, Cellar);
        EnterZone(anna, 0);
        Pass(7);
        Sweep();
        Pass(10);
        anna.Dispose();
        AwaitPlayers(0);
        Pass(1);
        Sweep();
        Pass(1);
        Host.Restart();
        Character sleeper = Find("Anna");
        Assert.Equal((50, 0), Purse("Anna"));
        Assert.Single(Letters(sleeper), letter => letter.Rewards.Exists(reward => reward is { Type: RewardType_e.gold, Value: 100 }));
    }

    /// <summary>Anna has fallen, and Bert, who still stands, loses the connection.</summary>
    [Fact]
    public void A_run_is_not_lost_while_the_last_one_standing_may_reconnect()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Rehearse(anna, bert);
        StrikeDown();
        Close(bert);
        Pass(20);
        Assert.Equal(Event_Zone_Step_e.Started, States(anna).Last().State);
        Pass(15);
        Assert.Equal(Event_Zone_Step_e.Ended, States(anna).Last().State);
    }

    /// <summary>A player who was away for most of a fight gets no part of the reward, but a short loss of the connection costs nothing.</summary>
    [Theory]
    [InlineData(25, true)]
    [InlineData(50, false)]
    public void Whoever_was_away_for_most_of_the_fight_has_no_part_in_the_prize(int seconds, bool isPaid)
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Rehearse(anna, bert);
        Close(bert);
        Pass(seconds);
        Fell(6);
        Assert.Equal(150, Purse("Anna").Item1);
        using TestClient again = Play("Bert", Find("Bert").Id);
        Game.Do(() => ((DungeonRun)Game.Get<RunRegistry>().All.Single()).Win());
        Assert.NotEmpty(anna.Expect<sa_dungeon_complete>().Reward.Asset_rewards);
        // The result and the way out are shown in any case.
        Assert.Equal(isPaid, again.Expect<sa_dungeon_complete>().Reward.Asset_rewards.Count > 0);
        Assert.Equal((250, isPaid ? 150 : 50), (Purse("Anna").Item1, Purse("Bert").Item1));
        Assert.Equal(isPaid ? 1 : 0, Letters(Find("Bert")).Count(letter => letter.Rewards.Count > 0));
    }

    /// <summary>
    /// The dungeon lasts 100 seconds. Bert is present for 40 seconds, Cleo and Dora only for the last two. Dora is paid, too, since she has hit a monster.
    /// </summary>
    [Fact]
    public void Guild_raid_pays_members_who_stayed_a_third_or_contributed()
    {
        string[] names = ["Anna", "Bert", "Cleo", "Dora"];
        TestClient[] clients = [.. names.Select(name => Play(name))];
        Realm.Guilds.GuildRaidRun? run = null;
        Game.Do(() =>
        {
            Character[] people = [.. names.Select(name => Game.Accounts.FindCharacter(name)!)];
            Array.ForEach(people, character => Game.Inventory.Give(character, Key, 1));
            run = new(Game, DungeonStep.Of(Rehearsal, Game.Data)!, 0, new() { Until = Game.Now.AddMinutes(30) }, people[0], []);
            Assert.All(people[1..], character => Assert.True(run.TryJoin(character)));
        });
        EnterZone(clients[0], 0);
        EnterZone(clients[1], 0);
        while (run!.Step < Event_Zone_Step_e.Started)
            Pass(1);
        Live(run, 40);
        Close(clients[1]);
        Live(run, 58);
        EnterZone(clients[2], 0);
        EnterZone(clients[3], 0);
        Hit(run, "Dora");
        Live(run, 2);
        Game.Do(run.Win);
        Assert.Equal([150, 50, 50, 150], names.Select(name => Purse(name).Item1));
        Assert.Single(Letters(Find("Bert")), letter => letter.Rewards.Count > 0);
        Array.ForEach(clients, client => client.Dispose());
    }

    /// <summary>
    /// Bert loses the connection while he loads the dungeon. He arrives for the last 20 of 120 seconds, and pays with a key, and a ticket for a double reward.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_arrives_late_does_not_lose_the_key_for_nothing(bool wins)
    {
        using TestClient anna = Play("Anna");
        TestClient bert = Play("Bert");
        Game.Do(() =>
        {
            foreach (string name in new[] { "Anna", "Bert" })
                Game.Inventory.Give(Game.Accounts.FindCharacter(name)!, Key, 1);
            Game.Get<Dungeons>().Open(Rehearsal, new[] { "Anna", "Bert" }.Select(name => Game.Accounts.FindCharacter(name)!), []);
        });
        DungeonRun run = (DungeonRun)Game.Get<RunRegistry>().All.Single();
        Close(bert);
        EnterZone(anna, 0);
        while (run.Step < Event_Zone_Step_e.Started)
            Pass(1);
        Game.Do(() => run.Members.Single(member => member.Character.Name == "Bert").HasDoubleReward = true);
        Live(run, 100);
        using TestClient again = Play("Bert", Find("Bert").Id);
        Live(run, 20);
        Hit(run, "Bert");
        Assert.Equal((0, 4), Held());
        Game.Do(wins ? run.Win : run.End);
        if (wins)
            Assert.Empty(again.Expect<sa_dungeon_complete>().Reward.Asset_rewards);
        Assert.Equal((1, 5), Held());

        (long Keys, long Tickets) Held()
        {
            Character who = Find("Bert");
            return (Inventory.CountOf(who, Key), Inventory.CountOf(who, RealmHost.Potion));
        }
    }

    void Live(DungeonRun run, int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            Pass(1);
            Game.Do(() => run.Present.ToList().ForEach(avatar => avatar.Hp = avatar.MaxHp));
        }
    }

    void Hit(DungeonRun run, string name) => Game.Do(() =>
        HitResolver.Damage(run.Zone.SpawnNear(Small, new(0, 0, 0, 0), 0), AvatarOf(name), 1));

    /// <summary>In a guild raid Bert fights for 90 of 100 seconds. If he leaves and comes back, it is three seconds before the victory.</summary>
    [Theory]
    [InlineData("stays", 150)]
    [InlineData("comes back", 150)]
    [InlineData("leaves for good", 50)]
    [InlineData("plays another character", 50)]
    [InlineData("loses his place", 150)]
    public void Who_has_fought_in_a_raid_keeps_the_share_unless_he_leaves_for_good(string then, int gold)
    {
        string[] names = ["Anna", "Bert"];
        TestClient[] clients = [.. names.Select(name => Play(name))];
        Realm.Guilds.GuildRaidRun? run = null;
        Game.Do(() =>
        {
            Character[] people = [.. names.Select(name => Game.Accounts.FindCharacter(name)!)];
            Array.ForEach(people, character => Game.Inventory.Give(character, Key, 2));
            run = new(Game, DungeonStep.Of(Rehearsal, Game.Data)!, 0, new() { Until = Game.Now.AddMinutes(30) }, people[0], []);
            Assert.True(run.TryJoin(people[1]));
        });
        Array.ForEach(clients, client => EnterZone(client, 0));
        while (run!.Step < Event_Zone_Step_e.Started)
            Pass(1);
        Live(run, 90);
        Hit(run, "Bert");
        if (then == "loses his place")
        {
            Close(clients[1]);
            Game.Do(() => run.Leave(Game.Accounts.FindCharacter("Bert")!));
            clients[1] = Play("Bert", Find("Bert").Id);
            Select(clients[1], Cellar);
            EnterZone(clients[1], 0);
        }
        else if (then == "plays another character")
        {
            Close(clients[1]);
            clients[1] = new(Host.Realm);
            clients[1].Login("Bert");
            EnterZone(clients[1], clients[1].MakeWarrior("Berta", RealmHost.Warrior));
        }
        else if (then != "stays")
        {
            clients[1].Tell(new cn_dungeon_cancel());
            clients[1].Tell(new cq_zone_leave());
            EnterZone(clients[1], 0);
            Live(run, 6);
        }
        if (then == "comes back")
        {
            Game.Do(() => Assert.True(run.TryJoin(Game.Accounts.FindCharacter("Bert")!)));
            EnterZone(clients[1], 0);
        }
        Live(run, 3);
        Game.Do(run.Win);
        // In another dungeon, the client would take the raid's result for that dungeon's.
        bool sees = clients[1].Has(Id_e.sa_dungeon_complete);
        (long, long) all = (Purse("Anna").Item1,
            Purse("Bert").Item1 + Letters(Find("Bert")).SelectMany(letter => letter.Rewards).Sum(reward => reward.Value));
        Array.ForEach(clients, client => client.Dispose());
        Assert.Equal((150, gold), all);
        Assert.Equal(then is "stays" or "comes back", sees);
    }

    /// <summary>
    /// This dungeon pays gold before it ends. A player who has received some gold and closes the client loses the entry item. Otherwise the item is returned.
    /// </summary>
    [Theory]
    [InlineData(6, false, 0)]
    [InlineData(0, false, 1)]
    [InlineData(6, true, 1)]
    public void Entry_item_is_refunded_unless_the_run_has_paid(int felled, bool crashes, int keys)
    {
        TestClient anna = Play("Anna");
        Rehearse(anna);
        Fell(felled);
        Assert.Equal((felled > 0 ? 150 : 50, 0), (Purse("Anna").Item1, Inventory.CountOf(Find("Anna"), Key)));
        Close(anna);
        if (crashes)
            Host.Crash();
        else
            Host.Restart();
        using TestClient again = Play("Anna", Find("Anna").Id);
        Assert.Equal(keys, Inventory.CountOf(Find("Anna"), Key));
    }

    [Fact]
    public void Several_go_in_and_neighbours_take_the_free_places()
    {
        using TestClient anna = Play("Anna");
        Game.Do(() => Game.Inventory.Give(Find("Anna"), Key, 1));
        DungeonRun run = Game.Read(() => Game.Get<Dungeons>().Open(Nest, [Find("Anna")]));
        EnterZone(anna, 0);
        Pass(7);
        Assert.Equal(3, run.Members.Count);
        Assert.Equal(0, Inventory.CountOf(Find("Anna"), Key));
        Sweep();
        Pass(6);
        // The boss neither attacks nor loses health during its entrance.
        Assert.Equal([(UnitType_e.Boss, true)], Foes().Select(foe => (foe.Row.UnitType, foe.Hp == foe.MaxHp)));
        Pass(4);
        Sweep();
        Pass(1);
        sn_dungeon_vote_info vote = anna.Expect<sn_dungeon_vote_info>();
        Assert.Equal(3, vote.Dungeon_vote_infos.Count);
        int other = vote.Dungeon_vote_infos.First(one => one.Instantid != run.Members.First().UnitId).Instantid;
        anna.Tell(new cq_dungeon_vote { Instantid = other });
        anna.Tell(new cq_dungeon_vote { Instantid = other });
        Assert.Equal(1, run.Members.Sum(member => member.Votes));
    }

    /// <summary>Both players get the highest possible points for the damage that they have taken.</summary>
    [Theory]
    [InlineData(10_000, 2, 0)]
    [InlineData(17_000, 1, 10)]
    public void Two_with_the_most_points_are_both_first_only_if_they_have_taken_the_same_damage(int taken, int rank, int more)
    {
        Game.Data.Find<dungeon_step_data>(Rehearsal)!.Rank_point_infos = [new() { Type = Dungeon_rank_point_type_e.defence, Weigth_value = 0.01 }];
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Rehearse(anna, bert);
        Game.Do(() =>
        {
            DungeonRun run = (DungeonRun)Game.Get<RunRegistry>().All.Single();
            foreach (DungeonMember member in run.Members)
                member.Totals.DamageTaken = member.Character.Name == "Anna" ? 17_000 : taken;
            run.Win();
        });
        Assert.Equal([(30, 1, 10), (30, rank, more)], new[] { anna, bert }.Select(client => client.Expect<sa_dungeon_complete>())
            .Select(result => (result.Local_rank_infos[0].Point, result.Local_rank_infos[0].Rank, result.Point_1st)));
    }

    [Fact]
    public void Neighbours_leave_a_friend_who_only_stands_about_for_one_who_goes_on()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        DungeonRun? run = null;
        Game.Do(() =>
        {
            Character[] friends = [Find("Anna"), Find("Bert")];
            Array.ForEach(friends, friend => Game.Inventory.Give(friend, Key, 1));
            run = Game.Get<Dungeons>().Open(Nest, friends);
        });
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(7);
        Avatar goesOn = AvatarOf("Bert");
        for (int second = 0; second < 20; second++)
        {
            Game.Do(() => goesOn.Position = goesOn.Position with { X = goesOn.Position.X + 0.5 });
            Pass(1);
        }
        Assert.Same(goesOn, Game.Get<Ardo.Realm.Bots.BotSpawner>().Of(run!.Present.Single(avatar => avatar.Player.IsBot))!.Leader);
    }

    [Fact]
    public void Time_over_giving_up_and_falling_for_good_end_a_run_without_a_reward()
    {
        using TestClient anna = Play("Anna");
        foreach (Action end in new Action[]
        {
            () => Pass(24),
            () =>
            {
                StrikeDown();
                Pass(5);
            },
        })
        {
            Game.Do(() => Find("Anna").Get<DungeonLog>().Entries.Clear());
            Select(anna, Cellar);
            EnterZone(anna, 0);
            Pass(7);
            end();
            sn_dungeon_state last = States(anna).Last();
            Assert.Equal((Event_Zone_Step_e.Ended, false), (last.State, last.Success));
            anna.Tell(new cq_zone_leave());
            EnterZone(anna, 0);
        }
        Game.Do(() => Find("Anna").Get<DungeonLog>().Entries.Clear());
        Select(anna, Cellar);
        EnterZone(anna, 0);
        Pass(7);
        anna.Send(new cn_dungeon_cancel());
        anna.Expect<sa_dungeon_cancel>();
        Assert.Equal((50, 0), Purse("Anna"));
    }

    /// <summary>
    /// A player who leaves early is paid what the display shows: at once if he returns to the town, by mail if he goes to the lobby. Without any gold there is
    /// no result.
    /// </summary>
    [Theory]
    [InlineData(2, false, true)]
    [InlineData(2, true, true)]
    [InlineData(0, false, false)]
    public void Leaving_the_gold_dungeon_early_pays_the_displayed_amount(int sweeps, bool toLobby, bool isPaid)
    {
        using TestClient anna = Play("Anna");
        Select(anna, Mint);
        EnterZone(anna, 0);
        Pass(7);
        for (int sweep = 0; sweep < sweeps; sweep++)
        {
            Sweep();
            Pass(1);
        }
        int shown = 0;
        States(anna);
        while (anna.Has(Id_e.sn_dungeon_change_special_point))
            shown = anna.Expect<sn_dungeon_change_special_point>().Special_point;
        if (toLobby)
            anna.Ask<ardo_msg_lobby.sa_zone_to_lobby>(new ardo_msg_lobby.cq_zone_to_lobby());
        else
            anna.Send(new cn_dungeon_cancel());
        Pass(2);
        States(anna);
        Character character = Find("Anna");
        int byMail = Letters(character).SelectMany(letter => letter.Rewards).Where(reward => reward.Type == RewardType_e.gold).Sum(reward => reward.Value);
        Assert.Equal((isPaid, isPaid ? shown : 0), (shown > 0, (int)character.Gold - 50 + byMail));
        Assert.Equal(isPaid && toLobby, byMail > 0);
        Assert.Equal(isPaid, anna.Has(Id_e.sa_dungeon_complete));
        Assert.Equal(!isPaid, anna.Has(Id_e.sa_dungeon_cancel));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void Dying_in_the_gold_dungeon_succeeds_only_at_full_points(int sweeps, bool keeps)
    {
        using TestClient anna = Play("Anna");
        Select(anna, Mint);
        EnterZone(anna, 0);
        Pass(7);
        for (int sweep = 0; sweep < sweeps; sweep++)
        {
            Sweep();
            Pass(1);
        }
        StrikeDown();
        Pass(5);
        sn_dungeon_state last = States(anna).Last();
        Assert.Equal((Event_Zone_Step_e.Ended, keeps), (last.State, last.Success));
    }

    [Fact]
    public void Floors_are_climbed_one_by_one_and_each_leaves_boxes_of_which_one_is_free()
    {
        using TestClient anna = Play("Anna");
        Assert.Equal(result_code.ResultCode_e.NOT_DUNGEON,
            anna.Refused<sa_dungeon_select>(new cq_dungeon_select { Zone_meta_id = Floor + 1, Dungeon_step_meta_id = Floor + 1 }));
        Select(anna, Floor);
        EnterZone(anna, 0);
        Pass(7);
        Sweep();
        Pass(1);
        Assert.True(States(anna).Last().Success);
        List<int> rewards = anna.Ask<sa_darklair_reward_infos>(new cq_darklair_reward_infos()).Reward_infos.Single().Reward_meta_ids;
        Assert.Equal([70, 71], rewards.Order());
        cq_darklair_choice_reward first = new() { Zone_meta_id = Floor, Choice_reward_idx = 1 }, second = new() { Zone_meta_id = Floor };
        Assert.Equal(rewards[1], anna.Ask<sa_darklair_choice_reward>(first).Reward_meta_id);
        Assert.NotEqual(default, anna.Refused<sa_darklair_choice_reward>(first));
        Assert.Equal(result_code.ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_darklair_choice_reward>(second));
        Game.Do(() => Game.Inventory.Give(Find("Anna"), Key, 1));
        Assert.Equal(rewards[0], anna.Ask<sa_darklair_choice_reward>(second).Reward_meta_id);

        sa_rank_list season = anna.Ask<sa_rank_list>(new cq_rank_list
        {
            Type = rank_meta.rank_type_e.specialdungeon, Second_type = rank_meta.rank_second_type_e.JOB_ALL, Rank_begin = 1, Rank_end = 300,
        });
        Assert.Contains(("Anna", 1L), season.Rank_infos.Select(rank => (rank.Name, rank.Rank_point_64)));

        // From the result the player can go to the next floor without visiting the town.
        anna.Forget();
        Select(anna, Floor + 1);
        Assert.Equal(Floor + 1, EnterZone(anna, 0).Zone);
        Assert.DoesNotContain(Id_e.sn_event_zone_change, anna.Arrived);

        // On this floor the player has to survive, and a dialogue must not protect from attacks.
        bool peace = true;
        Game.Do(() =>
        {
            Realm.World.Avatar avatar = AvatarOf("Anna");
            avatar.BeginDialogue(isKnown: true, Game.Now);
            peace = avatar.IsProtectedByDialogue;
        });
        Assert.False(peace);
    }

    [Fact]
    public void The_last_wave_of_a_floor_wins_it_at_once()
    {
        using TestClient anna = Play("Anna");
        Game.Do(() => Find("Anna").Get<DungeonLog>().Floor = 2);
        Select(anna, Floor + 2);
        EnterZone(anna, 0);
        Pass(7);
        Sweep();
        Pass(1);
        Assert.True(States(anna).Last().Success);
    }

    /// <summary>On this floor the player has to survive for ten seconds. That time mustn't run while the player is disconnected.</summary>
    [Fact]
    public void Survival_time_stands_still_while_disconnected()
    {
        using (TestClient anna = Play("Anna"))
        {
            Game.Do(() => Find("Anna").Get<DungeonLog>().Floor = 1);
            Select(anna, Floor + 1);
            EnterZone(anna, 0);
            Pass(9);
        }
        AwaitPlayers(0);
        Pass(9);
        using TestClient back = Play("Anna", Find("Anna").Id);
        Pass(1);
        Assert.Equal((Event_Zone_Step_e.Started, false), States(back).Last() is var state ? (state.State, state.Success) : default);
        Pass(8);
        Assert.True(States(back).Last().Success);
    }

    [Fact]
    public void Instant_completion_and_entry_reset_cost_their_price()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        cq_dungeon_instant_complete run = new() { Zone_meta_id = Cellar };
        cq_dungeon_use_count_reset refill = new() { Type = DungeonType_e.Abyss };
        Game.Do(() =>
        {
            (character.Level, character.Diamond) = (30, 4);
            Game.Inventory.Give(character, Key, 3);
        });
        Assert.Equal(result_code.ResultCode_e.DUNGEON_RESET_NO_USE, anna.Refused<sa_dungeon_use_count_reset>(refill));
        Assert.Equal([(RewardType_e.gold, 100), (RewardType_e.diamond, 1)],
            Complete().Reward.Asset_rewards.Select(reward => (reward.Reward_type, reward.Value)));
        Assert.Equal([(RewardType_e.gold, 100)], Complete().Reward.Asset_rewards.Select(reward => (reward.Reward_type, reward.Value)));
        Assert.Equal(result_code.ResultCode_e.DUNGEON_USE_COUNT_OVER, Refused());
        Assert.Equal(1, anna.Ask<sa_dungeon_use_count_reset>(refill).Reset_count);
        Assert.Equal(result_code.ResultCode_e.DUNGEON_RESET_MAX, anna.Refused<sa_dungeon_use_count_reset>(refill));
        Complete();
        // There are no tickets left for an instant completion.
        Assert.Equal(result_code.ResultCode_e.NOT_ENOUGH_MONEY, Refused());
        Assert.Equal(2, character.Diamond);

        sa_dungeon_instant_complete Complete() => anna.Ask<sa_dungeon_instant_complete>(run);
        result_code.ResultCode_e Refused() => anna.Refused<sa_dungeon_instant_complete>(run);
    }

    [Fact]
    public void A_room_outlives_its_leader_and_begins_when_all_are_ready()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        ardo_msg_define.room_info room = anna.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden }).Room_info;
        Assert.Single(bert.Ask<sa_room_list_all>(new cq_room_list_all()).Rooms);
        anna.Ask<sa_setting_room>(new cq_setting_room { Is_public = false });
        Assert.Equal(result_code.ResultCode_e.LOBBYROOM_NOT_FOUND, bert.Refused<sa_room_info>(new cq_join_room { Room_id = room.Room_id }));
        Pass(1);
        // The server refuses a player who accepts without having been invited.
        cq_party_invite_response yes = new() { Accept = true, Master_pc_db_id = Find("Anna").Id, Room_id = room.Room_id };
        bert.Refused<sa_party_command_result>(yes);
        // The leader is told if the other one's level is too low, since his client would only decline.
        dungeon_step_data step = Game.Data.Find<dungeon_step_data>(Garden)!;
        step.LimitLevel = 20;
        Assert.Equal(result_code.ResultCode_e.DUNGEON_NOT_ENOUGH_TARGET_ENERGY,
            anna.Refused<sa_party_command_result>(new cq_party_invite { Target_pc_db_id = Find("Bert").Id }));
        step.LimitLevel = 0;
        anna.Tell(new cq_party_invite { Target_pc_db_id = Find("Bert").Id });
        bert.Expect<sn_party_invited>();
        bert.Forget();
        bert.Ask<sa_room_info>(yes);
        anna.Forget();
        Assert.Equal(result_code.ResultCode_e.PARTY_TARGET_IS_ALEADY_MEMBER,
            anna.Refused<sa_party_command_result>(new cq_party_invite { Target_pc_db_id = Find("Bert").Id }));
        bert.Ask<sa_leave_room>(new cq_leave_room());
        anna.Ask<sa_setting_room>(new cq_setting_room { Is_public = true });
        Assert.Equal(2, bert.Ask<sa_room_info>(new cq_join_room { Room_id = room.Room_id }).Room_info.Members.Count);
        Assert.Equal(result_code.ResultCode_e.LOBBYROOM_NOT_MASTER,
            bert.Refused<sa_room_error_result>(new cq_kick_room { Kick_pc_db_id = Find("Anna").Id }));
        anna.Ask<sa_leave_room>(new cq_leave_room());
        anna.Ask<sa_room_info>(new cq_join_room { Room_id = room.Room_id });
        // The client forgets the room during a change of zone, so the server sends it again.
        anna.Forget();
        EnterZone(anna, 0);
        Assert.True(anna.Expect<sa_room_info>().Room_info.Members.Find(member => member.Pc_db_id == Find("Anna").Id)!.Is_hide);
        anna.Tell(new cq_hide_room());
        anna.Tell(new cq_ready_room { Is_ready = true });
        bert.Tell(new cq_ready_room { Is_ready = true });
        Assert.Equal(Garden, anna.Expect<sn_timespace_start>().Zone_meta_id);
        Assert.Equal((Garden, Garden), (EnterZone(anna, 0).Zone, EnterZone(bert, 0).Zone));
    }

    [Fact]
    public void Whoever_goes_on_to_the_next_dungeon_takes_nobody_out_of_the_others_team()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Rehearse(anna, bert);
        Game.Do(Game.Get<RunRegistry>().All.Single().End);
        anna.Forget();
        bert.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden });
        bert.Tell(new cq_ready_room { Is_ready = true });
        Assert.Equal(Garden, EnterZone(bert, 0).Zone);
        Assert.Equal([Find("Anna").Id], anna.Latest<sn_party_update>().Info.Members.Select(member => member.Pc_db_id));
        Assert.DoesNotContain(bert.Latest<sn_party_update>().Info.Members, member => member.Pc_db_id == Find("Anna").Id);
    }

    /// <summary>Each player has made a room and invites the other one. Both have to end up in the same room.</summary>
    [Fact]
    public void Two_who_ask_each_other_into_their_rooms_sit_in_one()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Pass(1);
        long room = anna.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden }).Room_info.Room_id;
        bert.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden });
        anna.Tell(new cq_party_invite { Target_pc_db_id = Find("Bert").Id });
        bert.Expect<sn_party_invited>();
        bert.Forget();
        ardo_msg_define.room_info shared = bert.Ask<sa_room_info>(new cq_party_invite { Target_pc_db_id = Find("Anna").Id }).Room_info;
        Assert.Equal((room, 2), (shared.Room_id, shared.Members.Count));
        Assert.Single(bert.Ask<sa_room_list_all>(new cq_room_list_all()).Rooms);
    }

    [Fact]
    public void Whom_a_room_could_not_take_in_on_a_full_disk_comes_in_later()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        cq_join_room join = new() { Room_id = anna.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden }).Room_info.Room_id };
        FullDisk.Is(true, Game);
        bert.Tell(join);
        FullDisk.Is(false, Game);
        bert.Forget();
        Assert.Equal(2, bert.Ask<sa_room_info>(join).Room_info.Members.Count);
    }

    /// <summary>
    /// The player presses a button just when the server has removed him from the room. The answer must repeat that, instead of reporting an error.
    /// </summary>
    [Fact]
    public void Whoever_is_sent_out_of_a_room_while_he_presses_something_is_refused_nothing()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        long room = anna.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden }).Room_info.Room_id;
        bert.Ask<sa_room_info>(new cq_join_room { Room_id = room });
        anna.Tell(new cq_kick_room { Kick_pc_db_id = Find("Bert").Id });
        Assert.True(bert.Expect<sa_leave_room>().Is_kick);
        foreach (Schema.Record late in (Schema.Record[])
            [new cq_ready_room { Is_ready = true }, new cq_change_role(), new cq_hide_room(), new cq_setting_room(), new cq_kick_room(), new cq_leave_room()])
            Assert.False(bert.Ask<sa_leave_room>(late).Is_kick);
        Assert.False(bert.Has(Id_e.sa_room_error_result));
    }

    [Fact]
    public void A_room_begins_when_the_last_one_leaves_who_was_not_ready()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        long room = anna.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden }).Room_info.Room_id;
        bert.Ask<sa_room_info>(new cq_join_room { Room_id = room });
        anna.Tell(new cq_ready_room { Is_ready = true });
        bert.Ask<sa_leave_room>(new cq_leave_room());
        Pass(1);
        Assert.Equal(Garden, anna.Expect<sn_timespace_start>().Zone_meta_id);
    }

    /// <param name="leaves">Whether he leaves the room himself, but loses the line before his client learns about it.</param>
    [Theory]
    [InlineData(30, true, false)]
    [InlineData(90, false, false)]
    [InlineData(30, false, true)]
    public void Whoever_loses_the_line_in_a_room_keeps_his_place_for_a_minute_or_hears_that_it_is_gone(int seconds, bool keeps, bool leaves)
    {
        using TestClient anna = Play("Anna");
        TestClient bert = Play("Bert");
        long room = anna.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden }).Room_info.Room_id;
        bert.Ask<sa_room_info>(new cq_join_room { Room_id = room });
        if (leaves)
            bert.Tell(new cq_leave_room());
        bert.Dispose();
        AwaitPlayers(1);
        Pass(seconds);
        using TestClient again = bert.Return(Host.Realm);
        EnterZone(again, 0);
        if (keeps)
            Assert.Equal(room, again.Expect<sa_room_info>().Room_info.Room_id);
        else
            Assert.Equal(Find("Bert").Id, again.Expect<sa_leave_room>().Pc_db_id);
    }

    [Fact]
    public void What_full_teams_have_earned_in_a_week_comes_by_mail_when_nobody_took_it()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        Game.Do(() =>
        {
            DungeonLog log = character.Get<DungeonLog>();
            (log.Week, log.FullTeams, log.TeamsPaid) = (Game.Now.AddDays(-14), 3, 1);
        });
        anna.Ask<sa_dungeon_select_info>(new cq_dungeon_select_info { Type = AreaType_e.Dungeon });
        Assert.Single(Letters(character), letter => letter.Rewards.Exists(reward => reward is { Type: RewardType_e.gold, Value: 5 }));
        Assert.Equal((0, 0), (character.Get<DungeonLog>().FullTeams, character.Get<DungeonLog>().TeamsPaid));
    }

    [Fact]
    public void Double_reward_cannot_be_requested_after_payment()
    {
        using TestClient anna = Play("Anna");
        Select(anna, Mint);
        EnterZone(anna, 0);
        Pass(7);
        anna.Ask<ardo_msg_area.sa_zone_enter>(new ardo_msg_area.cq_zone_enter());
        anna.Tell(new ardo_msg_area.cq_zone_loading_complete { Dungeon_reward_double = true });
        Pass(1);
        Assert.Equal([(true, false)], ((DungeonRun)Game.Get<RunRegistry>().All.Single()).Members.Select(member => (member.HasPaid, member.HasDoubleReward)));
    }

    [Fact]
    public void Neighbours_in_a_room_leave_a_place_free_and_go_when_they_are_sent_away()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert"), cleo = Play("Cleo");
        long first = anna.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden }).Room_info.Room_id;
        bert.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = Garden });
        for (int i = 0; i < 4; i++)
        {
            Pass(10);
            foreach (TestClient client in (TestClient[])[anna, bert, cleo]) States(client);
        }
        ardo_msg_define.roomlist_info listed = cleo.Ask<sa_room_list_all>(new cq_room_list_all()).Rooms.Single(room => room.Room_id == first);
        Assert.Equal((3, 4), (listed.Member_count, listed.Max_member_count));
        // The same bots may wait in both rooms. Removing a bot from one room must not affect the other.
        long neighbour = cleo.Ask<sa_room_info>(new cq_join_room { Room_id = first }).Room_info.Members
            .First(member => Ardo.Realm.Bots.BotCharacters.IsBot(Game.Accounts.FindCharacter(member.Pc_db_id)!)).Pc_db_id;
        anna.Forget();
        bert.Tell(new cq_kick_room { Kick_pc_db_id = neighbour });
        Assert.Equal(neighbour, bert.Expect<sa_leave_room>().Pc_db_id);
        Assert.False(anna.Has(Id_e.sa_leave_room));
        bert.Forget();
        Pass(25);
        Assert.False(bert.Has(Id_e.sn_update_room_member));
        // A bot that is invited comes back, whatever its own level.
        Game.Data.Find<dungeon_step_data>(Garden)!.LimitLevel = 90;
        Game.Do(() => Game.Accounts.FindCharacter(neighbour)!.Get<Ardo.Realm.Bots.BotVisitState>().Until = Game.Now.AddMinutes(1));
        bert.Tell(new cq_party_invite { Target_pc_db_id = neighbour });
        Pass(4);
        Assert.Equal(neighbour, bert.Expect<sn_update_room_member>().Member_info.Pc_db_id);
    }

    /// <summary>The neighbours want to leave after twenty minutes, just when the player has entered a dungeon.</summary>
    [Fact]
    public void Neighbours_leave_the_party_only_after_the_dungeon()
    {
        using TestClient anna = Play("Anna");
        Pass(1);
        Ardo.Realm.Social.Party party = null!;
        Game.Do(() =>
        {
            Ardo.Realm.Social.Parties parties = Game.Get<Ardo.Realm.Social.Parties>();
            party = parties.Open(Find("Anna"));
            foreach (Character neighbour in Game.Get<Ardo.Realm.Bots.BotSpawner>().AvailableFor(1, []))
                parties.Join(party, neighbour);
        });
        Clock.Advance(TimeSpan.FromMinutes(20) - TimeSpan.FromSeconds(2));
        Select(anna, Cellar);
        EnterZone(anna, 0);
        Pass(4);
        Assert.Equal(3, party.Members.Count());
        anna.Tell(new cq_zone_leave());
        EnterZone(anna, 0);
        Pass(4);
        Assert.Single(party.Members);
    }

    /// <summary>The party starts as soon as somebody wants to: Anna, who leads it, or Bert.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Two_friends_go_into_the_nest_as_they_are_and_are_asked_once(bool isLeader)
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() =>
        {
            Ardo.Realm.Social.Parties parties = Game.Get<Ardo.Realm.Social.Parties>();
            parties.Join(parties.Open(Find("Anna")), Find("Bert"));
            Game.Inventory.Give(Find("Anna"), Key, 1);
            Game.Inventory.Give(Find("Bert"), Key, 1);
        });
        Pass(1);
        // Any member of the party may choose the dungeon.
        Select(bert, Nest);
        anna.Expect<ardo_msg_party.sq_party_ask_dungeon>();
        anna.Tell(new ardo_msg_party.ca_party_ask_dungeon { Answer = true });
        bert.Expect<ardo_msg_party.sn_party_ask_dungeon>();
        // Bert has chosen the dungeon himself and isn't asked again.
        (isLeader ? anna : bert).Tell(new ardo_msg_matching.cq_matching_membervote { Vote = MatchingTeamMemberVote_e.Yes });
        Assert.Equal(Nest, anna.Expect<ardo_msg_matching.sn_matching_gamestart>().Zone_meta_id);
        Assert.Equal(2, ((DungeonRun)Game.Get<RunRegistry>().All.Single()).Members.Count);
    }

    static sa_dungeon_select Select(TestClient client, int step) =>
        client.Ask<sa_dungeon_select>(new cq_dungeon_select { Zone_meta_id = step, Dungeon_step_meta_id = step });

    void Run(TestClient client)
    {
        Select(client, Cellar);
        EnterZone(client, 0);
        Pass(7);
        Sweep();
        Pass(10);
        Sweep();
        Pass(1);
        client.Tell(new cq_zone_leave());
        EnterZone(client, 0);
    }

    /// <summary>The six kills that reach the first step of a dragon fight can't be rewarded at first, because the table has a fault.</summary>
    [Fact]
    public void A_step_whose_reward_failed_is_paid_with_the_next_kill()
    {
        using TestClient anna = Play("Anna");
        Rehearse(anna);
        reward_data reward = Game.Data.Find<reward_data>(70)!;
        List<reward_type_value> prizes = reward.Reward_type_value_list!;
        reward.Reward_type_value_list = [null!];
        Fell(6);
        reward.Reward_type_value_list = prizes;
        long gold = Find("Anna").Gold;
        Fell(1);
        Assert.Equal(gold + 100, Find("Anna").Gold);
    }

    /// <summary>Opens the dungeon with the entry items paid, enters it and waits until it has begun.</summary>
    void Rehearse(params TestClient[] clients)
    {
        string[] names = [.. new[] { "Anna", "Bert" }.Take(clients.Length)];
        Game.Do(() =>
        {
            foreach (string name in names)
                Game.Inventory.Give(Game.Accounts.FindCharacter(name)!, Key, 1);
            Game.Get<Dungeons>().Open(Rehearsal, names.Select(name => Game.Accounts.FindCharacter(name)!), []);
        });
        foreach (TestClient client in clients)
            EnterZone(client, 0);
        Pass(7);
    }

    /// <summary>Anna kills this many monsters.</summary>
    void Fell(int count) => Game.Do(() =>
    {
        Avatar by = AvatarOf("Anna");
        for (int i = 0; i < count; i++)
            HitResolver.Damage(by.Zone.SpawnNear(Small, by.Position, 0), by, 1_000_000);
    });

    static sn_dungeon_state[] States(TestClient client)
    {
        // This answer comes after all earlier messages, so they have arrived by then.
        client.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
        List<sn_dungeon_state> all = [];
        while (client.Has(Id_e.sn_dungeon_state))
            all.Add(client.Expect<sn_dungeon_state>());
        return [.. all];
    }

    Creature[] Foes() => Game.Read<Creature[]>(() => [.. Game.Get<RunRegistry>().All.Single().Zone.Creatures.Where(creature => !creature.IsDead)]);

    /// <summary>Kills all monsters in the dungeon.</summary>
    void Sweep() => Game.Do(() =>
    {
        Run run = Game.Get<RunRegistry>().All.Single();
        foreach (Creature foe in run.Zone.Creatures.Where(creature => creature is { IsMonster: true, IsDead: false }).ToArray())
            HitResolver.Damage(foe, run.Zone.Avatars.FirstOrDefault() as Unit ?? foe, 1_000_000);
    });

    /// <summary>A monster kills Anna.</summary>
    void StrikeDown() => Game.Do(() =>
    {
        Avatar avatar = AvatarOf("Anna");
        HitResolver.Damage(avatar, avatar.Zone.Creatures.First(), 1_000_000);
    });

    (long, long) Purse(string name)
    {
        Character character = Find(name);
        return (character.Gold, character.Diamond);
    }

    static IEnumerable<Ardo.Realm.Social.Letter> Letters(Character character) => character.Get<Ardo.Realm.Social.Inbox>().Letters;

    static GameData World()
    {
        GameData world = RealmHost.World(), data =
            new(world)
            {
                Config = world.Config with
                {
                    initialization = new() { Abyss_initialization_num = 1, Abyss_initialization_price = 3 },
                    HotTimes = [new(0, [DayOfWeek.Saturday], From: 20, Hours: 1, Reward: 300, Dungeon: 1)],
                },
            };
        data.With(
            new zone_data
            {
                Meta_id = Cellar, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 1, Step_meta_id = Cellar, SpawnerList_meta_ids = [51, 52],
                StartPosition = new(),
            },
            new zone_data
            {
                Meta_id = Floor, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 3, Step_meta_id = Floor, SpawnerList_meta_ids = [51], StartPosition = new(),
            },
            new zone_data
            {
                Meta_id = Floor + 1, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 3, Step_meta_id = Floor + 1, SpawnerList_meta_ids = [51],
                StartPosition = new(),
            },
            new zone_data
            {
                Meta_id = Floor + 2, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 3, Step_meta_id = Floor + 2, SpawnerList_meta_ids = [51],
                StartPosition = new(),
            },
            new zone_data
            {
                Meta_id = Mint, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 5, Step_meta_id = Mint, SpawnerList_meta_ids = [51], StartPosition = new(),
            },
            new zone_data
            {
                Meta_id = Garden, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 4, Step_meta_id = Garden, SpawnerList_meta_ids = [51], StartPosition = new(),
            },
            new zone_data
            {
                Meta_id = Nest, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 2, Step_meta_id = Nest, SpawnerList_meta_ids = [51, 52], StartPosition = new(),
            },
            new zone_data
            {
                Meta_id = Rehearsal, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 6, Step_meta_id = Rehearsal, SpawnerList_meta_ids = [51, 52],
                StartPosition = new(),
            },
            new dungeon_data
            {
                Meta_id = 6, Type = DungeonType_e.SpecialWyrmhold, Step_meta_ids = [Rehearsal], Time_play = 600_000, Time_start_countdown = 5000,
            },
            new dungeon_step_data
            {
                Meta_id = Rehearsal, Zone_meta_id = Rehearsal, Max_player_count = 2, Reward_meta_id = 70, Need_item_meta_id = Key, Need_item_count = 1,
                Ticket_item_meta_id = RealmHost.Potion, Ticket_reward_meta_id = 70,
                Middle_rewards = [new() { Contribution = 30, Reward_meta_id = 70 }],
            },
            new dungeon_data { Meta_id = 1, Type = DungeonType_e.Abyss, Step_meta_ids = [Cellar], Time_play = 25_000, Time_start_countdown = 5000 },
            new dungeon_data
            {
                Meta_id = 3, Type = DungeonType_e.DarkLair, Step_meta_ids = [Floor, Floor + 1, Floor + 2], Time_play = 25_000, Time_start_countdown = 5000,
            },
            new dungeon_data
            {
                Meta_id = 4, Type = DungeonType_e.Wyrmhold_Light, Step_meta_ids = [Garden], Time_play = 25_000, Time_start_countdown = 5000,
            },
            new dungeon_data
            {
                Meta_id = 5, Type = DungeonType_e.SpecialDungeon, Second_type = DungeonSecondType_e.Gold, Step_meta_ids = [Mint], Time_play = 180_000,
                Time_start_countdown = 5000, Start_fever_gauge = 1000,
            },
            new dungeon_data
            {
                Meta_id = 2, Type = DungeonType_e.Nest, Rewardstep_meta_id = 5, Step_meta_ids = [Nest], Time_play = 25_000, Time_start_countdown = 5000,
            },
            new dungeon_step_data
            {
                Meta_id = Cellar, Zone_meta_id = Cellar, Max_player_count = 1, Reward_meta_id = 70, Instant_complete_key_item_meta_id = Key,
                Rank_point_infos = [new() { Type = Dungeon_rank_point_type_e.time, Weigth_value = 0.001 }],
            },
            new dungeon_step_data
            {
                Meta_id = Floor, Zone_meta_id = Floor, Max_player_count = 1, Reward_meta_id = 70, Magicstick_item_meta_id = Key,
                Mission_data = new() { Step = 1, Type = dungeon_mission_type.target_kill, Value = 3 },
                Choice_reward_group =
                [
                    new() { Infos = [new() { Reward_meta_id = 70, Weight_rate = 1 }] },
                    new() { Infos = [new() { Reward_meta_id = 71, Weight_rate = 1 }] },
                ],
            },
            new dungeon_step_data
            {
                Meta_id = Floor + 1, Zone_meta_id = Floor + 1, Max_player_count = 1, Reward_meta_id = 70,
                Mission_data = new() { Step = 2, Type = dungeon_mission_type.survival, Value = 10 },
            },
            new dungeon_step_data
            {
                Meta_id = Floor + 2, Zone_meta_id = Floor + 2, Max_player_count = 1, Reward_meta_id = 70,
                Mission_data = new() { Step = 3, Type = dungeon_mission_type.all_kill, Value = 1 },
            },
            new dungeon_step_data
            {
                Meta_id = Mint, Zone_meta_id = Mint, Max_player_count = 1, Reward_meta_id = 70, Max_gain_gold = 100,
                Spawner_table = [new() { Unit_meta_id = Small }, new() { Unit_meta_id = Great }],
            },
            new dungeon_step_data { Meta_id = Garden, Zone_meta_id = Garden, Max_player_count = 4, Reward_meta_id = 70 },
            new dungeon_step_data
            {
                Meta_id = Nest, Zone_meta_id = Nest, Max_player_count = 3, Reward_meta_id = 70, Need_item_meta_id = Key, Need_item_count = 1,
                Rank_point_infos = [new() { Type = Dungeon_rank_point_type_e.hunt, Weigth_value = 2 }],
            },
            new reward_data { Meta_id = 70, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 100 }] },
            new reward_data { Meta_id = 71, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 5 }] },
            new reward_data { Meta_id = 60_000 + Cellar, Reward_type_value_list = [new() { Type = RewardType_e.diamond, Value = 1 }] },
            new rewardstep_data
            {
                Meta_id = 5,
                Step_list =
                [
                    new() { Complete_count = 1, Reward_meta_id = 70 },
                    new() { Complete_count = 3, Reward_meta_id = 71 },
                    new() { Complete_count = 6, Reward_meta_id = 70 },
                ],
            },
            new item_data { Meta_id = Key, StackCount = 20 },
            new unit_data { Meta_id = Small, UnitType = UnitType_e.Monster, Abilitygroup_meta_id = 2 },
            new unit_data { Meta_id = Great, UnitType = UnitType_e.Boss, Abilitygroup_meta_id = 2, Hp_recovery = 2 },
            new unit_data { Meta_id = Lamp, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = Lamp },
            new gimmick_meta.gimmick_data { Meta_id = Lamp, Default_state = ObjectStateType_e.Close, Casting_time = 3000, Cooltime = 3_600_000 },
            new spawner_data { Meta_id = 51, Unit_meta_id = Small, Unit_count = 3, X = 30, Z = 30, Radius = 2 },
            new spawner_data { Meta_id = 52, Unit_meta_id = Great, Unit_count = 1, X = 30, Z = 30 },
            new spawnerList_data { Meta_id = 51, Spawners = [new() { Spawner_meta_id = 51 }] },
            new spawnerList_data { Meta_id = 52, Spawners = [new() { Spawner_meta_id = 52 }] });
        return data;
    }
}
