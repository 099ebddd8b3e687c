/*
 * Tests fighting and what surrounds it (loot, revival, dialogues, equipment, chat) by letting
 * clients talk to a server that runs inside the test. A typical test lets Play bring in a client,
 * walks it towards the monsters with cn_zone_move_unit, moves the time on with Pass and strikes.
 * Results are read from the packets that the client receives, or from the server's own objects
 * through Game.Do and Game.Read. Reading a packet with Expect uses it up, so the order of the
 * reads has to follow the order in which the server sends.
 */
using action_meta;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_chatting;
using ardo_msg_event;
using ardo_msg_inventory;
using ardo_msg_skill;
using mobileunit_meta;
using result_code;
using skill_meta;
using spawner_meta;
using unit_meta;
using Xunit;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Tests;

/// <summary>
/// xUnit creates a new instance of this class for each test and for each row of a theory, so each
/// of them begins with its own WorldHost, and changes to its clock, disk or avatars end with it.
/// </summary>
public sealed class CombatTests : WorldHost
{
    /// <summary>
    /// Reads updates until one concerns the given unit and contains the given variable, and returns
    /// all variables of that update, so that a caller can check several values that were sent
    /// together. Updates that are passed over are gone: ask for changes in the order in which they
    /// happen.
    /// </summary>
    static Dictionary<SyncVar, int> Change(TestClient client, int unit, SyncVar variable)
    {
        while (true)
        {
            sn_zone_update_unit change = client.Expect<sn_zone_update_unit>();
            // An update carries only the variables named by its mask. Those missing here were not
            // part of the message, which is why the key is checked before anybody reads a value.
            Dictionary<SyncVar, int> variables = BitMask.BitMaskOptimized(change.Sync_var_size, change.Sync_var_mask, change.Sync_var_values);
            if (change.Unit_instant_id == unit && variables.ContainsKey(variable))
                return variables;
        }
    }

    /// <summary>
    /// Follows one monster through its whole life: it is struck, strikes back, falls, pays and
    /// rises again. The numbers build on each other, so a changed price or reward moves the later
    /// values as well.
    /// </summary>
    [Fact]
    public void A_monster_falls_pays_strikes_back_and_returns()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        using (anna)
        {
            int own = Variables(self)[SyncVar.UNIT_INSTANT_ID];
            // The message only names a goal. The avatar walks there while Pass lets the server's
            // time go by, so leaving out the wait would leave Anna on her way.
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            fade_in_info monster = See(anna, 300);
            int id = Variables(monster)[SyncVar.UNIT_INSTANT_ID];

            // The server ignores skills of other classes, and calculates the damage itself.
            Strike(anna, RealmHost.Foreign, id);
            Strike(anna, RealmHost.Blow, id);
            HitInfo hit = Assert.Single(anna.Expect<sn_skill_hit>().HitInfos);
            // The damage varies within limits, so the remaining health is derived from the
            // reported damage. A hit of 70, for example, must leave 180 of the monster's 250.
            Assert.InRange(hit.Damage, 50, 90);
            Assert.Equal(250 - hit.Damage, hit.CurrentHp);

            // The monster comes and attacks.
            Pass(8);
            sn_skill_hit answer;
            // Anna also receives the hits that she deals herself, so hits are skipped until one
            // comes from the monster.
            while ((answer = anna.Expect<sn_skill_hit>()).AttackInstantId != id)
            {
            }
            Assert.Equal(own, Assert.Single(answer.HitInfos).DefenderInstantId);
            Assert.True(answer.HitInfos[0].CurrentHp < 800);

            // A potion heals and is used up. Only the four that are left can be sold.
            long potion = self.Items.Find(i => i.Item_meta_id == RealmHost.Potion)!.Item_db_id;
            anna.Ask<sa_item_use>(new cq_item_use { Itemdbid = potion });
            Assert.Equal(4, Assert.Single(anna.Expect<sn_items_update>().Items).Item_count);
            // One of five potions has been drunk, so selling five is one too many. The refusal
            // must leave the stack whole, or the sale of four below would fail.
            Assert.Equal(ResultCode_e.ITEM_NOT_SELL, anna.Refused<sa_items_sell>(Sale(potion, 5)));
            anna.Ask<sa_items_sell>(Sale(potion, 4));
            // Anna begins with 50 gold, and four potions at 3 each make 62.
            Assert.Equal(62, Change(anna, own, SyncVar.PC_GOLD2)[SyncVar.PC_GOLD2]);

            for (int i = 0; i < 4; i++)
                Strike(anna, RealmHost.Slash, id);
            Assert.Equal(id, anna.Expect<sn_zone_unit_dead>().Unit_instant_id);
            sn_items_add loot = anna.Expect<sn_items_add>();
            Assert.Equal((RealmHost.Potion, ardo_msg_define.GetItemPlace_e.GetItemPlace_Monster), (loot.Items.Single().Item_meta_id, loot.Get_itemplace_type));
            // The monster pays 7 gold: 62 + 7 = 69. This update has to be read before the one with
            // the experience, because Change drops whatever it passes over.
            Assert.Equal(69, Change(anna, own, SyncVar.PC_GOLD2)[SyncVar.PC_GOLD2]);
            // Experience, level and health must arrive in the same update. Reaching level 2 also
            // restores the health to 800, although the monster has hurt Anna before.
            Dictionary<SyncVar, int> earned = Change(anna, own, SyncVar.PC_EXP2);
            Assert.Equal((120, 2, 800), (earned[SyncVar.PC_EXP2], earned[SyncVar.UNIT_LEVEL], earned[SyncVar.UNIT_HP]));

            Pass(12);
            // Twelve seconds cover both the removal of the body and the return of a monster, whose
            // packets are read one after the other here.
            Assert.Equal(id, Assert.Single(anna.Expect<sn_zone_fade_out>().Fade_out_infos).Fade_out_instant_id);
            // Whoever is near sees it rise, but nobody who comes later.
            Assert.Equal((int)SpawnAniType_e.SpawnAni, Variables(See(anna, 300))[SyncVar.UNIT_SPAWN_ANI_TYPE]);
            Pass(2);
            Game.Do(() => Assert.All(AvatarOf("Anna").Zone.Creatures,
                one => Assert.NotEqual((int)SpawnAniType_e.SpawnAni, one.Variables.GetValueOrDefault(SyncVar.UNIT_SPAWN_ANI_TYPE))));
        }
    }

    /// <summary>
    /// Bert enters after the fight has begun and so has missed the moment when the foe chose its
    /// target. The server has to tell him the current target separately.
    /// </summary>
    [Fact]
    public void Whoever_comes_later_hears_whom_a_foe_fights()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        using (anna)
        {
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            int foe = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
            Strike(anna, RealmHost.Blow, foe);
            using TestClient bert = Play("Bert", zone: RealmHost.Field);
            Pass(1);
            sn_skill_target_unit target;
            // Bert may hear about the targets of other units first, so only a message about this
            // foe ends the search.
            while ((target = bert.Expect<sn_skill_target_unit>()).UnitInstantId != foe)
            {
            }
            Assert.Equal(Variables(self)[SyncVar.UNIT_INSTANT_ID], target.TargetInstantId);
        }
    }

    /// <summary>
    /// Removing a body and bringing a monster back are planned for a later time. If these plans
    /// followed the machine's clock directly, the monster would be missing for two more hours
    /// instead of returning within twelve seconds.
    /// </summary>
    [Fact]
    public void The_world_goes_on_when_the_machines_clock_is_set_back()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        int foe = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
        for (int blow = 0; blow < 5; blow++)
            Strike(anna, RealmHost.Slash, foe);
        anna.Expect<sn_zone_unit_dead>();
        Clock.Is(Clock.GetUtcNow().UtcDateTime.AddHours(-2));
        Pass(12);
        // The list is copied inside Read, because a lazy query would go through the zone's
        // creatures only after Read has returned. Three foes without the old ID mean that the body
        // is gone and a new creature has taken its place.
        int[] there = Game.Read<int[]>(() => [.. AvatarOf("Anna").Zone.Creatures.Where(one => one.Row.Meta_id == 300).Select(one => one.Id)]);
        Assert.DoesNotContain(foe, there);
        Assert.Equal(3, there.Length);
    }

    /// <summary>Setting the machine's clock back and forth must not change the server's date each time. In the end the server has the right time.</summary>
    [Fact]
    public void A_clock_that_is_put_right_again_brings_no_other_day()
    {
        DateTime start = Game.Now;
        TestClock clock = Clock;
        for (int time = 0; time < 5; time++)
        {
            // Each round goes a day back and a day forward, so the changes cancel each other out
            // and the clock ends at the right time.
            foreach (int days in new[] { -1, 1 })
            {
                DateTime before = Game.Now;
                clock.Is(clock.GetUtcNow().UtcDateTime.AddDays(days));
                Pass(5);
                // The server's time may stand still for a while but never runs backwards, and it
                // gains no more than the five seconds that pass, with a little tolerance.
                Assert.InRange((Game.Now - before).TotalSeconds, 0, 5.1);
            }
        }
        Assert.Equal(clock.GetUtcNow().UtcDateTime, Game.Now);
        // Five rounds of two changes with five seconds each make 50 seconds. The limits leave room
        // for small corrections, but not for a jump by a day.
        Assert.InRange((Game.Now - start).TotalSeconds, 45, 52);
    }

    /// <summary>
    /// Failing to save must not stop the world: monsters still fall, and they still come back,
    /// while the disk stays full until the end of the test.
    /// </summary>
    [Fact]
    public void A_foe_falls_on_a_full_disk_and_one_comes_back_for_it()
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            FullDisk.Is(true, Game);
            // Two foes are felled, so that the second fight shows that the server still works
            // after the first failure.
            for (int fallen = 0; fallen < 2; fallen++)
            {
                // The body of the first foe may still be in the zone, so the dead are left out
                // when the next one is chosen.
                int foe = Foes().First(creature => !creature.IsDead).Id;
                for (int blow = 0; blow < 6; blow++)
                    Strike(anna, RealmHost.Slash, foe);
                Assert.Equal(foe, anna.Expect<sn_zone_unit_dead>().Unit_instant_id);
                Pass(1);
            }
            Pass(30);
            // Full health for all three shows that the fallen ones were replaced. Had the rewards
            // counted, the first victory alone would have brought 7 gold and level 2.
            Assert.Equal([250, 250, 250], Foes().Select(creature => creature.Hp));
            // If gold and levels can't be saved, the server doesn't keep them in memory, either.
            Assert.Equal((50, 1), (Find("Anna").Gold, Find("Anna").Level));
        }

        Creature[] Foes() => Game.Read<Creature[]>(() => [.. AvatarOf("Anna").Zone.Creatures.Where(creature => creature.Row.Meta_id == 300)]);
    }

    /// <summary>
    /// The summoned unit attacks the enemies once in the name of its summoner, and disappears. It appears at the target, which is far from the place that the
    /// skill names.
    /// </summary>
    [Fact]
    public void Summoned_unit_attacks_once_and_disappears()
    {
        // These IDs form a chain: the skill Blow plays Call, which summons Bird through its
        // spawner. The unit Bird finds its skill Beak through the mobile unit of the same ID, and
        // Beak plays Peck, which does the damage. If one link is missing, no hit with Beak
        // arrives.
        const int Call = 1, Peck = 2, Bird = 210, Beak = 950;
        GameData data = Host.Settings.Data!;
        data.With(
            new action_data
            {
                Meta_id = Call,
                Events =
                [
                    new() { Event_type = TimeLineEventType_e.EventCrash, Summon_spawner_meta_id = Bird, Offset_z = 60, Attacked_state = BeAttacked_e.ATTACKED },
                ],
            },
            new action_data
            {
                Meta_id = Peck,
                Events =
                [
                    new() { Event_type = TimeLineEventType_e.EventCrash, Attack_range = 20, Damage_rate = 50, Attacked_state = BeAttacked_e.ATTACKED },
                ],
            });
        // Blow gets the summoning action in place of its usual one, so an ordinary Strike is
        // enough to call the bird.
        data.Find<skill_data>(RealmHost.Blow)!.Shot_start = Call;
        data.With(
            new skill_data { Meta_id = Beak, Shot_start = Peck },
            new unit_data { Meta_id = Bird, UnitType = UnitType_e.BattleNpc, Mobileunit_meta_id = Bird },
            new mobileunit_data { Meta_id = Bird, AiSkillGroups = [new() { Skill_meta_id01 = Beak }] },
            new spawner_data { Meta_id = Bird, Unit_meta_id = Bird, Duration_time = 2000 });
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        using (anna)
        {
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            // The bird reaches 20 with its attack, while the skill's offset is 60. It can
            // therefore only hit if it appears at the target.
            Strike(anna, RealmHost.Blow, Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID]);
            Pass(1);
            int bird = Variables(See(anna, Bird))[SyncVar.UNIT_INSTANT_ID];
            sn_skill_hit hit;
            while ((hit = anna.Expect<sn_skill_hit>()).SkillMetaId != Beak)
            {
            }
            // The skill is the bird's, but the hit carries Anna's ID, because she is the one who
            // summoned it.
            Assert.Equal(Variables(self)[SyncVar.UNIT_INSTANT_ID], hit.AttackInstantId);
            Assert.All(hit.HitInfos, info => Assert.True(info.Damage > 0));
            // Together with the second above, this is longer than the Duration_time of 2000, so
            // the bird must have disappeared by now.
            Pass(2);
            Assert.Contains(bird, anna.Expect<sn_zone_fade_out>().Fade_out_infos.Select(info => info.Fade_out_instant_id));
        }
    }

    /// <summary>
    /// A dialogue protects only if somebody is near to talk to. Otherwise a client could claim a
    /// dialogue anywhere and no monster would strike it. The two rows differ only in whether the
    /// unit 200 stands next to Anna.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Monsters_spare_players_only_in_dialogues_that_are_possible(bool isSomebodyThere)
    {
        // Enough health that nobody dies during the test.
        foreach (int body in new[] { 1, 2 })
            Host.Settings.Data!.Find<abilitygroup_meta.abilitygroup_data>(body)!.Maxhp = 100_000;
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        int id = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
        if (isSomebodyThere)
            Game.Do(() => Game.Players[0].Avatar!.Zone.SpawnNear(200, new(9, 0, 9), 0));
        // The round without a dialogue shows that the monster does strike back at all. It comes
        // first, because the protection from a dialogue could last into the following round.
        Assert.True(StrikesBack(listens: false));
        Assert.Equal(!isSomebodyThere, StrikesBack(listens: true));

        bool StrikesBack(bool listens)
        {
            Strike(anna, RealmHost.Blow, id);
            Pass(1);
            if (listens)
                anna.Tell(new cn_event_npc_dialogue_start());
            // An attack that has begun already still hits.
            Pass(2);
            // The answer to this question arrives after the packets sent before it, so Forget
            // drops Anna's own hit and the attacks already under way. Asking again after eight
            // seconds collects all hits of that time before Has looks for one.
            anna.Ask<sa_platform_info>(new cq_platform_info());
            anna.Forget();
            Pass(8);
            anna.Ask<sa_platform_info>(new cq_platform_info());
            return anna.Has(Id_e.sn_skill_hit);
        }
    }

    /// <summary>A player in a dialogue isn't attacked for a limited time. A dialogue after a cut-scene begins that time anew.</summary>
    [Fact]
    public void The_talk_after_a_film_is_heard_in_peace_however_long_one_has_stood_there()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        Avatar own = AvatarOf("Anna");
        // Without a partner near Anna, the dialogue that her client announces later would not
        // count.
        Game.Do(() => own.Zone.SpawnNear(200, own.Position, 0));
        Game.Do(() => own.BeginDialogue(isKnown: true, Game.Now, isFilm: true));
        // One second more than five minutes is enough for the protection from the film to run out.
        // The check below makes sure of it, as otherwise the last one would prove nothing.
        Pass(301);
        Assert.False(own.IsProtectedByDialogue);
        anna.Tell(new cn_event_npc_dialogue_start());
        // The announcement of a dialogue has no answer of its own. Waiting for the answer to
        // another question makes sure that the server has handled it.
        anna.Ask<sa_platform_info>(new cq_platform_info());
        Assert.True(own.IsProtectedByDialogue);
    }

    /// <summary>
    /// A reconnect replaces the avatar by a new object, so the protection has to be carried over.
    /// Changing the zone ends it for good, even if the player comes back to where the dialogue was.
    /// </summary>
    [Fact]
    public void Protection_during_a_dialogue_outlasts_a_reconnect_but_no_change_of_zones()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        Avatar before = AvatarOf("Anna");
        Game.Do(() => before.BeginDialogue(isKnown: true, Game.Now));
        EnterZone(anna, before.Character.Id);
        // The player stays the same while its avatar changes, so the new one is found through the
        // player of the old one.
        Avatar after = before.Player.Avatar!;
        Assert.NotSame(before, after);
        Assert.True(after.IsProtectedByDialogue);
        // To the town, and back to the same spot.
        foreach (int zone in new[] { RealmHost.Town, RealmHost.Field })
        {
            Assert.Equal(zone, EnterZone(anna, 0).Zone);
            Assert.False(AvatarOf("Anna").IsProtectedByDialogue);
        }
    }

    /// <summary>
    /// A hit ends the character's movement on the server, too. Otherwise other players would see the character walk on while its own client has stopped.
    /// </summary>
    [Fact]
    public void Hit_ends_the_movement_of_a_character()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = 30, Dest_z = 8 });
        // Everything happens within one call, so no time passes between the check of the goal, the
        // hit and the check of the position. Otherwise the avatar could walk on in between.
        Game.Do(() =>
        {
            Avatar avatar = Game.Players[0].Avatar!;
            Assert.NotNull(avatar.Goal);
            // The hit names the place where it leaves its victim. The avatar must stand exactly
            // there afterwards, not where its walk had taken it.
            HitInfo hit = new() { DefenderInstantId = avatar.Id, HitAnimation = BeAttacked_e.ATTACKED, DestPosition_x = 1, DestPosition_z = 2 };
            HitResolver.Strike(avatar.Zone.Creatures.First(), 0, [hit]);
            Assert.Equal((null, 1.0, 2.0), (avatar.Goal, avatar.Position.X, avatar.Position.Z));
        });
    }

    /// <summary>The projectile of a monster hits whoever is in its way when it arrives. Clients remove it then by its ID.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void Projectile_of_a_monster_can_be_dodged(double aside, bool hits)
    {
        const int Skill = 990, Shot = 991, Flight = 992;
        // The path is 1 wide and 6 long. An avatar 4 away from the foe is in its way, but one that
        // steps 2 aside is out of it.
        timeline_event path = new() { Event_type = TimeLineEventType_e.EventCrashForCube, Breath_attack_full_width = 1, Breath_attack_end_dist = 6 };
        Game.Data.With(
            new skill_data { Meta_id = Skill, Shot_start = Shot, AnimationTime = 1500, AttackDistance = 5 },
            new action_data { Meta_id = Shot, Events = [new() { Event_type = TimeLineEventType_e.EventAIProjectile, Play_action_meta_id = Flight }] },
            new action_data { Meta_id = Flight, Action_duration = 1000, Events = [path] });
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        (Avatar avatar, Creature foe) = (null!, null!);
        Game.Do(() =>
        {
            avatar = Game.Players[0].Avatar!;
            foe = avatar.Zone.SpawnNear(300, avatar.Position, 0);
            // The avatar is placed relative to where the foe really stands, since SpawnNear need
            // not use the exact position. Setting the enemy and the next skill directly leaves the
            // monster no other choice.
            avatar.Position = foe.Position with { Z = foe.Position.Z + 4 };
            (foe.Enemy, foe.NextSkill) = (avatar, Game.Data.Find<skill_data>(Skill));
        });
        // The flight takes 1000 milliseconds, so after 0.4 seconds nothing may have hit yet.
        // Together with the 0.8 seconds below, 1.2 seconds have passed and the projectile has
        // arrived.
        Pass(0.4);
        Assert.Equal(avatar.MaxHp, avatar.Hp);
        Game.Do(() => avatar.Position = avatar.Position with { X = avatar.Position.X + aside });
        Pass(0.8);
        Assert.Equal(hits, avatar.Hp < avatar.MaxHp);
        // The upper half of the ID is the shooter and the lower half is 1 for its first
        // projectile: a foe with the ID 7 gives 30064771073. The cast has to come before the
        // shift, because shifting an int by 32 leaves it unchanged.
        if (hits)
            Assert.Equal(((long)foe.Id << 32) + 1, anna.Expect<sn_skill_hit>().Projectile_id);
    }

    /// <summary>
    /// Being staggered once protects from further light blows for a moment, so that several foes
    /// can't keep a player from ever acting.
    /// </summary>
    [Fact]
    public void Several_foes_in_turn_hold_nobody_for_good()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        Game.Do(() =>
        {
            Avatar avatar = Game.Players[0].Avatar!;
            bool Reels(BeAttacked_e blow, double after) => avatar.Staggers(blow, Game.Now + TimeSpan.FromSeconds(after));
            // The calls depend on each other and run from left to right. The push after one second
            // comes too early and has no effect, a knockdown at the same moment still does, and
            // two seconds after that a light blow works again.
            Assert.Equal([true, false, true, true],
                [Reels(BeAttacked_e.ATTACKED, 0), Reels(BeAttacked_e.HIT_PUSHED, 1), Reels(BeAttacked_e.KNOCKDOWN, 1), Reels(BeAttacked_e.ATTACKED, 3)]);
        });
    }

    /// <summary>
    /// Packets can arrive a little closer together than they were sent, so the cool-down has some tolerance, but not enough for an additional potion.
    /// </summary>
    [Fact]
    public void Potion_cool_time_has_some_tolerance()
    {
        Host.Settings.Data!.Find<item_meta.item_data>(RealmHost.Potion)!.ConsumeCooltime = 8000;
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            Game.Do(() => Game.Players.Single().Avatar!.Hp = 1);
            // The tolerance doesn't add up. With 8 seconds of cool-down, a potion after 7.7
            // seconds is 0.3 early and passes, but the next is due at 16 seconds, not at 15.7. At
            // 15.4 it is 0.6 early and refused, and at 15.7 it passes.
            cq_item_use draught = new() { Itemdbid = self.Items.Find(i => i.Item_meta_id == RealmHost.Potion)!.Item_db_id };
            anna.Ask<sa_item_use>(draught);
            Pass(7.7);
            anna.Ask<sa_item_use>(draught);
            Pass(7.7);
            Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_use>(draught));
            Pass(0.3);
            anna.Ask<sa_item_use>(draught);
        }
    }

    static cq_items_sell Sale(long item, int count) => new() { Sell_items = [new() { Itemdbid = item, ItemCount = count }] };

    /// <summary>
    /// The status goes from ready to active and back to 0, and each step is read with Change. A
    /// step that is not read would be mistaken for the next one.
    /// </summary>
    [Fact]
    public void Fighting_spirit_fills_activates_and_runs_out()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        using (anna)
        {
            int own = Variables(self)[SyncVar.UNIT_INSTANT_ID];
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            int id = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
            Strike(anna, RealmHost.Blow, id);
            Strike(anna, RealmHost.Blow, id);
            Assert.Equal((int)FightingSpiritStatusType_e.FightingSpiritStatus_Ready,
                Change(anna, own, SyncVar.PC_FIGHTING_SPIRIT_STATUS)[SyncVar.PC_FIGHTING_SPIRIT_STATUS]);
            // Two blows have filled the spirit, and the next attack is what activates it.
            Strike(anna, RealmHost.Slash, id);
            Assert.Equal((int)FightingSpiritStatusType_e.FightingSpiritStatus_Ing,
                Change(anna, own, SyncVar.PC_FIGHTING_SPIRIT_STATUS)[SyncVar.PC_FIGHTING_SPIRIT_STATUS]);
            Avatar avatar = Game.Players.Single().Avatar!;

            // While the fighting spirit is active, attacks don't fill it again. Only an effect that fills it completely does, and the effect also resets the
            // cool-downs.
            Game.Do(() =>
            {
                // A cool-down of a whole minute can't end by itself during the test, so its
                // disappearance shows that the spirit was filled. 9 is one short of the 10 that
                // fill it completely.
                avatar.Ready[RealmHost.Slash] = Game.Now.AddMinutes(1);
                Combat.AddSpirit(avatar, 9);
            });
            Assert.True(avatar.Ready.ContainsKey(RealmHost.Slash));
            Game.Do(() => Combat.AddSpirit(avatar, 10));
            Assert.Equal((int)FightingSpiritStatusType_e.FightingSpiritStatus_Ready,
                Change(anna, own, SyncVar.PC_FIGHTING_SPIRIT_STATUS)[SyncVar.PC_FIGHTING_SPIRIT_STATUS]);
            Assert.False(avatar.Ready.ContainsKey(RealmHost.Slash));
            Game.Do(() => avatar.Spirit.Activate(avatar));
            // Only takes the update of the activation out of the way, so that the last check reads
            // the one that ends it.
            Change(anna, own, SyncVar.PC_FIGHTING_SPIRIT_STATUS);
            Pass(3);
            Assert.Equal(0, Change(anna, own, SyncVar.PC_FIGHTING_SPIRIT_STATUS)[SyncVar.PC_FIGHTING_SPIRIT_STATUS]);
        }
    }

    /// <summary>
    /// Goes through a revival with each way in which it can fail: the target isn't dead, nobody has
    /// made an offer, or the offer was declined.
    /// </summary>
    [Fact]
    public void Dead_player_is_revived_by_another_who_pays()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        TestClient bert = Play("Bert", out CharacterInfo2 friend, zone: RealmHost.Field);
        using (anna)
        using (bert)
        {
            (int own, int other) = (Variables(self)[SyncVar.UNIT_INSTANT_ID], Variables(friend)[SyncVar.UNIT_INSTANT_ID]);
            Pass(0.5);
            Assert.Equal(ResultCode_e.ZONE_REVIVAL_PC_NOT_DEAD_STATUS, bert.Refused<sa_zone_req_revival>(new cq_zone_req_revival { Dest_instant_id = own }));
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            Strike(anna, RealmHost.Blow, Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID]);
            // Anna doesn't defend herself, and how long she lasts depends on the monster. The loop
            // waits up to 300 seconds, but stops as soon as she falls.
            for (int i = 0; i < 30 && !anna.Has(Id_e.sn_zone_unit_dead); i++)
                Pass(10);
            Assert.Equal(own, anna.Expect<sn_zone_unit_dead>().Unit_instant_id);

            // A dead player can only accept a revival that another player has offered.
            Assert.Equal(ResultCode_e.ZONE_REVIVAL_NOT_FOUND_TARGET, anna.Refused<sa_zone_revival>(Hand(other)));
            bert.Ask<sa_zone_req_revival>(new cq_zone_req_revival { Dest_instant_id = own });
            Assert.Equal(other, anna.Expect<sa_zone_other_revival>().Other_instant_id);
            // Declining also answers Bert, who has made the offer, and withdraws it: Anna can't
            // accept it afterwards, and Bert has to offer again.
            anna.Tell(new cq_zone_revival_cancel());
            Pass(0.1);
            // Bert asks for nothing new here. The time request only serves to read the refusal
            // that Anna's answer has caused.
            Assert.Equal(ResultCode_e.ZONE_REVIVAL_ALREADY_ANOTHER, bert.Refused<sa_zone_req_revival>(new ardo_msg_auth.ca_server_time_sync()));
            Assert.Equal(ResultCode_e.ZONE_REVIVAL_NOT_FOUND_TARGET, anna.Refused<sa_zone_revival>(Hand(other)));
            bert.Ask<sa_zone_req_revival>(new cq_zone_req_revival { Dest_instant_id = own });
            Assert.Equal(800, anna.Ask<sa_zone_revival>(Hand(other)).Hp);
            // The update goes to Bert and not to Anna: whoever revives pays with one item of a
            // stack.
            Assert.Equal(4, Assert.Single(bert.Expect<sn_items_update>().Items).Item_count);
        }
    }

    /// <summary>
    /// One blow is enough to count as a helper, while standing near isn't: Carl walks along but
    /// never strikes.
    /// </summary>
    [Fact]
    public void Everybody_who_helped_is_paid()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        TestClient bert = Play("Bert", out CharacterInfo2 friend, zone: RealmHost.Field);
        TestClient carl = Play("Carl", zone: RealmHost.Field);
        using (anna)
        using (bert)
        using (carl)
        {
            foreach (TestClient player in new[] { anna, bert, carl })
                player.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            int id = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
            Strike(bert, RealmHost.Blow, id);
            for (int i = 0; i < 3; i++)
                Strike(anna, RealmHost.Slash, id);
            // Both get the 120 that a single player would get for this monster. The experience
            // isn't divided among the helpers.
            Assert.Equal(120, Change(anna, Variables(self)[SyncVar.UNIT_INSTANT_ID], SyncVar.PC_EXP2)[SyncVar.PC_EXP2]);
            Assert.Equal(120, Change(bert, Variables(friend)[SyncVar.UNIT_INSTANT_ID], SyncVar.PC_EXP2)[SyncVar.PC_EXP2]);
            Assert.False(carl.Has(Id_e.sn_items_add));
        }
    }

    /// <summary>A boss doesn't heal at once, so that a player who revives in time or comes back can go on with the fight.</summary>
    [Theory]
    [InlineData(true, 4, 0)]
    [InlineData(false, 15, 250)]
    public void A_great_foe_keeps_its_wounds_for_a_while(bool falls, double seconds, int mostMended)
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        using (anna)
        {
            int own = Variables(self)[SyncVar.UNIT_INSTANT_ID];
            Go(-15, 15);
            int giant = Variables(See(anna, RealmHost.Giant))[SyncVar.UNIT_INSTANT_ID];
            // The health after the first blow is what the boss is measured by at the end.
            int left = Hurt(giant).CurrentHp;
            if (falls)
            {
                for (int i = 0; i < 20 && !anna.Has(Id_e.sn_zone_unit_dead); i++)
                    Pass(1);
                Assert.Equal(own, anna.Expect<sn_zone_unit_dead>().Unit_instant_id);
                Pass(seconds);
                anna.Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)ReviveType_e.Curr });
                // The boss waits until the player has got up.
                anna.Forget();
                Pass(1.5);
                Assert.False(anna.Has(Id_e.sn_skill_shot));
            }
            else
            {
                Go(0, 0);
                Assert.Equal(84001, anna.Expect<sn_showmessage>().Msg_meta_id);
                // Both walks take five seconds each, so 15 seconds away are 5 + 5 + 5. A row
                // without a fall therefore needs at least 10 seconds.
                Pass(seconds - 10);
                Go(-15, 15);
            }
            HitInfo again = Hurt(giant);
            // Health before the second blow, less the health after the first, is what has healed
            // in between. If the first leaves 900 and the second deals 70 and leaves 880, then 50
            // have healed. After a fall it must be exactly 0, and after a flight at least 1.
            Assert.InRange(again.CurrentHp + again.Damage - left, falls ? 0 : 1, mostMended);
        }

        void Go(double x, double z)
        {
            anna.Tell(new cn_zone_move_unit { Dest_x = x, Dest_z = z });
            Pass(5);
        }

        HitInfo Hurt(int giant)
        {
            Strike(anna, RealmHost.Blow, giant);
            // The boss strikes as well, so its hits on Anna are skipped until her own hit on the
            // boss arrives.
            while (true)
            {
                HitInfo hit = Assert.Single(anna.Expect<sn_skill_hit>().HitInfos);
                if (hit.DefenderInstantId == giant)
                    return hit;
            }
        }
    }

    /// <summary>
    /// A client reports whom its skill has hit. If the skill was aimed at somebody else, an idle
    /// boss must not be drawn into the fight by such a report.
    /// </summary>
    [Fact]
    public void Stray_hits_dont_wake_an_idle_boss()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = -15, Dest_z = 15 });
        Pass(5);
        int giant = Variables(See(anna, RealmHost.Giant))[SyncVar.UNIT_INSTANT_ID], other = 0;
        Game.Do(() => other = Game.Players.Single().Avatar!.Zone.Creatures
            .First(creature => creature.Id != giant).Id);
        anna.Tell(new cn_skill_shot { Skill_meta_id = RealmHost.Blow, Target_instant_id = other, Dst_x = -15, Dst_z = 15 });
        anna.Tell(Hit(RealmHost.Blow, giant));
        Assert.False(anna.Has(Id_e.sn_skill_hit));
        // Aimed at the boss itself, the same skill from the same spot does hit. So it was the
        // target, and not the distance, that kept the first report from counting.
        Strike(anna, RealmHost.Blow, giant);
        Assert.Equal(giant, Assert.Single(anna.Expect<sn_skill_hit>().HitInfos).DefenderInstantId);
    }

    /// <summary>
    /// Accepts the revival that the given unit has offered. It is refused unless that unit's offer
    /// still stands.
    /// </summary>
    static cq_zone_revival Hand(int of) => new() { Type = (int)ReviveType_e.Other, Other_instant_id = of };

    [Fact]
    public void Things_and_skills_are_worn_as_they_fit()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            long sword = self.Items.Find(i => i.Item_meta_id == RealmHost.Sword)!.Item_db_id,
                potion = self.Items.Find(i => i.Item_meta_id == RealmHost.Potion)!.Item_db_id;
            Assert.Equal(sword, self.Equipinfo2.Item_db_ids[1]);
            Assert.Equal(1, Assert.Single(self.Skillinfos).Equip_infos[0]);
            Assert.Equal(RealmHost.Potion, Variables(self)[SyncVar.PC_AUTO_RECOVERY_ITEM]);

            Assert.Equal(sword, anna.Ask<sa_items_equip>(Wear(2, sword)).Equipinfos.Item_db_ids[2]);
            // Three different mistakes lead to the same refusal: a slot that doesn't take a sword,
            // an item that isn't a weapon, and an ID that Anna doesn't own.
            foreach (cq_items_equip wrong in new[] { Wear(3, sword), Wear(1, potion), Wear(1, 999) })
                Assert.Equal(ResultCode_e.ITEM_NOT_EQUIP, anna.Refused<sa_items_equip>(wrong));

            Assert.Equal(RealmHost.Potion, anna.Ask<sa_autoconsume_regist>(Drink(RealmHost.Potion)).Auto_consume_item.Item_meta_id);
            Assert.Equal(ResultCode_e.ITEM_USE_INFO_NOT_FOUND, anna.Refused<sa_autoconsume_regist>(Drink(123456)));

            Assert.Equal(3, anna.Ask<sa_skill_equip>(Lay(RealmHost.Slash, 3)).Skill_equip_slot_info_1.Skill_slot);
            // The slot and the skill are checked separately: 7 is no valid slot for a skill that
            // Anna has, and a skill of another class is refused even for a valid slot.
            Assert.Equal(ResultCode_e.SKILL_EQUIP_SKILL_SLOT_INVALID, anna.Refused<sa_skill_equip>(Lay(RealmHost.Slash, 7)));
            Assert.Equal(ResultCode_e.SKILL_EQUIP_SKILL_META_ID, anna.Refused<sa_skill_equip>(Lay(RealmHost.Foreign, 1)));
        }
    }

    static cq_items_equip Wear(int slot, long item) => new() { Equipinfos = new() { Item_db_ids = new() { [slot] = item } } };

    static cq_autoconsume_regist Drink(int item) => new() { Auto_consume_item = new() { Item_meta_id = item } };

    static cq_skill_equip Lay(int skill, sbyte slot) => new() { Skill_equip_slot_info = new() { Skill_meta_id = skill, Skill_deck = 0, Skill_slot = slot } };

    [Fact]
    public void Lines_reach_those_they_are_meant_for_under_the_speakers_own_name()
    {
        TestClient anna = Play("Anna");
        TestClient bert = Play("Bert");
        TestClient carl = Play("Carl", zone: RealmHost.Field);
        using (anna)
        using (bert)
        using (carl)
        {
            Pass(1);
            anna.Tell(new cq_chatting { ChattingType = ChattingType_e.Normal, Author = "Somebody", Contents = "hello\n there" });
            // The server puts in the speaker's real name, whatever the client claims, and takes
            // the line break out of the text.
            Assert.Equal(("Anna", "hello there"), Line(bert));
            Pass(1);
            // A whisper finds its target without regard to upper and lower case, and in another
            // zone, too.
            anna.Tell(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = "carl", Contents = "psst" });
            Assert.Equal(("Anna", "psst"), Line(carl));
            Pass(1);
            // Anna hears her own two lines as well. They have to be read first, because the
            // refusal below arrives as the same kind of message.
            Line(anna);
            Line(anna);
            Assert.Equal(ResultCode_e.CHATTING_WHISPER_NOT_FIND_TARGET,
                anna.Refused<sn_chatting>(new cq_chatting { ChattingType = ChattingType_e.Whisper, Target = "nobody", Contents = "psst" }));
            // Bert was there all the time, but a whisper to somebody else must not reach him.
            Assert.False(bert.Has(Id_e.sn_chatting));
        }
    }

    [Fact]
    public void Effects_are_shown_to_the_others_but_never_a_way_out_of_the_content()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        TestClient bert = Play("Bert");
        using (anna)
        using (bert)
        {
            Pass(1);
            anna.Tell(new cn_skill_shot { Skill_meta_id = RealmHost.Blow });
            // None of these names may be passed on: two contain steps to a parent folder, even
            // though one of them leads back to the effects, one lies outside the effects, and one
            // is empty.
            foreach (string name in new[] { "bundle/../../secret", "bundle/effect/../effect/crash", "bundle/ui/popup/ui_msgbox", "" })
                anna.Tell(new cn_skill_target_crash { AttackerId = 99, EffectName = name, TargetIds = [1] });
            anna.Tell(new cn_skill_target_crash { AttackerId = 99, EffectName = "bundle/effect/crash", TargetIds = [1] });
            // The first effect that Bert receives is the last one sent, so the four before it were
            // dropped. The ID 99 has been replaced by Anna's own.
            sn_skill_target_crash shown = bert.Expect<sn_skill_target_crash>();
            Assert.Equal((Variables(self)[SyncVar.UNIT_INSTANT_ID], "bundle/effect/crash"), (shown.AttackerId, shown.EffectName));
        }
    }

    /// <summary>
    /// Takes the next chat message of a client, whoever it comes from, so each call moves on by one
    /// line.
    /// </summary>
    static (string, string) Line(TestClient client)
    {
        sn_chatting line = client.Expect<sn_chatting>();
        return (line.Author, line.Contents);
    }
}
