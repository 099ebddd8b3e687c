/*
 * Runs guild wars and wars for territories on a test realm whose clock moves only when a test
 * advances it. World() builds the data once for the base class, and the tests' expected points,
 * times and positions are derived from its numbers. A test usually logs players in with Play,
 * gives them guilds with Found, sets up a war with Begin, GatherAtBeacon or a real request, and
 * brings them into the zone with EnterWar. It then moves time on with Pass and compares the
 * messages the clients received with the state of the realm. Characters must exist before Found,
 * and after Host.Restart the players have to log in again, since the old clients belong to the
 * stopped server.
 */
using abilitygroup_meta;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_define_guild;
using ardo_msg;
using ardo_msg_guild;
using ardo_msg_territory;
using flag_meta;
using guild_meta;
using guildwar_meta;
using money_meta;
using result_code;
using spawner_meta;
using spawnerList_meta;
using territory_meta;
using unit_meta;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

/// <summary>Guild wars and territory wars, from the challenge or bid to the reward.</summary>
public sealed class GuildWarTests() : WorldHost(World())
{
    /// <summary>
    /// The first four are ids of wars. Their zones and spawner lists have the id 5000 + war, so
    /// Beacon's zone is 5502, and Beacon is also the id of the territory. The last three serve both
    /// as unit id and as spawner id.
    /// </summary>
    const int Quarry = 402, Hunt = 401, Islets = 403, Beacon = 502, Gate = 30601, Lamp = 30604, Flag = 30600;

    readonly List<TestClient> m_clients = [];

    /// <summary>
    /// Static because the result is passed to the base constructor, before the instance exists.
    /// </summary>
    static GameData World()
    {
        // The tests' ranges for points rest on guild_point_acc: their upper limits are the base
        // reward plus 25.
        GameData data = new(GuildWorld.Make()) { Config = new() { guildwar = new() { default_elo = 400, guild_point_acc = 25 } } };
        guild_data rules = data.Find<guild_data>(52000001)!;
        // Donations by bots would change the guilds' gold, which the tests check.
        rules.Donations[0].Reward_guild_gold = 0;
        // The three guild wars are unlocked at level 1 with the war's id as the value, so guilds
        // that have just been made can fight them. Beacon isn't in this list because territory
        // wars have an unlock type of their own, which is added next.
        rules.Unlocks.AddRange(new[] { Quarry, Hunt, Islets }.Select(war => new GuildUnlock { Level = 1, Type = GuildUnlockType_e.GuildWar, Value = war }));
        rules.Unlocks.Add(new() { Level = 1, Type = GuildUnlockType_e.LordWar, Value = 1 });
        // Each war gets its own row and its own zone, with the same times and rewards for all
        // four, so a test can change the kind of war without changing its numbers.
        foreach ((int war, GuildWarType_e kind) in new[]
        {
            (Hunt, GuildWarType_e.HUNT), (Quarry, GuildWarType_e.FreeForAll), (Islets, GuildWarType_e.Occupation), (Beacon, GuildWarType_e.TerritoryWar),
        })
        {
            // Waiting, countdown and play take 30 + 10 + 120 = 160 seconds. The tests therefore
            // pass 45 seconds to be in the fight and more than 160 to be past its regular time.
            // Two players per side make it easy to fill a side. The first starting place, at X =
            // 20, is the one at which the flag test expects a player to revive.
            data.With(
                new guildwar_data
                {
                    Meta_id = war, Guild_war_type = kind, Zone_meta_id = 5000 + war, Time_wait = 30_000, Time_countdown = 10_000, Time_play = 120_000,
                    Match_max_player_count = 2, Leader_kill_point = 5,
                    Winner_guild_point_base = 100, Winner_guild_contribution_base = 40,
                    Loser_guild_point_base = 60, Loser_guild_contribution_base = 20, Winner_team_reward_meta_id = 1,
                    Team_position_infos = [new() { Team_x = 20 }, new() { Team_x = -20 }, new() { Team_z = 20 }, new() { Team_z = -20 }],
                },
                new zone_data
                {
                    Meta_id = 5000 + war, Type = war == Beacon ? AreaType_e.TerritoryWar : AreaType_e.GuildWar, StartPosition = new(),
                    SpawnerList_meta_id = 5000 + war, World_meta_id = 2,
                });
        }
        // Unit and spawner share one number, so a test can recognise the creature in the zone by
        // Row.Meta_id. All three units use the ability group 9 and the flag row 1 defined below.
        foreach (int thing in (int[])[Flag, Gate, Lamp])
        {
            data.With(
                new unit_data { Meta_id = thing, UnitType = UnitType_e.Flag, Unit_ex_meta_id = 1, Abilitygroup_meta_id = 9 },
                new spawner_data { Meta_id = thing, Unit_meta_id = thing, Unit_count = 1, Use_zone_initialize = true });
        }
        // Islets has one spawner only, so the flag is the only creature there. Beacon has a gate
        // and a lamp. Door1 has two levels and the step from level 1 costs 10 tokens, so it can be
        // enhanced exactly once.
        data.With(
            // The flag, the gate and the lamp have so much health that bots can't destroy them.
            new abilitygroup_data { Meta_id = 9, Maxhp = 1_000_000_000 },
            new flag_data { Meta_id = 1, Range = 5, Value = 25 },
            new spawnerList_data { Meta_id = 5000 + Islets, Spawners = [new() { Spawner_meta_id = Flag }] },
            new spawnerList_data { Meta_id = 5000 + Beacon, Spawners = [new() { Spawner_meta_id = Gate }, new() { Spawner_meta_id = Lamp }] },
            new territory_data
            {
                Meta_id = Beacon, Zone_meta_id = 5000 + Beacon, Min_bid_money = 10, Buffs = [GuildWorld.Skill],
                Storeproducts = [new() { Period = 1, Meta_id = 9741 }],
                M_facilities =
                [
                    new() { Type = FacilityType.Door1, Level = 1, Unit_meta_id = Gate, Cost_type = money_type_e.territory_war_token, Cost_value = 10 },
                    new() { Type = FacilityType.Door1, Level = 2, Unit_meta_id = Gate },
                    new() { Type = FacilityType.Tower, Level = 1, Unit_meta_id = Lamp },
                ],
            });
        return data;
    }

    /// <summary>
    /// Anna makes no challenge here: the war comes from a guild of bots. Two restarts lie between
    /// its announcement and its end, and the counters at the end show that the war was neither lost
    /// nor paid twice.
    /// </summary>
    [Fact]
    public void Within_the_hour_somebody_of_the_coast_makes_war_and_everybody_is_paid_once()
    {
        using TestClient anna = Play("Anna");
        long guild = Found("Anna", "Moths");
        Pass(TimeSpan.FromMinutes(2));
        // Assert.Single also returns the element, so this checks that there is exactly one war and
        // keeps it for the rest of the test.
        BattleSlotInfo war = Assert.Single(Slots(anna, guild));
        Assert.Equal((BattleSlotState_e.Wait, true), (war.Battle_slot_state, war.Other_guild_info.Db_id != 0));
        // It is too early to enter. The same request succeeds 20 seconds before the start, after
        // the restart.
        Assert.Equal(ResultCode_e.JOIN_GUILDWAR, anna.Refused<sa_guildwar_join>(new cq_guildwar_join { Battleslot_db_id = war.Battleslotinfo_db_id }));

        // The server is restarted before the war and again during it.
        Host.Restart();
        using TestClient again = Back("Anna");
        // Start_time holds UTC ticks. Subtracting the present time gives the duration that leaves
        // 20 seconds before the start.
        Pass(new DateTime(war.Start_time, DateTimeKind.Utc).AddSeconds(-20) - Game.Now);
        EnterWar(again, war);
        BattleSlotInfo same = again.Expect<sn_guildwar_freeforall_enter>().Battleslot;
        // The id and the opponent's name must be the same as before the restart, so this is the
        // old war and not a new one.
        Assert.Equal((war.Battleslotinfo_db_id, war.Other_guild_info.Name), (same.Battleslotinfo_db_id, same.Other_guild_info.Name));
        Pass(TimeSpan.FromSeconds(60));
        Assert.Equal(BattleSlotState_e.Game, Assert.Single(Slots(again, guild)).Battle_slot_state);
        // The points are added just before the second restart. The check for at least 3 points at
        // the end shows that they were stored.
        Score(war, guild, 3);
        Host.Restart();
        using TestClient third = Back("Anna");
        Pass(TimeSpan.FromSeconds(1));
        EnterWar(third, war);
        // Read before the war ends, so that the difference later contains only the reward.
        long before = Points("Anna");
        Pass(TimeSpan.FromMinutes(5));
        // By now the next war is in the list, too.
        BattleSlotInfo over = Slots(third, guild).Single(slot => slot.Battleslotinfo_db_id == war.Battleslotinfo_db_id);
        Assert.Equal((BattleSlotState_e.End, true), (over.Battle_slot_state, over.Our_guild_point >= 3));
        // The bots can win or lose, so the range covers both results: 60 for the loser without any
        // extra, up to 100 + 25 = 125 for the winner.
        Assert.InRange(Points("Anna") - before, 60, 125);
        // The winner's guild gets 10 stamps and the loser's 4. A second payment after the restarts
        // would double the number.
        Assert.Equal(over.Is_win ? 10 : 4, Guild(guild).Stamps);
        Assert.Equal(1, Guild(guild).Wars.All);
        sn_guildwar_freeforall_gameend end = third.Expect<sn_guildwar_freeforall_gameend>();
        // The rankings in the result are those after the war.
        Assert.True(end.Win_guild_db_id != 0 && end.Blue_guild_info.Guildwar_ranking > 0 && end.Red_guild_info.Guildwar_ranking > 0);
        // If the other guild doesn't exist any more, the information about it is null instead of having an empty name.
        Game.Do(() => Assert.Null(Game.Get<GuildWarRequests>().Info(new GuildWar { Blue = guild, Red = 1 }, Game.Get<GuildRegistry>().Find(guild)!)
            .Other_guild_info));
    }

    /// <summary>
    /// One guild of bots is put into the same alliance as Anna's guild. After the time in which a
    /// war is normally arranged, no opponent may be from that alliance.
    /// </summary>
    [Fact]
    public void Somebody_of_the_coast_makes_war_on_no_ally()
    {
        using TestClient anna = Play("Anna");
        long guild = Found("Anna", "Moths");
        // The next step takes the first guild of bots and its alliance, and First() throws on an
        // empty list, so the realm gets some seconds to set them up.
        Pass(TimeSpan.FromSeconds(10));
        Game.Do(() => Game.Get<AllianceManagement>().Enter(Game.Get<AllianceRegistry>().Of(Game.Get<BotGuilds>().All.First())!,
            Game.Get<GuildRegistry>().Find(guild)!, GuildGrade_e.Normal));
        Pass(TimeSpan.FromMinutes(2));
        // The pattern passes over wars without information about the opponent, because there would
        // be no guild to look up.
        Assert.DoesNotContain(Slots(anna, guild), war => war.Other_guild_info is { } other && Guild(other.Db_id).Alliance == Guild(guild).Alliance);
    }

    /// <summary>
    /// Requests that break a rule come first, then a valid one, and then a second challenge from
    /// the other side, which finds the slot taken.
    /// </summary>
    [Fact]
    public void A_challenge_is_for_those_who_may_and_begins_in_three_days()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        cq_guildwar_challenge wish = new() { Other_guild_db_id = bees, Type = GuildWarType_e.Occupation, Start_time_index = 2 };
        // Each row breaks one rule: a challenge to the own guild, a kind of war that isn't open to
        // challenges, and an index for which there is no starting time.
        foreach ((long other, GuildWarType_e kind, int hour, ResultCode_e code) in new[]
            { (moths, GuildWarType_e.HUNT, 1, ResultCode_e.GUILD_GUILD_NOT_FOUND), (bees, GuildWarType_e.TerritoryWar, 1, ResultCode_e.GUILDWAR_CHALLENGE),
                (bees, GuildWarType_e.HUNT, 5, ResultCode_e.GUILDWAR_CHALLENGE) })
            Assert.Equal(code,
                anna.Refused<sa_guildwar_challenge>(new cq_guildwar_challenge { Other_guild_db_id = other, Type = kind, Start_time_index = hour }));
        // This also shows that the refused requests took nothing: a guild has only one slot, so a
        // slot used by one of them would make this request fail.
        long war = anna.Ask<sa_guildwar_challenge>(wish).Battleslotinfo_db_id;
        // Each guild has one slot for wars at this level, and both see the same war from their own side.
        Assert.Equal(ResultCode_e.GUILDWAR_BATTLESLOTS,
            boris.Refused<sa_guildwar_challenge>(new cq_guildwar_challenge { Other_guild_db_id = moths, Type = GuildWarType_e.HUNT, Start_time_index = 1 }));
        (BattleSlotInfo annas, BattleSlotInfo boriss) = (Assert.Single(Slots(anna, moths)), Assert.Single(Slots(boris, bees)));
        // The war is the same, but exactly one of the two guilds sees its opponent as the blue
        // team, hence the comparison for inequality.
        Assert.Equal((war, "Bees", "Moths", true),
            (annas.Battleslotinfo_db_id, annas.Other_guild_info.Name, boriss.Other_guild_info.Name, annas.Other_is_blue_team != boriss.Other_is_blue_team));
        // Index 2 stands for 21 o'clock in the realm's time zone. Start_time is in UTC and must be
        // converted before its hour is compared.
        Assert.Equal(21, TimeZoneInfo.ConvertTimeFromUtc(new(annas.Start_time, DateTimeKind.Utc), Game.Settings.Clock.LocalTimeZone).Hour);
        // The hour of the day is fixed while the present time isn't, so the distance is only
        // roughly three days and may differ by up to a day.
        Assert.InRange((new DateTime(annas.Start_time) - Game.Now).TotalDays, 2, 4);
    }

    /// <summary>
    /// The same war runs through five restarts before its end and one after it, once for each kind
    /// that can be declared by a challenge.
    /// </summary>
    [Theory]
    [InlineData(GuildWarType_e.HUNT)]
    [InlineData(GuildWarType_e.FreeForAll)]
    [InlineData(GuildWarType_e.Occupation)]
    public void A_challenge_outlives_the_realms_end_in_each_phase(GuildWarType_e kind)
    {
        // Declared outside the using block because the first clients are closed before the
        // restarts, while the ids and the war are needed until the end.
        long moths, bees;
        BattleSlotInfo war;
        using (TestClient anna = Play("Anna"), boris = Play("Boris"))
        {
            (moths, bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
            anna.Ask<sa_guildwar_challenge>(new cq_guildwar_challenge { Other_guild_db_id = bees, Type = kind, Start_time_index = 1 });
            war = Assert.Single(Slots(anna, moths));
        }
        // The seconds in the loop count from this moment, and negative ones lie before it.
        DateTime start = new(war.Start_time, DateTimeKind.Utc);
        // The server is restarted before each stage of the war: before and while the players gather, during the countdown and in the fight.
        foreach (int second in new[] { -20, 5, 40, 90 })
        {
            Host.Restart();
            // The clock jumps in one step to a second before the wanted moment, and Pass lets the
            // last second run once both players are back. For 5 that means a jump to the start
            // plus 4 seconds, then one more.
            Clock.Advance(start.AddSeconds(second - 1) - Game.Now);
            using TestClient anna = Back("Anna");
            using TestClient boris = Keep(Play("Boris", Find("Boris").Id));
            Pass(TimeSpan.FromSeconds(1));
            EnterWar(anna, war);
            EnterWar(boris, war);
            // After a restart the players gather once more.
            Pass(TimeSpan.FromSeconds(second < 40 ? 1 : 50));
            // Only the stages at 40 and 90 seconds score. The 50 seconds passed before that cover
            // 30 of waiting and 10 of countdown, so a fight is running and a hit is allowed. In
            // the two earlier stages the players are still gathering.
            if (second >= 40)
                Score(war, moths, 50);
        }
        Host.Restart();
        using TestClient last = Back("Anna");
        // Five minutes are longer than the 160 seconds of a whole war, so it has ended even if it
        // began again after the restart.
        Pass(TimeSpan.FromMinutes(5));
        // One more restart after the end, so that the checks read the result as it was stored and
        // not as it was left in memory.
        Host.Restart();
        GuildWar over = Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!;
        Assert.Equal((true, moths, true), (over.IsOver, over.Winner, over.Fighters.Count >= 2));
        // One war is counted for each guild in spite of all the restarts, and the stamps are those
        // of a single win and a single loss.
        Assert.Equal((1, 1, 10, 4), (Guild(moths).Wars.All, Guild(bees).Wars.All, Guild(moths).Stamps, Guild(bees).Stamps));
        // The winner gets 100 and at most 25 more, the loser 60 and at most 25 more. The two
        // ranges don't overlap, so mixed up rewards would be noticed.
        Assert.InRange(Points("Anna"), 100, 125);
        Assert.InRange(Points("Boris"), 60, 85);
    }

    /// <summary>Whoever has declared the war, all players see their own side as the blue one.</summary>
    [Fact]
    public void Everybody_fights_on_the_blue_side()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        // For the server the Moths are blue, as Begin takes the blue guild first. Boris is thus
        // the one for whom the sides have to be swapped.
        BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, moths, bees);
        EnterWar(anna, war);
        EnterWar(boris, war);
        Pass(TimeSpan.FromSeconds(45));
        // A lead of 500 is far more than the fight can bring in the two seconds until the next
        // update, so it is clear who leads.
        Game.Do(() => Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!.BluePoints += 500);
        Pass(TimeSpan.FromSeconds(2));
        foreach ((TestClient client, string name, bool leads) in new[] { (anna, "Anna", true), (boris, "Boris", false) })
        {
            Assert.False(client.Expect<sn_guildwar_freeforall_enter>().Battleslot.Other_is_blue_team);
            // Both clients must find their own name as the blue leader, although the server has
            // Boris on the red side.
            Assert.Equal(name, client.Latest<sn_guildwar_leader_info>().Blue_team_leader_nickname);
            sn_guildwar_freeforall_update state = client.Latest<sn_guildwar_freeforall_update>();
            // The Moths' lead is in the blue points for Anna and in the red points for Boris.
            Assert.Equal(leads, state.Blue_guild_point > state.Red_guild_point);
        }
    }

    /// <summary>A war without an attack has no winner and gives no reward. Players who are late can still enter.</summary>
    [Fact]
    public void A_war_without_a_blow_has_no_winner_and_pays_nobody()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        // The same two guilds fight twice. The first war has no hit and the second has one, which
        // is the only difference between the two rounds.
        foreach (bool fights in new[] { false, true })
        {
            BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, moths, bees);
            EnterWar(anna, war);
            // Long enough for waiting and countdown, so Anna leaves a fight that is already
            // running.
            Pass(TimeSpan.FromSeconds(45));
            anna.Send(new ardo_msg_area.cq_zone_leave());
            EnterZone(anna, 0);
            // For a minute after the start nobody is there, but the war must not end because of that.
            Pass(TimeSpan.FromSeconds(20));
            EnterWar(boris, war);
            Pass(TimeSpan.FromSeconds(5));
            // The war is still running although its only player had left the zone and nobody came
            // for 20 seconds.
            Assert.Equal(BattleSlotState_e.Game, Slots(anna, moths).Single(slot => slot.Battleslotinfo_db_id == war.Battleslotinfo_db_id).Battle_slot_state);
            if (fights)
            {
                // Boris has to strike, because Anna is no longer in the zone of the war.
                Game.Do(() => Strike("Boris"));
                // Boris is the last member of his guild, so leaving would end the guild and the war.
                Assert.Equal(ResultCode_e.GUILD_CANT_DISBAND_BATTLE, boris.Refused<sa_guild_command_result>(new cq_guild_leave()));
            }
            Pass(TimeSpan.FromMinutes(5));
            // A war that wasn't fought disappears from the list, while one that was fought stays
            // there with its result.
            Assert.Equal(fights, Slots(boris, bees).Exists(slot => slot.Battleslotinfo_db_id == war.Battleslotinfo_db_id));
            // Wars and points add up over both rounds. The count is 1 after the second round only
            // because the first one added nothing.
            Assert.Equal((fights ? 1 : 0, fights), (Guild(moths).Wars.All, Points("Anna") > 0 && Points("Boris") > 0));
            // The message about the end is sent in either case. A winner with the id 0 means that
            // nobody has won.
            Assert.Equal(fights, boris.Expect<sn_guildwar_freeforall_gameend>().Win_guild_db_id != 0);
            EnterZone(boris, 0);
        }
    }

    /// <summary>
    /// Bots fight each other, but don't attack a player who stays at the start. A player who has just revived is protected for a few seconds, too.
    /// </summary>
    [Fact]
    public void The_coasts_people_leave_alone_whoever_rests_where_his_side_begins()
    {
        using TestClient anna = Play("Anna");
        (long moths, long bees) = (Found("Anna", "Moths"), 0);
        // The Bees have no members, so whoever fights for them in this war is a bot.
        Game.Do(() => bees = Game.Get<GuildRegistry>().Add("Bees").Id);
        BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, moths, bees);
        EnterWar(anna, war);
        Avatar annas = AvatarOf("Anna");
        // While the guilds gather, nobody can be hit.
        Assert.False(annas.Zone.Run!.AllowsHit(annas, annas));
        // 40 of these seconds go to waiting and countdown, which leaves about a minute in which
        // the bots fight.
        Pass(TimeSpan.FromSeconds(100));
        GuildWar now = Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!;
        // The points show that the bots did fight each other. Without that check, Anna's full
        // health could also mean that nothing happened at all.
        Assert.Equal((annas.MaxHp, true), (annas.Hp, now.BluePoints + now.RedPoints > 0));

        Avatar foe = annas.Zone.Avatars.First(annas.IsEnemy);
        // The first argument of Damage is the one who is hit, the second the one who strikes. A
        // million is more health than Anna has, so she falls at once.
        Game.Do(() => HitResolver.Damage(annas, foe, 1_000_000));
        Pass(TimeSpan.FromSeconds(1));
        Assert.False(annas.IsDead);
        bool MayBeStruck() => annas.Zone.Run!.AllowsHit(foe, annas);
        // One second after the fall she is alive and can't be hit. Five seconds later the
        // protection is over, so it ends somewhere between the two checks.
        Assert.False(MayBeStruck());
        Pass(TimeSpan.FromSeconds(5));
        Assert.True(MayBeStruck());
    }

    /// <summary>
    /// A player falls while nothing can be written to the disk and must still revive when the disk
    /// has room again. The second half checks the place where she revives.
    /// </summary>
    [Fact]
    public void Whoever_falls_on_a_full_disk_rises_all_the_same()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, Found("Anna", "Moths"), Found("Boris", "Bees"));
        EnterWar(anna, war);
        EnterWar(boris, war);
        Pass(TimeSpan.FromSeconds(45));
        FullDisk.Is(true, Game);
        Game.Do(() => HitResolver.Damage(AvatarOf("Anna"), AvatarOf("Boris"), 1_000_000));
        // Checked while the disk is still full, to make sure that the fall itself has taken effect
        // and there is something to revive from.
        Assert.True(AvatarOf("Anna").IsDead);
        FullDisk.Is(false, Game);
        Pass(1);
        Assert.False(AvatarOf("Anna").IsDead);
        // A revived character must not stand inside another one.
        Position own = AvatarOf("Anna").Position;
        // Boris is put on the spot where Anna has revived, so that her next revival finds it
        // occupied.
        Game.Do(() => AvatarOf("Boris").Position = own);
        Game.Do(() => HitResolver.Damage(AvatarOf("Anna"), AvatarOf("Boris"), 1_000_000));
        Pass(1);
        // She must be at least half a metre away from Boris, but still near her side's start.
        Assert.InRange(AvatarOf("Anna").Position.DistanceTo(own), 0.5, 5);
    }

    /// <summary>
    /// The decisive hit lands while the disk is full: the last hit of the overtime, or the hit that destroys the territory's lamp. The attacker's side must
    /// still win.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_blow_that_decides_a_fight_counts_on_a_full_disk(bool isForBeacon)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        if (isForBeacon)
        {
            // The Moths come first in the list, and Anna and Boris are taken to the zone by the
            // helper.
            GatherAtBeacon([moths, bees], anna, boris);
            Pass(TimeSpan.FromSeconds(45));
        }
        else
        {
            BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, moths, bees);
            EnterWar(anna, war);
            EnterWar(boris, war);
            Pass(TimeSpan.FromSeconds(60));
            // Without the bots nobody else can score, so the tie that is set below lasts until the
            // overtime.
            SendCompanyHome();
            // A war without a hit has no winner. The points are set only after this hit, so
            // whatever it earns can't break the tie.
            Game.Do(() => Strike("Anna"));
            Game.Do(() => (Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!.BluePoints, Game.Get<GuildWars>()
                .Find(war.Battleslotinfo_db_id)!.RedPoints) = (5, 5));
            // Together with the 60 seconds above this makes 165, a little more than the 160 of a
            // regular war. With 5 points on each side the war isn't decided and goes into
            // overtime.
            Pass(TimeSpan.FromSeconds(105));
            Assert.Equal(Event_Zone_Step_e.SuddenDeath, AvatarOf("Anna").Zone.Run!.Step);
        }
        (Avatar annas, Avatar boriss) = (AvatarOf("Anna"), AvatarOf("Boris"));
        // Returns null if the zone has no such creature, as in the guild war. The decisive hit
        // uses this: it goes to the lamp if there is one, and to Boris otherwise.
        Creature? Part(int kind) => annas.Zone.Creatures.FirstOrDefault(part => part.Row.Meta_id == kind);
        // The lamp can't be attacked while the gate stands. Boris destroys the gate, so it is only
        // the hit on the lamp that speaks for Anna's side.
        if (isForBeacon)
            Game.Do(() => HitResolver.Damage(Part(Gate)!, boriss, 1_000_000_000));
        FullDisk.Is(true, Game);
        // The damage equals the lamp's whole health, so one hit is enough. Three seconds pass
        // before the disk has room again, so the war has to cope with its end while nothing can be
        // stored.
        Game.Do(() => HitResolver.Damage((Unit?)Part(Lamp) ?? boriss, annas, 1_000_000_000));
        Pass(TimeSpan.FromSeconds(3));
        FullDisk.Is(false, Game);
        Pass(TimeSpan.FromSeconds(10));
        // The loser's client is asked, and it must name the Moths as the winner too.
        Assert.Equal(moths, boris.Expect<sn_guildwar_freeforall_gameend>().Win_guild_db_id);
    }

    /// <summary>The place of a disconnected player is kept for a while. Then another member may take it.</summary>
    [Fact]
    public void Whoever_stays_away_keeps_nobody_out_of_a_war()
    {
        using TestClient anna = Play("Anna"), carla = Play("Carla"), dora = Play("Dora"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        // The Moths now have three members for two places. Anna and Carla take them, so Dora has
        // to wait for one to become free.
        Game.Do(() =>
        {
            foreach (string name in new[] { "Carla", "Dora" })
                Game.Get<GuildMembers>().Join(Game.Get<GuildRegistry>().Find(moths)!, Game.Accounts.FindCharacter(name)!);
        });
        BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, moths, bees);
        EnterWar(anna, war);
        EnterWar(carla, war);
        // Carla's connection is closed without leaving the war, which is what a lost connection
        // looks like to the server.
        m_clients.Remove(carla);
        Close(carla);
        // After 25 seconds her place is still kept and Dora is refused. After 35 Dora gets in, so
        // the limit lies between the two.
        Pass(TimeSpan.FromSeconds(25));
        cq_guildwar_join wish = new() { Battleslot_db_id = war.Battleslotinfo_db_id };
        Assert.Equal(ResultCode_e.MAKE_GUILDWAR_ZONE, dora.Refused<sa_guildwar_join>(wish));
        Pass(TimeSpan.FromSeconds(10));
        EnterWar(dora, war);
        // Carla has lost her place for good: Anna and Dora fill the side, so she is refused like
        // any other member who comes too late.
        Assert.Equal(ResultCode_e.MAKE_GUILDWAR_ZONE, Keep(Play("Carla", Find("Carla").Id)).Refused<sa_guildwar_join>(wish));
    }

    /// <summary>
    /// Carla leaves early. Dora is removed from her guild during the war and joins the winners. Both are paid for the time in which they fought, as members of
    /// the side for which they fought.
    /// </summary>
    [Fact]
    public void A_war_pays_for_the_time_and_the_side_that_somebody_has_fought()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla"), dora = Play("Dora");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        Game.Do(() =>
        {
            // With TakesAll an application makes somebody a member at once. Dora needs this below,
            // where she applies in the middle of the war and must be a member directly afterwards.
            Game.Get<GuildRegistry>().Find(moths)!.TakesAll = true;
            Game.Get<GuildMembers>().Join(Game.Get<GuildRegistry>().Find(moths)!, Game.Accounts.FindCharacter("Carla")!);
            Game.Get<GuildMembers>().Join(Game.Get<GuildRegistry>().Find(bees)!, Game.Accounts.FindCharacter("Dora")!);
        });
        BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, moths, bees);
        foreach (TestClient client in new[] { anna, boris, carla, dora })
            EnterWar(client, war);
        Pass(TimeSpan.FromSeconds(45));
        // A lead of 500 points leaves no doubt that the Moths win, whatever the others do until
        // the end.
        Score(war, moths, 500);
        carla.Send(new ardo_msg_area.cq_zone_leave());
        EnterZone(carla, 0);
        Pass(TimeSpan.FromSeconds(60));
        // Boris is the master of the Bees and may remove Dora. She stays in the zone and goes on
        // fighting for the side with which she came.
        boris.Ask<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = Find("Dora").Id });
        dora.Ask<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = moths });
        Assert.Contains(Guild(moths).Members, member => member.Name == "Dora");
        // 45 + 60 + 120 seconds are more than the 160 of a war, so it is over now.
        Pass(TimeSpan.FromMinutes(2));
        Assert.Equal(moths, Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!.Winner);
        (long all, long losers) = (Points("Anna"), Points("Boris"));
        // Anna gets the full reward of at least 100. Carla left after 45 seconds, of which 40 were
        // waiting and countdown, so she is paid for only a few seconds of the 120 and gets a small
        // part.
        Assert.True(all >= 100 && Points("Carla") is > 0 and < 30, $"{all}, {Points("Carla")}");
        // Dora isn't in that guild any more, so her reward comes by mail.
        Ardo.Realm.Social.Letter letter = Find("Dora").Get<Ardo.Realm.Social.Inbox>().Letters.Last(one => one.FormId == GuildMail.Parted);
        // Dora's wallet stays empty and the letter holds as much as Boris got. She is paid as a
        // loser, although she belongs to the winners by now.
        Assert.Equal((0L, losers), (Points("Dora"), (long)Assert.Single(letter.Rewards).Value));
        sn_guildwar_freeforall_gameend end = dora.Expect<sn_guildwar_freeforall_gameend>();
        // In Dora's result her own guild is still the Bees, with the same points as in the letter.
        Assert.Equal((bees, losers), (end.Own_guild_db_id, (long)end.Guild_point));
        // Only winners who were present for half of the time get items, by mail and as shown in the result.
        Assert.Equal([1, 0, 0], new[] { anna, boris, dora }.Select((client, i) => i == 2 ? end.Reward_meta_id
            : client.Expect<sn_guildwar_freeforall_gameend>().Reward_meta_id));
        // Carla is on the winners' side, but was there for too short a time, so only Anna receives
        // the letter with the items.
        Assert.Equal([true, false, false, false], new[] { "Anna", "Boris", "Carla", "Dora" }.Select(name =>
            Find(name).Get<Ardo.Realm.Social.Inbox>().Letters.Exists(one => one.FormId == GuildMail.Spoils)));
    }

    /// <summary>Anna takes part with two characters of her account.</summary>
    [Fact]
    public void One_person_is_paid_once_however_many_characters_have_fought()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        BattleSlotInfo war = Begin(GuildWarType_e.FreeForAll, moths, bees);
        EnterWar(boris, war);
        EnterWar(anna, war);
        Pass(TimeSpan.FromSeconds(45));
        Score(war, moths, 500);
        // Anna's first character has now been in the war for 95 seconds, long enough to have
        // earned something of its own.
        Pass(TimeSpan.FromSeconds(50));
        m_clients.Remove(anna);
        using TestClient other = new(Host.Realm);
        // The same account logs in from a second client, and the character made next belongs to it
        // as well.
        other.Login("Anna");
        long second = other.MakeWarrior("Annika", RealmHost.Warrior);
        EnterZone(Keep(other), second);
        // The new character has to be in the Moths to enter the war on the same side as the first.
        Game.Do(() => Game.Get<GuildMembers>().Join(Game.Get<GuildRegistry>().Find(moths)!, Game.Accounts.FindCharacter(second)!));
        EnterWar(other, war);
        Pass(TimeSpan.FromMinutes(2));
        Assert.Equal(moths, Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!.Winner);
        // Makes sure that the second character counts as a fighter. Otherwise the next check would
        // hold without testing anything.
        Assert.Contains(second, Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!.Fighters);
        // Exactly one of the two characters may have points. Which one it is doesn't matter here.
        Assert.Single(new[] { Points("Anna"), Points("Annika") }, points => points > 0);
    }

    /// <summary>
    /// A war arranged by bots appears in the list, but takes no slot. The second half removes a
    /// guild and checks that its opponent gets the slot back.
    /// </summary>
    [Fact]
    public void The_coasts_war_leaves_room_for_a_challenge_and_a_guild_that_ends_takes_its_wars_back()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        Pass(TimeSpan.FromMinutes(2));
        Assert.Single(Slots(anna, moths));
        long war = anna.Ask<sa_guildwar_challenge>(
            new cq_guildwar_challenge { Other_guild_db_id = bees, Type = GuildWarType_e.HUNT, Start_time_index = 1 }).Battleslotinfo_db_id;
        // The Bees have two wars in the list, one from the bots and one from the challenge. Only
        // the challenge uses their single slot, which leaves none free.
        Assert.Equal((2, 0), (Slots(boris, bees).Count, FreeSlots(bees)));
        Game.Do(() => Game.Get<GuildWars>().RemoveGuild(Game.Get<GuildRegistry>().Find(moths)!));
        // The war with the removed guild is gone from the Bees' list, and the slot it used is free
        // again.
        Assert.Equal((false, 1), (Slots(boris, bees).Exists(slot => slot.Battleslotinfo_db_id == war), FreeSlots(bees)));

        int FreeSlots(long guild) => Game.Read(() => Game.Get<GuildWars>().FreeSlots(Game.Get<GuildRegistry>().Find(guild)!));
    }

    /// <summary>
    /// Nobody fights in three territory wars: first for a territory without an owner, then for one with an owner, and in the third a player comes late. Each
    /// time the owner stays the same and the bids are returned.
    /// </summary>
    [Fact]
    public void A_beacon_that_nobody_fights_for_stays_as_it_is_and_bids_go_back()
    {
        using TestClient anna = Play("Anna");
        (long moths, long owls) = (Found("Anna", "Moths"), 0);
        Game.Do(() => owls = Game.Get<GuildRegistry>().Add("Owls").Id);
        // Add returns false for an id that is already there, so each round must bring a war with a
        // new id. The number of ids also tells which round it is.
        HashSet<long> fights = [];
        // A holder of 0 means that the territory has no owner.
        foreach (long holder in new[] { 0, owls, owls })
        {
            Pass(Next(Schedule(anna).Bid_begin));
            Game.Do(() =>
            {
                // Owner and bid are entered directly, without a request, so the bid isn't taken
                // from the guild's gold.
                Game.Get<Territories>().Of(Beacon).Holder = holder;
                Territories.Add(Game.Get<Territories>().Of(Beacon), new(moths, 10, true));
            });
            // Two minutes into the war, which is listed among the territory wars and not among the
            // guild wars.
            Pass(Next(Schedule(anna).War_begin) + TimeSpan.FromMinutes(2));
            TerritoryBattleSlotInfo fight = Assert.Single(
                anna.Ask<sa_guildwar_battleslots>(new cq_guildwar_battleslots { Guild_db_id = moths }).Territory_battle_slots);
            Assert.True(fights.Add(fight.Battleslotinfo_db_id));
            if (fights.Count == 3)
            {
                // Only in the third round does Anna enter, two minutes late. Her presence alone,
                // without a hit, must not change the result.
                anna.Ask<sa_territorywar_join>(new cq_territorywar_join { Territorywar_zone_meta_id = 5000 + Beacon });
                EnterZone(anna, 0);
            }
            Pass(Next(Schedule(anna).War_end));
            long? now = Game.Read<long?>(() => Game.Get<Territories>().Of(Beacon).Holder);
            // The guild starts without gold and the bids weren't charged, so each returned bid
            // adds 10: 10, 20 and 30 after the three rounds. Nobody fought, so there are no points
            // either.
            Assert.Equal((holder, 10L * fights.Count, 0L), (now, Guild(moths).Gold, Points("Anna")));
        }
    }

    /// <summary>
    /// Boris asks for the map once. Later checks read the latest message without asking again, so
    /// they hold only if the server sends the change by itself.
    /// </summary>
    [Fact]
    public void An_open_map_shows_a_guild_the_bids_of_the_alliance_that_it_joins_and_leaves()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        Pass(TimeSpan.FromSeconds(2));
        Alliance? alliance = null;
        Game.Do(() =>
        {
            // The Moths' bid counts for the whole alliance, so the rank that the Bees see depends
            // only on whether they are in it.
            alliance = Game.Get<AllianceRegistry>().Add("Wings");
            Game.Get<AllianceManagement>().Enter(alliance, Game.Get<GuildRegistry>().Find(moths)!, GuildGrade_e.Master);
            Territories.Add(Game.Get<Territories>().Of(Beacon), new(moths, 10, true));
        });
        // The Bees aren't in an alliance yet, so the rank is 0 although there is a bid.
        Assert.Equal(0, Assert.Single(Map(boris).Infos).Alliance_bid_rank);
        Game.Do(() => Game.Get<AllianceManagement>().Enter(alliance!, Game.Get<GuildRegistry>().Find(bees)!, GuildGrade_e.Normal));
        Assert.Equal(1, Assert.Single(boris.Latest<sa_territory_world_info>().Infos).Alliance_bid_rank);
        Game.Do(() => Game.Get<AllianceManagement>().RemoveGuild(alliance!, bees, GuildEvent_e.ALLIANCE_LEFT));
        Assert.Equal(0, Assert.Single(boris.Latest<sa_territory_world_info>().Infos).Alliance_bid_rank);
    }

    /// <summary>Players can't bid in a guild that a bot leads. The guild bids by itself once it has players, and has to defend what it holds.</summary>
    [Fact]
    public void A_guild_of_the_coast_fights_for_beacons_if_it_has_players()
    {
        using TestClient anna = Play("Anna");
        // In this small world, only one of the coast's guilds has its master.
        Game.Do(() => Game.Accounts.Rename(Game.Get<Ardo.Realm.Bots.BotCharacters>().All[0], "Saffron"));
        Pass(TimeSpan.FromSeconds(10));
        long[] coast = Game.Read<long[]>(() => [.. Game.Get<BotGuilds>().All.Select(guild => guild.Id)]);
        Assert.Equal(2, coast.Length);
        // Without players no guild bids. Once Anna is in the second guild, that guild bids first
        // and the other one follows. If the second guild holds the territory, only the other one
        // bids, as the owner doesn't bid for what it has.
        foreach ((bool hasPlayers, long holder, long[] bidders) in new (bool, long, long[])[]
            { (false, 0, []), (true, 0, [coast[1], coast[0]]), (true, coast[1], [coast[0]]) })
        {
            Game.Do(() =>
            {
                if (hasPlayers && holder == 0)
                    Game.Get<GuildMembers>().Join(Game.Get<GuildRegistry>().Find(coast[1])!, Game.Accounts.FindCharacter("Anna")!);
                // Moving the round's beginning 40 minutes back brings it to the end of the
                // bidding, so two seconds are enough instead of a long wait. The next lines also
                // clear what the previous case has left.
                TerritoryState plan = Game.Get<Territories>().State;
                (plan.Round, plan.Phase) = (Game.Now - TimeSpan.FromMinutes(40), TerritoryPhase.Bidding);
                Territory territory = Game.Get<Territories>().Of(Beacon);
                (territory.Holder, territory.Bids, territory.Sides) = (holder, [], []);
            });
            Pass(TimeSpan.FromSeconds(2));
            // The order is compared too, so the guild with players must come first.
            Game.Do(() => Assert.Equal(bidders, Game.Get<Territories>().Of(Beacon).Bids.Select(bid => bid.Guild)));
        }
    }

    /// <summary>
    /// Five guilds bid and three places remain. The test fixes only the highest bid, not which two
    /// of the others are chosen.
    /// </summary>
    [Fact]
    public void The_highest_bid_fights_for_a_beacon_and_two_of_the_others()
    {
        List<long> guilds = [];
        Game.Do(() =>
        {
            foreach (int money in (int[])[10, 20, 30, 40, 50])
            {
                guilds.Add(Game.Get<GuildRegistry>().Add($"Bid{money}").Id);
                // Index ^1 is the guild that was added just before. The bids add up to 150 and
                // aren't taken from any gold.
                Territories.Add(Game.Get<Territories>().Of(Beacon), new(guilds[^1], money, true));
            }
            TerritoryState plan = Game.Get<Territories>().State;
            (plan.Round, plan.Phase) = (Game.Now - TimeSpan.FromMinutes(40), TerritoryPhase.Bidding);
        });
        Pass(TimeSpan.FromSeconds(2));
        Game.Do(() =>
        {
            List<TerritoryBid> bids = Game.Get<Territories>().Of(Beacon).Bids;
            Assert.Equal((3, guilds[^1]), (bids.Count, bids[0].Guild));
            // Whatever isn't kept as a bid must have been returned. If, for example, 50, 40 and 30
            // stay, the kept sum is 120 and the guilds have 30 gold together. The equation holds
            // for any choice.
            Assert.Equal(150 - bids.Sum(bid => bid.Money), guilds.Sum(guild => Game.Get<GuildRegistry>().Find(guild)!.Gold));
        });
    }

    [Fact]
    public void A_beacons_fight_that_begins_late_has_all_of_its_time()
    {
        using TestClient anna = Play("Anna");
        long moths = Found("Anna", "Moths");
        Pass(Next(Schedule(anna).Bid_begin));
        Game.Do(() => Territories.Add(Game.Get<Territories>().Of(Beacon), new(moths, 10, true)));
        Pass(Next(Schedule(anna).Bid_end));
        // Noted before the clock jumps, because the delayed war has another start time.
        long planned = Schedule(anna).War_begin;
        // The server is shut down at the time when the war would begin.
        Clock.Advance(TimeSpan.FromMinutes(10));
        Host.Restart();
        using TestClient again = Back("Anna");
        Pass(TimeSpan.FromSeconds(2));
        TerritoryBattleSlotInfo fight = Assert.Single(
            again.Ask<sa_guildwar_battleslots>(new cq_guildwar_battleslots { Guild_db_id = moths }).Territory_battle_slots);
        // Part of the ten minutes lies before the planned start, and the war is delayed by the
        // rest, about five minutes. A start that was left at the planned time would give 0 here.
        Assert.InRange(TimeSpan.FromTicks(fight.Start_time - planned).TotalMinutes, 4.9, 7);
    }

    /// <summary>
    /// The clock goes to the next day, back again and once more forward. The reward for the second
    /// day may come only the first time.
    /// </summary>
    [Fact]
    public void A_clock_that_is_set_back_pays_no_keeper_twice()
    {
        // The character must exist for the guild and its letters, but Anna isn't online while the
        // rewards are given.
        Play("Anna").Dispose();
        long moths = Found("Anna", "Moths");
        // Set here and not in World(), so that the other tests have no letters from this reward.
        Game.Data.Find<territory_data>(Beacon)!.Item_reward_list = [new() { Period = 1, Meta_id = 9741 }];
        Game.Do(() => (Game.Get<Territories>().Of(Beacon).Holder, Game.Get<Territories>().Of(Beacon).Since) = (moths, Game.Now));
        int[] letters = new int[4];
        // The days are steps from one round to the next, so the clock stands at day 0, 1, 0 and 1.
        foreach ((int i, int days) in new[] { 0, 1, -1, 1 }.Index())
        {
            Clock.Advance(TimeSpan.FromDays(days));
            Host.Restart();
            Pass(2);
            letters[i] = Find("Anna").Get<Ardo.Realm.Social.Inbox>().Letters.Count;
        }
        // The one letter comes on the first arrival at day 1. Neither the step back nor the second
        // arrival adds another.
        Assert.Equal([0, 1, 1, 1], letters);
    }

    /// <summary>
    /// The territory changes its owner while Anna is offline. She gets the message at her next
    /// login and not a second time.
    /// </summary>
    [Fact]
    public void Whoever_was_away_reads_once_what_became_of_the_beacon()
    {
        long moths = 0;
        // The block ends Anna's connection, so she is away when the war is settled.
        using (TestClient anna = Play("Anna"))
            moths = Found("Anna", "Moths");
        using TestClient boris = Play("Boris");
        long bees = Found("Boris", "Bees");
        Game.Do(() =>
        {
            Territory territory = Game.Get<Territories>().Of(Beacon);
            (territory.War, territory.Holder, territory.Sides, territory.IsFought, territory.Points[bees]) = (77, moths, [moths, bees], true, 90);
            // Settle is called directly on a war put together by hand: the Moths hold the
            // territory, the Bees have 90 points and the lamp is destroyed, so the Bees win.
            Game.Get<Territories>().Settle(Game.Get<Territories>().RowAt(5000 + Beacon)!, isLampDown: true);
        });
        Assert.Equal(bees, boris.Expect<sn_guildwar_gameend>().Win_guild_db_id);
        foreach (bool isNews in new[] { true, false })
        {
            using TestClient back = Play("Anna", Find("Anna").Id);
            // This request waits for its answer, so messages sent before that answer have arrived
            // when the next line looks for one.
            Slots(back, moths);
            Assert.Equal(isNews, back.Has(Id_e.sn_guildwar_gameend));
            // If no news is expected, the left side is already true and Expect isn't called, as it
            // would look for a message that doesn't come.
            Assert.True(!isNews || back.Expect<sn_guildwar_gameend>() is { Battleslot.Is_win: false, Battleslot.Other_guild_info.Name: "Bees" });
        }
    }

    [Fact]
    public void Flag_is_captured_gives_points_and_can_be_destroyed()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        BattleSlotInfo war = Begin(GuildWarType_e.Occupation, moths, bees);
        EnterWar(anna, war);
        EnterWar(boris, war);
        Pass(TimeSpan.FromSeconds(35));
        (Avatar annas, Avatar boriss) = (AvatarOf("Anna"), AvatarOf("Boris"));
        // Single also checks that the zone has no other creature, as its spawner list contains
        // only the flag.
        Creature flag = annas.Zone.Creatures.Single();
        // Without the bots nobody else can take the flag or attack Anna while she stands beside
        // it.
        SendCompanyHome();
        Game.Do(() => annas.Position = flag.Position);
        // With the 35 seconds above this makes 50, about 10 more than waiting and countdown take.
        // In that time Anna captures the flag just by standing there, and it brings her side
        // points.
        Pass(TimeSpan.FromSeconds(15));
        Assert.Equal((annas.Side, true), (flag.Side, Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!.BluePoints > 0));
        Assert.True(boriss.IsEnemy(flag) && !annas.IsEnemy(flag));
        Game.Do(() =>
        {
            // Anna moves away first, so that she doesn't win the flag back by standing there.
            annas.Position = annas.Position with { X = 40 };
            // The flag has just become neutral. A second hit at that moment must neither change its owner nor destroy it.
            HitResolver.Damage(flag, boriss, 1_000_000);
            // The second hit comes by the zone's timer a tenth of a second later, within the one
            // second that passes next.
            annas.Zone.After(TimeSpan.FromMilliseconds(100), () => HitResolver.Damage(flag, boriss, 1_000_000));
        });
        Pass(TimeSpan.FromSeconds(1));
        // Side 0 means that the flag belongs to nobody.
        Assert.Equal((0L, false), (flag.Side, flag.IsDead));
        // A dead player revives at his side's start after a while.
        Game.Do(() => HitResolver.Damage(annas, boriss, 1_000_000));
        Assert.True(annas.IsDead);
        Pass(TimeSpan.FromSeconds(9));
        // 20 is the X of the first starting place in World(). It is rounded because the player may
        // stand slightly beside it.
        Assert.Equal((false, 20.0), (annas.IsDead, Math.Round(annas.Position.X)));
    }

    /// <summary>
    /// Follows a territory through a whole round: bids, a restart, the choice of the fighters, the
    /// war, and what the new owner gets and may do. The steps depend on each other, so their order
    /// matters.
    /// </summary>
    [Fact]
    public void The_highest_bid_stays_the_others_come_back_and_whoever_lights_the_beacon_keeps_it()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        Game.Do(() =>
        {
            foreach (long id in new[] { moths, bees })
            {
                Guild guild = Game.Get<GuildRegistry>().Find(id)!;
                (guild.Gold, guild.Stamps) = (100, 10);
                // Each guild leads an alliance of its own, so both may bid and they compete with
                // each other.
                Game.Get<AllianceManagement>().Enter(Game.Get<AllianceRegistry>().Add("Alliance" + id), guild, GuildGrade_e.Master);
            }
        });
        Pass(Next(Schedule(anna).Bid_begin));
        int zone = 5000 + Beacon;
        // The two limits are tested one step outside: 9 is below the smallest bid of 10, and 101
        // is more than the 100 gold of the guild.
        Assert.Equal(ResultCode_e.TERRITORY_BID_LOW_MONEY, anna.Refused<sa_territory_bid>(new cq_territory_bid { Zone_meta_id = zone, Money = 9 }));
        Assert.Equal(ResultCode_e.TERRITORY_BID_NO_MONEY, anna.Refused<sa_territory_bid>(new cq_territory_bid { Zone_meta_id = zone, Money = 101 }));
        anna.Ask<sa_territory_bid>(new cq_territory_bid { Zone_meta_id = zone, Money = 60 });
        // The new bid replaces the old one. After the first only 40 gold are left, so a bid of 90
        // is possible only because the 60 count towards it.
        anna.Ask<sa_territory_bid>(new cq_territory_bid { Zone_meta_id = zone, Money = 90 });
        boris.Ask<sa_territory_bid>(new cq_territory_bid { Zone_meta_id = zone, Money = 50 });
        // 100 - 90 = 10 and 100 - 50 = 50: each guild has paid its last bid and nothing more.
        Assert.Equal((10L, 50L), (Guild(moths).Gold, Guild(bees).Gold));
        // Two other guilds have bid more than the Bees, and a third one with the highest bid has been disbanded.
        Game.Do(() =>
        {
            Territory territory = Game.Get<Territories>().Of(Beacon);
            foreach (string name in new[] { "Owls", "Newts" })
                Territories.Add(territory, new(Game.Get<GuildRegistry>().Add(name).Id, 70, false));
            Guild ended = Game.Get<GuildRegistry>().Add("Gnats");
            Territories.Add(territory, new(ended.Id, 95, false));
            // Removing the guild also removes its bid of 95. If it stayed, the Moths wouldn't have
            // the highest bid any more.
            Game.Get<GuildWars>().RemoveGuild(ended);
        });
        // The restart comes between bidding and its end, so the bids have to be read back from
        // what was stored.
        Host.Restart();
        using TestClient again = Back("Anna");
        Pass(Next(Schedule(again).Bid_end));
        // The bids are now 90, 70, 70 and 50 for three places. The Bees are the fourth and get
        // their 50 back, while the Moths' 90 stay paid.
        Assert.Equal((10L, 100L), (Guild(moths).Gold, Guild(bees).Gold));

        // Next adds two seconds, so this stops about 18 seconds before the war, while the players
        // can already enter.
        Pass(Next(Schedule(again).War_begin) - TimeSpan.FromSeconds(20));
        TerritoryBattleSlotInfo slot = Assert.Single(
            again.Ask<sa_guildwar_battleslots>(new cq_guildwar_battleslots { Guild_db_id = moths }).Territory_battle_slots);
        again.Ask<sa_guildwar_join>(new cq_guildwar_join { Is_territorywar = true, Battleslot_db_id = slot.Battleslotinfo_db_id });
        EnterZone(again, 0);
        Pass(TimeSpan.FromSeconds(40));
        Avatar annas = AvatarOf("Anna");
        (Creature gate, Creature lamp) = (annas.Zone.Creatures.Single(part => part.Row.Meta_id == Gate),
            annas.Zone.Creatures.Single(part => part.Row.Meta_id == Lamp));
        // The lamp is protected by the gate and becomes an enemy only when the gate has fallen.
        Assert.Equal((true, false), (annas.IsEnemy(gate), annas.IsEnemy(lamp)));
        // Noted before the war is won, because the territory's buff raises the owner's health by
        // 50.
        int health = annas.MaxHp;
        // The damage is as much as the gate's whole health, so one hit destroys it. The lamp falls
        // in the same way below.
        Game.Do(() => HitResolver.Damage(gate, annas, 1_000_000_000));
        Assert.True(annas.IsEnemy(lamp));
        Game.Do(() => HitResolver.Damage(lamp, annas, 1_000_000_000));
        sn_guildwar_gameend end = again.Expect<sn_guildwar_gameend>();
        // The territory had no owner, so this isn't counted as a defence.
        Assert.Equal((moths, GuildWarType_e.TerritoryWar, true), (end.Win_guild_db_id, end.Battleslot.Guildwar_type, end.Battleslot.Other_is_blue_team));
        territory_info kept = Assert.Single(Map(again).Infos);
        // The name, the 100 points of a winner and the higher health show that ownership, reward
        // and buff have all reached the player.
        Assert.Equal(("Moths", 100L, health + 50), (kept.Owner_guild_name, Points("Anna"), annas.MaxHp));
        // Each morning the owner's alliance gets a reward.
        Pass(TimeSpan.FromSeconds(2));
        Clock.Advance(TimeSpan.FromDays(1));
        Pass(TimeSpan.FromSeconds(2));
        Assert.Equal((RealmHost.Potion, 3), Assert.Single(again.Ask<sa_guild_storage>(new cq_guild_storage { Alliance_storage = true }).Items) is { } gift
            ? (gift.Item_meta_id, gift.Item_count) : default);
        // The gate goes from level 1 to level 2, the last one in World().
        Assert.Equal(2,
            again.Ask<sa_territory_facility_enhance>(
                new cq_territory_facility_enhance { Zone_meta_id = zone, Facility_type = FacilityType.Door1 }).Infos[0].Level);
        // There is no level 3, so the same request is refused now.
        Assert.Equal(ResultCode_e.TERRITORY_CANT_USE,
            again.Refused<sa_territory_facility_enhance>(new cq_territory_facility_enhance { Zone_meta_id = zone, Facility_type = FacilityType.Door1 }));
    }

    /// <summary>The guild has outbid others and gets a place in the war. If it withdraws or doesn't fight, its gold is lost.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_outbid_others_leaves_his_gold_there_when_he_does_not_fight(bool withdraws)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        Pass(Next(Schedule(anna).Bid_begin));
        Game.Do(() =>
        {
            Territory territory = Game.Get<Territories>().Of(Beacon);
            GuildRegistry book = Game.Get<GuildRegistry>();
            // The bids are 70, 70, 60 and 50 for three places. The Moths take the third one and
            // outbid only the Bees, who come away empty.
            foreach ((Guild guild, long money) in new[] { (book.Add("Owls"), 70), (book.Add("Newts"), 70), (book.Find(moths)!, 60), (book.Find(bees)!, 50) })
            {
                Game.Get<AllianceManagement>().Enter(Game.Get<AllianceRegistry>().Add($"All {guild.Name}"), guild, GuildGrade_e.Master);
                Territories.Add(territory, new(guild.Id, money, true));
            }
        });
        Pass(Next(Schedule(anna).Bid_end));
        // The bids weren't charged here, so gold appears only where one is returned: 50 for the
        // Bees, nothing for the Moths.
        Assert.Equal((0L, 50L), (Guild(moths).Gold, Guild(bees).Gold));
        if (withdraws)
            anna.Ask<sa_alliance_leave>(new cq_alliance_leave());
        else
            Pass(Next(Schedule(anna).War_end));
        // Returned gold would show as 60 here, whether the guild has left its alliance or has just
        // not come to the war.
        Assert.Equal(0L, Guild(moths).Gold);
        Game.Do(() => Assert.DoesNotContain(Game.Get<Territories>().Of(Beacon).Bids, bid => bid.Guild == moths));
    }

    /// <summary>
    /// A team id combines a bit for the kind of unit it fights with the number of its side. Players
    /// carry the bit for monsters and guards the one for players.
    /// </summary>
    [Fact]
    public void Guards_fight_everybody_but_their_own_side()
    {
        TeamId Player(int side) => new((1L << (int)UnitType_e.Monster) | TeamId.Side(side));
        TeamId guard = new((1L << (int)UnitType_e.Pc) | TeamId.Side(1));
        // The guard is on side 1. It spares only its own side, while side 2 and side 0, which is
        // no side at all, are enemies. Both directions are checked, because each one uses the bits
        // of a different team id.
        foreach ((int side, bool fights) in new[] { (1, false), (2, true), (0, true) })
        {
            Assert.Equal(fights, guard.IsEnemy(Player(side), UnitType_e.Pc));
            Assert.Equal(fights, Player(side).IsEnemy(guard, UnitType_e.Monster));
        }
    }

    [Fact]
    public void Territory_war_alliance_lasts_until_one_guild_ends_it()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        long owls = Game.Read(() => Game.Get<GuildRegistry>().Add("Owls").Id);
        // The order of the guilds decides their team numbers, so the Owls, Moths and Bees become
        // teams 2, 3 and 4.
        GatherAtBeacon([owls, moths, bees], anna, boris);
        // The guilds are still gathering, and alliances are possible only once the fight has
        // begun.
        Assert.Equal(ResultCode_e.TERRITORY_INVALID_STATE, anna.Refused<sa_territory_alliance>(new cq_territory_alliance { Alliance = true, Team_no = 4 }));
        Pass(TimeSpan.FromSeconds(45));
        // Team 1 would be the territory's owner, which doesn't exist here, so the attackers are teams 2 to 4.
        const int Owls = 2, Moths = 3, Bees = 4;
        (Avatar annas, Avatar boriss) = (AvatarOf("Anna"), AvatarOf("Boris"));
        Assert.True(annas.IsEnemy(boriss));
        // Boris refuses first and agrees then. A refusal must leave both as enemies and must not
        // prevent a second request.
        foreach (bool agrees in new[] { false, true })
        {
            anna.Send(new cq_territory_alliance { Alliance = true, Team_no = Bees });
            // The question names the team that asks, and the answer has to name that same team, so
            // Boris sends Moths and not his own number.
            Assert.Equal(Moths, boris.Expect<sq_territory_alliance>().Team_no);
            boris.Send(new ca_territory_alliance { Team_no = Moths, Yes_no = agrees });
            Assert.Equal(agrees, anna.Expect<sa_territory_alliance>().Yes_no);
            Assert.Equal(!agrees, annas.IsEnemy(boriss));
        }
        // An alliance has only two guilds, and a partner can't be asked again.
        Assert.True(boris.Latest<sa_territory_alliance>().Yes_no);
        Assert.Equal(ResultCode_e.TERRITORY_WAR_ALLIANCE_COUNT_OVER,
            anna.Refused<sa_territory_alliance>(new cq_territory_alliance { Alliance = true, Team_no = Owls }));
        Assert.Equal(ResultCode_e.GUILD_ALLIENCE_NOT_FIND,
            boris.Refused<sa_territory_alliance>(new cq_territory_alliance { Alliance = true, Team_no = Moths }));
        // Boris ends the alliance. The answer to the next request shows that the server has handled this.
        boris.Send(new cq_territory_alliance { Team_no = Moths });
        Map(boris);
        Pass(TimeSpan.FromSeconds(1));
        Assert.False(anna.Expect<sa_territory_alliance>().Yes_no);
        // Checked from both sides, since the end of the alliance must reach both guilds.
        Assert.True(annas.IsEnemy(boriss) && boriss.IsEnemy(annas));
        // A guild of bots decides by itself.
        anna.Send(new cq_territory_alliance { Alliance = true, Team_no = Owls });
        Map(anna);
        Pass(TimeSpan.FromSeconds(3));
        // Nobody answers for the Owls, as they have no player. That this request is accepted also
        // shows that the ended alliance no longer counts towards the limit of two.
        Assert.True(anna.Expect<sa_territory_alliance>().Yes_no);
    }

    /// <summary>
    /// Each call asks the server again, because the times change from round to round and after a
    /// delayed war.
    /// </summary>
    static territorywar_schedule_info Schedule(TestClient client) => Map(client).Schedule_info;

    /// <summary>Returns the present state of the territories. The server also sends it after each change, and those older messages are skipped.</summary>
    static sa_territory_world_info Map(TestClient client)
    {
        // The answer itself isn't used. Once it is here, the maps sent before it have arrived too,
        // and the loop can drop them. Otherwise Ask could take an old map for its answer.
        client.Ask<sa_guildwar_battleslots>(new cq_guildwar_battleslots());
        while (client.Has(Id_e.sa_territory_world_info))
            client.Expect<sa_territory_world_info>();
        return client.Ask<sa_territory_world_info>(new cq_territory_world_info());
    }

    /// <summary>Returns the time from now until two seconds after this moment. If the moment has passed, returns two seconds.</summary>
    TimeSpan Next(long ticks) =>
        new DateTime(ticks, DateTimeKind.Utc) - Game.Now is var left && left > TimeSpan.Zero ? left + TimeSpan.FromSeconds(2) : TimeSpan.FromSeconds(2);

    /// <summary>
    /// Contains guild wars only. Wars for territories are in Territory_battle_slots of the same
    /// answer.
    /// </summary>
    static List<BattleSlotInfo> Slots(TestClient client, long guild) =>
        client.Ask<sa_guildwar_battleslots>(new cq_guildwar_battleslots { Guild_db_id = guild }).Battleslots;

    /// <summary>
    /// The join must succeed before the client enters the zone. The war has to be open for players
    /// already, which is so for one made by Begin.
    /// </summary>
    static void EnterWar(TestClient client, BattleSlotInfo war)
    {
        client.Ask<sa_guildwar_join>(new cq_guildwar_join { Battleslot_db_id = war.Battleslotinfo_db_id });
        EnterZone(client, 0);
    }

    /// <summary>Begins the war for a territory without an owner, half a minute before the fight.</summary>
    void GatherAtBeacon(long[] guilds, params TestClient[] people)
    {
        Game.Do(() =>
        {
            // The plan is put into the phase after the bidding, 44 minutes into its round, so the
            // bids below aren't sorted out or returned first.
            TerritoryState plan = Game.Get<Territories>().State;
            (plan.Round, plan.Phase) = (Game.Now - TimeSpan.FromMinutes(44), TerritoryPhase.Ready);
            // The number 77 is chosen here and used again for the join below. No slot has to be
            // looked up.
            Game.Get<Territories>().Of(Beacon).War = 77;
            Game.Get<Territories>().Of(Beacon).Bids.AddRange(guilds.Select(guild => new TerritoryBid(guild, 10, false)));
        });
        Pass(TimeSpan.FromSeconds(35));
        foreach (TestClient client in people)
        {
            client.Ask<sa_guildwar_join>(new cq_guildwar_join { Is_territorywar = true, Battleslot_db_id = 77 });
            EnterZone(client, 0);
        }
    }

    /// <summary>Removes all bots from the war.</summary>
    void SendCompanyHome() => Game.Do(() =>
    {
        // Copied to an array first, because Despawn takes avatars out of the zone while the loop
        // runs. Anna must already be in the war, as her zone is the one that is cleared.
        foreach (Avatar mate in AvatarOf("Anna").Zone.Avatars.Where(avatar => avatar.Player.IsBot).ToArray())
            Game.Get<Ardo.Realm.Bots.BotSpawner>().Despawn(Game.Get<Ardo.Realm.Bots.BotSpawner>().Of(mate)!);
    });

    /// <summary>
    /// Makes a war that starts in 30 seconds, without the rules of a challenge, and returns it as
    /// the blue guild sees it. The result is a snapshot: tests use its id and look up the war
    /// itself for points and winner.
    /// </summary>
    BattleSlotInfo Begin(GuildWarType_e kind, long blue, long red)
    {
        BattleSlotInfo info = Game.Read(() => Game.Get<GuildWarRequests>()
            .Info(Game.Get<GuildWars>().Add(kind, Game.Now.AddSeconds(30), Game.Get<GuildRegistry>().Find(blue)!, Game.Get<GuildRegistry>().Find(red)!),
                Game.Get<GuildRegistry>().Find(blue)!));
        Pass(TimeSpan.FromSeconds(1));
        return info;
    }

    /// <summary>
    /// A guild that isn't the blue one is taken to be the red one. Anna strikes in any case, even
    /// if the points are for another guild, so she must be in the fight with an enemy in the zone.
    /// </summary>
    void Score(BattleSlotInfo war, long guild, int points) => Game.Do(() =>
    {
        GuildWar found = Game.Get<GuildWars>().Find(war.Battleslotinfo_db_id)!;
        if (found.Blue == guild)
            found.BluePoints += points;
        else
            found.RedPoints += points;
        Strike("Anna");
    });

    /// <summary>Hits an enemy for one point of damage, so that the war counts as fought.</summary>
    void Strike(string name)
    {
        Avatar by = AvatarOf(name);
        // First throws if there is no enemy within 1000, so a test that strikes too early or in
        // the wrong zone fails here.
        HitResolver.Damage(by.Zone.Near(by.Position, 1000).First(by.IsEnemy), by, 1);
    }

    /// <summary>Advances the clock in steps of a second, as the server's timers need it.</summary>
    void Pass(TimeSpan time)
    {
        // Parts of a second are rounded up: 2.5 seconds take three steps. Zero or a negative time
        // takes none, so a moment that has already passed does no harm.
        for (TimeSpan passed = TimeSpan.Zero; passed < time; passed += TimeSpan.FromSeconds(1))
            Clock.Advance(TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// Hides the method of the base class and remembers the client. The overload with a character's
    /// id doesn't do that, so its callers use Keep or Back.
    /// </summary>
    TestClient Play(string name) => Keep(base.Play(name));

    /// <summary>
    /// Logs a player in again after a restart, with the character that exists already. It forgets
    /// all earlier clients, so a second player is brought back with Keep and not with Back.
    /// </summary>
    TestClient Back(string name)
    {
        m_clients.Clear();
        return Keep(Play(name, Find(name).Id));
    }

    /// <summary>
    /// Returns the same client, so a call can be wrapped around the expression that makes it.
    /// </summary>
    TestClient Keep(TestClient client)
    {
        m_clients.Add(client);
        return client;
    }

    long Points(string name) => Wallet.AmountOf(Find(name), money_type_e.guild_point);

    /// <summary>
    /// Makes the guild directly in the registry, without the price or the conditions of a request,
    /// and puts the character in as its master. The character must exist, so Play comes first.
    /// </summary>
    long Found(string name, string guild)
    {
        long id = 0;
        Game.Do(() =>
        {
            Guild made = Game.Get<GuildRegistry>().Add(guild);
            Game.Get<GuildMembers>().Enter(made, Game.Accounts.FindCharacter(name)!, GuildMemberGrade_e.Master);
            id = made.Id;
        });
        return id;
    }

    /// <summary>
    /// Expects the guild to exist. For one that has been removed the result is null in spite of the
    /// return type.
    /// </summary>
    Guild Guild(long id) => Game.Read(() => Game.Get<GuildRegistry>().Find(id))!;
}
