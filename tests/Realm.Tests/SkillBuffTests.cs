/*
 * Tests what skills leave behind on players and monsters: damage over time, shields, freezing,
 * taunts, stuns and healing. The constructor adds a buff, an action and a skill under related ids,
 * so that a strike with skill Skill + id leads through the action to the buff. Many tests call
 * Meet to bring Anna to a monster, strike, let time pass and read the messages that arrived;
 * others attach a buff directly within Game.Do and look at the units. Reading a message uses it
 * up, so the order of reads matters.
 */
using ability_meta;
using action_meta;
using Ardo.Realm.Rules;
using Ardo.Realm.Skills;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_buff;
using ardo_msg_skill;
using buff_meta;
using changejob_meta;
using skill_meta;
using Xunit;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Tests;

/// <summary>Attacks that leave a buff or debuff, tested in a field with one monster that survives many hits.</summary>
public sealed class SkillBuffTests : WorldHost
{
    /// <summary>
    /// Each id but Skill serves as buff and action alike, and its skill is Skill + id, such as 952
    /// for Frozen. Tests that need one more buff use 9, which is free here.
    /// </summary>
    const int Skill = 950, Smoulder = 1, Frozen = 2, Thread = 3, Shelter = 4, Chill = 5, Called = 6, Mask = 7, Bleeding = 8, Guard = 40;

    public SkillBuffTests()
    {
        GameData data = Host.Settings.Data!;
        // Frozen and Chill work through an ability, found under the id of the buff. The other
        // buffs work through their BuffFunction and have no such row.
        data.With(
            new ability_data { Meta_id = Frozen, AbilityType01 = StatType_e.State_Freezing, Value01 = 1 },
            new ability_data { Meta_id = Chill, AbilityType01 = StatType_e.State_Slow, Value01 = 5000 });
        // Times are in milliseconds. For DOTAdditional the value is a share of the hit in ten
        // thousandths, so 5000 is half of its damage. For Transform it is the unit whose shape is
        // shown.
        Add(Smoulder, BuffFunction_e.DOTAdditional, BuffResultType.Debuff, 4000, 5000);
        Add(Frozen, BuffFunction_e.Paramater, BuffResultType.Debuff, 6000, 0);
        Add(Thread, BuffFunction_e.DOTDirect, BuffResultType.Debuff, 3000, 10, AttachType_e.Stackable);
        Add(Bleeding, BuffFunction_e.DOTAdditional, BuffResultType.Debuff, 4000, 10_000, AttachType_e.Stackable);
        Add(Shelter, BuffFunction_e.ProtectShield, BuffResultType.Buff, 30_000, 10_000);
        Add(Guard, BuffFunction_e.Block, BuffResultType.Buff, 3000, 0);
        Add(Chill, BuffFunction_e.Paramater, BuffResultType.Debuff, 4000, 0);
        Add(Called, BuffFunction_e.Provoke, BuffResultType.Debuff, 4000, 0);
        Add(Mask, BuffFunction_e.Transform, BuffResultType.Debuff, 4000, 200);
        // Tests that compare health need a monster that outlives their strikes.
        data.Find<abilitygroup_meta.abilitygroup_data>(2)!.Maxhp = 100_000;
        data.Find<abilitygroup_meta.abilitygroup_data>(1)!.Attackpower = 1000;

        // Ties the three rows together: the skill starts action id, whose one event hits the
        // target and attaches buff id. Max_stack_count is set for each buff, but matters where the
        // type is Stackable.
        void Add(int id, BuffFunction_e function, BuffResultType result, int time, int value, AttachType_e attach = AttachType_e.Reattachable)
        {
            data.With(
                new buff_data
                {
                    Meta_id = id, BuffFunction = function, Result_type = result, AttachType = attach, Max_stack_count = 3,
                    Level_data_list = [new() { Duration_time = time, Condition_value = value, Ability_meta_id = id }],
                },
                new action_data
                {
                    Meta_id = id,
                    Events =
                    [
                        new()
                        {
                            Event_type = TimeLineEventType_e.EventCrash, Attack_range = 5, Damage_rate = 100, Attacked_state = BeAttacked_e.NONE,
                            Active_buff_meta_id = id,
                        },
                    ],
                },
                new skill_data { Meta_id = Skill + id, SkillType = SkillType_e.Normal, Shot_start = id });
        }
    }

    [Fact]
    public void Whoever_was_turned_into_something_is_himself_again_when_it_is_over()
    {
        using TestClient anna = Meet(out int foe);
        // Reads which unit the monster is shown as. It is null as long as the variable has not
        // been set, and 0 once the monster has its own shape back.
        int? Body() => Game.Read<int?>(() => Game.Players.Single().Avatar!.Zone.Find(foe)!.Variables.GetValueOrDefault(SyncVar.UNIT_META_ID_DISPLAY));
        Strike(anna, Skill + Mask, foe);
        Assert.Equal((foe, Mask), Attached(anna));
        Assert.Equal(200, Body());
        // One second longer than Mask lasts.
        Pass(5);
        Assert.Equal(0, Body());
    }

    [Fact]
    public void A_wound_goes_on_for_its_time_and_a_thread_adds_up()
    {
        using TestClient anna = Meet(out int foe);
        // The hit must be read before time passes, since its damage and the health right after it
        // are what the later loss is measured against.
        Strike(anna, Skill + Smoulder, foe);
        HitInfo hit = Assert.Single(anna.Expect<sn_skill_hit>().HitInfos);
        Assert.Equal((foe, Smoulder), Attached(anna));
        // Smoulder lasts 4 seconds, so after 5 it has done its whole damage and has been taken
        // off.
        Pass(5);
        // Over its whole duration the debuff does half as much damage as the hit.
        Assert.InRange(hit.CurrentHp - Health(anna, foe), (hit.Damage / 2) - 5, (hit.Damage / 2) + 5);
        Assert.Equal(Smoulder, anna.Expect<sn_buff_detach>().BuffMetaId);

        // Thread stacks up to 3. The fourth and fifth strike add nothing to the stack, but are
        // still announced, so five messages are expected.
        for (int i = 0; i < 5; i++)
            Strike(anna, Skill + Thread, foe);
        List<int> stacks = [.. Enumerable.Range(0, 5).Select(_ => (int)anna.Expect<sn_buff_attach>().Info2.Stack_count)];
        Assert.Equal([1, 2, 3, 3, 3], stacks);
    }

    /// <summary>A weak hit after a strong one must not weaken the damage over time that both have stacked.</summary>
    [Fact]
    public void Stacked_damage_over_time_keeps_the_strongest_hit()
    {
        using TestClient anna = Meet(out int foe);
        List<double> perTick = [];
        Game.Do(() =>
        {
            Avatar avatar = AvatarOf("Anna");
            Unit enemy = avatar.Zone.Find(foe)!;
            // Bleeding does the full damage of a hit within 4 seconds: 100 makes 25 a second and
            // 4000 makes 1000. The last weak hit must leave it at 1000 and not bring it back to
            // 25.
            foreach (int damage in (int[])[100, 4000, 100])
            {
                Game.Get<SkillBuffs>().Attach(enemy, avatar, Bleeding, damage: damage);
                perTick.Add(enemy.Buffs.Single(buff => buff.Row.Meta_id == Bleeding).HealthPerTick);
            }
        });
        Assert.Equal([-25, -1000, -1000], perTick);
    }

    [Fact]
    public void Whoever_blocks_is_hurt_less_and_guards_himself()
    {
        using TestClient anna = Meet(out int foe);
        Game.Do(() =>
        {
            Avatar avatar = AvatarOf("Anna");
            // The unguarded blow has to come first, as the guard stays on the avatar once it is
            // attached.
            HitInfo open = Struck();
            Game.Get<SkillBuffs>().Attach(avatar, avatar, Guard);
            HitInfo guarded = Struck();
            Assert.Equal(BeAttacked_e.HIT_GUARD, guarded.HitAnimation);
            // A guard lessens the blow but doesn't swallow it: at least 1 damage remains.
            Assert.InRange(guarded.Damage, 1, open.Damage - 1);

            HitInfo Struck()
            {
                // Both blows come from the same monster with the same attack power, so the guard
                // is what makes the difference.
                Unit enemy = avatar.Zone.Find(foe)!;
                HitInfo hit = HitResolver.HitOn(avatar, enemy, new() { Attacked_state = BeAttacked_e.ATTACKED });
                enemy.CombatStats = new() { Attackpower = 100 };
                HitResolver.Strike(enemy, 0, [hit]);
                return hit;
            }
        });
    }

    [Fact]
    public void Whoever_is_frozen_strikes_nobody_and_who_has_shelter_is_not_hurt()
    {
        using TestClient anna = Meet(out int foe);
        Strike(anna, Skill + Shelter, foe);
        // Shelter is a buff and not a debuff, so striking the monster with it must not give it to
        // the monster. Reading this message also clears the way for the one about the freezing.
        Assert.NotEqual(foe, Attached(anna).Unit);
        Strike(anna, Skill + Frozen, foe);
        Assert.Equal((foe, Frozen), Attached(anna));
        // Another hit doesn't end the freezing.
        Strike(anna, RealmHost.Blow, foe);
        // Still within the 6 seconds of freezing. Listen then makes sure that a shot by the
        // monster would have arrived before its absence is checked.
        Pass(5);
        Listen(anna);
        while (anna.Has(Id_e.sn_skill_shot))
            Assert.NotEqual(foe, anna.Expect<sn_skill_shot>().Attack_instant_id);
        // Now the freezing is over and the monster strikes again, while the shelter of 30 seconds
        // still stands.
        Pass(6);
        sn_skill_hit answer;
        // Skips the hits that Anna herself has dealt until one by the monster turns up.
        while ((answer = anna.Expect<sn_skill_hit>()).AttackInstantId != foe)
        {
        }
        // The monster's blow has landed, but the shelter has taken the damage and Anna's health is
        // still 800.
        Assert.Equal(800, answer.HitInfos[0].CurrentHp);
    }

    [Fact]
    public void Whoever_calls_a_monster_has_it_and_whom_a_shot_draws_near_all_see_come()
    {
        using TestClient anna = Meet(out int foe);
        TestClient bert = Play("Bert", out CharacterInfo2 self, zone: RealmHost.Field);
        using (bert)
        {
            bert.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 7 });
            Pass(9);
            // Anna strikes first, so the monster has a reason to go for her before Bert calls it.
            Strike(anna, RealmHost.Blow, foe);
            Pass(1);
            Strike(bert, Skill + Called, foe);
            sn_skill_target_unit turned;
            // Other changes of target may come first, such as the monster's turn towards Anna, so
            // the loop goes on until this monster targets Bert.
            while ((turned = anna.Expect<sn_skill_target_unit>()).TargetInstantId != Variables(self)[SyncVar.UNIT_INSTANT_ID]
                || turned.UnitInstantId != foe)
            {
            }

            // A normal attack pulls nobody, and a projectile pulls its target only once.
            cn_skill_pull pull = new() { PulledObjectInfo = [new() { DefenderInstantId = foe, Dest_x = 8, Dest_z = 9 }] };
            anna.Tell(pull);
            // Turns the skill used below into a projectile. The tables are shared by the whole
            // host, so this must come after whatever needs the plain hit.
            Host.Settings.Data!.Find<action_data>(Smoulder)!.Events[0].Event_type = TimeLineEventType_e.EventProjectile;
            anna.Tell(new cn_skill_shot { Skill_meta_id = Skill + Smoulder, Dst_x = 8, Dst_z = 8 });
            anna.Tell(pull);
            anna.Tell(pull);
            // Three equal pulls were sent, one before the projectile and two after it. Bert must
            // see exactly one: if the early pull or the repeated one got through, a second message
            // would be left over.
            Assert.Equal(9, bert.Expect<sn_skill_pull>().PulledObjectInfo[0].Dest_z);
            Listen(bert);
            Assert.False(bert.Has(Id_e.sn_skill_pull));
        }
    }

    /// <summary>Clients have already shown where the attack will land.</summary>
    [Fact]
    public void Whoever_calls_a_monster_that_is_striking_does_not_turn_its_blow()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        Game.Do(() =>
        {
            Avatar avatar = Game.Players.Single().Avatar!;
            Creature boss = avatar.Zone.Creatures.First(creature => creature.Row.Meta_id == RealmHost.Giant);
            // Puts the boss in the middle of an attack, without which the call would be free to
            // turn it at once.
            boss.BeginAttack(SkillType_e.AI_Assult, Skill);
            (Position before, DateTime until) = (boss.Position, boss.NextThought);
            Game.Get<SkillBuffs>().Attach(boss, avatar, Called);
            // The call does change whom the boss is after, but neither its place nor the time of
            // its next decision, so the blow under way ends as it was shown.
            Assert.Same(avatar, boss.Enemy);
            Assert.Equal((before, until), (boss.Position, boss.NextThought));
        });
    }

    [Theory]
    [InlineData(false, Skill + Thread)]
    [InlineData(true, Skill + Smoulder)]
    public void A_silenced_monster_has_its_plain_attack(bool isSilenced, int used)
    {
        const int Hush = 9;
        // The monster would pick its second skill every time, as that has 100 percent. Silence
        // takes this choice away, which leaves the first one, its plain attack. The silence lasts
        // a minute and so covers the whole test.
        Game.Data.With(
            new ability_data { Meta_id = Hush, AbilityType01 = StatType_e.State_Silence, Value01 = 1 },
            new buff_data { Meta_id = Hush, Level_data_list = [new() { Duration_time = 60_000, Ability_meta_id = Hush }] },
            new mobileunit_meta.mobileunit_data
            {
                Meta_id = Hush, AttackType = mobileunit_meta.UnitAttackType_e.PassiveAttack,
                AiSkillGroups = [new() { Skill_meta_id01 = Skill + Smoulder, Skill_meta_id02 = Skill + Thread, Skill_percent02 = 100 }],
            });
        // Unit 300 is the monster that Meet looks for. It gets its new behaviour before Anna
        // enters the field.
        Game.Data.Find<unit_meta.unit_data>(300)!.Mobileunit_meta_id = Hush;
        using TestClient anna = Meet(out int foe);
        Game.Do(() =>
        {
            Avatar avatar = Game.Players.Single().Avatar!;
            if (isSilenced)
                Game.Get<SkillBuffs>().Attach(avatar.Zone.Find(foe)!, avatar, Hush);
        });
        // The monster is passive, so it takes a blow to make it fight.
        Strike(anna, RealmHost.Blow, foe);
        Pass(8);
        sn_skill_shot shot;
        while ((shot = anna.Expect<sn_skill_shot>()).Attack_instant_id != foe)
        {
        }
        Assert.Equal(used, shot.Skill_meta_id);
    }

    /// <summary>The buff belongs to the monster, so it lasts for everybody who fights it, also after the player whom it attacked has gone.</summary>
    [Fact]
    public void A_monster_that_strengthens_itself_stays_strong_until_the_buff_ends()
    {
        const int Rage = 9;
        // The buff lasts 20 seconds and the skill comes at most once a minute, so it can't be
        // renewed while the test waits for its end.
        Game.Data.With(
            new ability_data { Meta_id = Rage, AbilityType01 = StatType_e.AttackPower_TotalRate, Value01 = 10_000 },
            new buff_data { Meta_id = Rage, Level_data_list = [new() { Duration_time = 20_000, Ability_meta_id = Rage }] },
            new action_data
            {
                Meta_id = Rage, Events = [new() { Event_type = TimeLineEventType_e.EventEffect, Target_type = TargetType_e.Self, Active_buff_meta_id = Rage }],
            },
            new skill_data { Meta_id = Skill + Rage, Shot_start = Rage },
            new mobileunit_meta.mobileunit_data
            {
                Meta_id = Rage, AttackType = mobileunit_meta.UnitAttackType_e.PassiveAttack, SkillInterval = 60_000,
                AiSkillGroups = [new() { Skill_meta_id01 = Skill + Rage, Skill_percent01 = 100 }],
            });
        Game.Data.Find<unit_meta.unit_data>(300)!.Mobileunit_meta_id = Rage;
        using TestClient bert = Play("Bert", zone: RealmHost.Field);
        // Bert stands near enough to see the monster but doesn't fight it. He remains as a witness
        // when Anna has gone.
        bert.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 12 });
        TestClient anna = Meet(out int foe);
        Strike(anna, RealmHost.Blow, foe);
        Pass(4);
        Assert.Equal((foe, Rage), Attached(bert));
        // Anna leaves while the buff is running, which is why she isn't declared with using.
        Close(anna);
        // At most 9 seconds have gone by since the buff began, so it must still be there.
        Pass(5);
        Assert.Equal(10_000, Strength());
        Assert.False(bert.Has(Id_e.sn_buff_detach));
        // With 4 + 5 + 15 = 24 seconds since the blow, the 20 seconds are over however late the
        // monster used its skill.
        Pass(15);
        sn_buff_detach end = bert.Expect<sn_buff_detach>();
        Assert.Equal((foe, Rage), (end.UnitInstantId, end.BuffMetaId));
        Assert.Equal(0, Strength());

        // Looks the monster up through Bert, as Anna's avatar is no longer in the field.
        int Strength() => Game.Read(() => AvatarOf("Bert").Zone.Find(foe)!.Sum(StatType_e.AttackPower_TotalRate));
    }

    /// <summary>Several monsters that blind in turn would otherwise leave a player no sight at all.</summary>
    [Fact]
    public void Whoever_was_blinded_can_see_for_a_while_before_the_next_time()
    {
        const int Steam = 9;
        Game.Data.With(
            new ability_data { Meta_id = Steam, AbilityType01 = StatType_e.State_Blind, Value01 = 1 },
            new buff_data { Meta_id = Steam, Level_data_list = [new() { Duration_time = 2000, Ability_meta_id = Steam }] });
        using TestClient anna = Meet(out int foe);
        // The numbers are waits between attempts, which take place after 0, 1, 4 and 8 seconds.
        // The first one blinds for 2 seconds. The second comes while that still lasts, the third 2
        // seconds after its end, which is too soon, and the fourth 6 seconds after it. Each call
        // moves the clock, so the sequence may be run through just once.
        bool[] blinded = [.. new[] { 0, 1, 3, 4 }.Select(IsBlindedAfter)];
        Assert.Equal([true, false, false, true], blinded);

        bool IsBlindedAfter(int seconds)
        {
            Pass(seconds);
            bool isNew = false;
            Game.Do(() =>
            {
                Avatar avatar = Game.Players.Single().Avatar!;
                // Remembers the buff from before, as one that is merely still running must not
                // count as a new one.
                Buff? before = avatar.Buffs.Find(buff => buff.Row.Meta_id == Steam);
                Game.Get<SkillBuffs>().Attach(avatar, avatar.Zone.Find(foe)!, Steam);
                isNew = avatar.Buffs.Find(buff => buff.Row.Meta_id == Steam) is { } after && after != before;
            });
            return isNew;
        }
    }

    /// <summary>Two players who fight the same monster must get the same messages about its health, buffs and death, in the same order.</summary>
    [Fact]
    public void Two_who_fight_one_foe_see_the_same_of_it()
    {
        // Low enough for the monster to fall within the strikes below, since its death is part of
        // what is compared.
        Host.Settings.Data!.Find<abilitygroup_meta.abilitygroup_data>(2)!.Maxhp = 15_000;
        using TestClient anna = Meet(out int foe);
        using TestClient bert = Play("Bert", zone: RealmHost.Field);
        bert.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 7 });
        Pass(9);
        // Anna has been in the field longer than Bert, so both start from an empty list once they
        // are in place.
        anna.Forget();
        bert.Forget();
        int[] skills = [Skill + Frozen, Skill + Smoulder, Skill + Thread, RealmHost.Blow];
        // Anna's turns bring Frozen and Thread, Bert's bring Smoulder and Blow. The limit of 60
        // keeps the test from running on for ever if the monster doesn't fall.
        for (int i = 0; i < 60 && !anna.Has(Id_e.sn_zone_unit_dead); i++)
        {
            Strike(i % 2 == 0 ? anna : bert, skills[i % skills.Length], foe);
            Pass(0.5);
            Listen(anna);
        }
        // Anna's messages were awaited in the loop. Bert's must have arrived as well before the
        // two lists are compared.
        Listen(bert);
        List<string> seen = Seen(anna, foe);
        Assert.Equal(seen, Seen(bert, foe));
        // Two empty lists would be equal too, so the death and one buff have to be in there.
        Assert.Contains("falls", seen);
        Assert.Contains($"has {Frozen}", seen);
    }

    /// <summary>A skill heals everybody nearby who isn't an enemy. Only health that was missing counts for the caster.</summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(2, 0)]
    public void Soup_for_all_is_for_ones_own_side(int side, long healed)
    {
        const int Soup = 9;
        // The soup could heal 500, but the guest lacks only 100, which is what must be counted.
        Game.Data.With(
            new buff_data { Meta_id = Soup, BuffFunction = BuffFunction_e.Heal, Level_data_list = [new() { Condition_value = 500 }] },
            new action_data { Meta_id = Soup, Events = [new() { Target_type = TargetType_e.Ally, Active_buff_meta_id = Soup }] });
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Avatar cook = AvatarOf("Anna"), guest = AvatarOf("Bert");
        Game.Do(() =>
        {
            (cook.Side, guest.Side, guest.Hp) = (TeamId.Side(1), TeamId.Side(side), guest.MaxHp - 100);
            Game.Get<SkillBuffs>().GiveToFriends(cook, new(new() { Shot_start = Soup }, Game.Now, Game.Data));
        });
        Pass(0.1);
        // The guest began 100 below full health, so the first sum is what he has gained: 100 on
        // the same side and 0 on the other. The cook is credited with the same number and not with
        // 500.
        Assert.Equal((healed, healed), (guest.Hp + 100L - guest.MaxHp, cook.Totals.Healed));
    }

    [Theory]
    [InlineData(SkillType_e.Active, true)]
    [InlineData(SkillType_e.Special, false)]
    public void Only_special_skills_stun_a_boss_out_of_its_attack(SkillType_e kind, bool goesOn)
    {
        const int Ringing = 9;
        Game.Data.With(
            new ability_data { Meta_id = Ringing, AbilityType01 = StatType_e.State_Stun, Value01 = 1 },
            new buff_data { Meta_id = Ringing, Level_data_list = [new() { Duration_time = 1000, Ability_meta_id = Ringing }] });
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        Game.Do(() =>
        {
            Avatar avatar = Game.Players.Single().Avatar!;
            Creature boss = avatar.Zone.Creatures.First(creature => creature.Row.Meta_id == RealmHost.Giant);
            boss.BeginAttack(SkillType_e.AI_Assult, Skill);
            // The same stun is attached in both cases. What decides is the kind of skill that is
            // given as its source.
            Game.Get<SkillBuffs>().Attach(boss, avatar, Ringing, new() { SkillType = kind });
            // A boss that has been stopped has no skill any more, which is shown by 0.
            Assert.Equal(goesOn, boss.Skill != 0);
        });
    }

    /// <summary>A weapon's third skill does more damage to a target that its first one has marked, also if an advanced job has replaced both.</summary>
    [Theory]
    [InlineData(1, 3, 1.25)]
    [InlineData(2, 3, 1)]
    [InlineData(11, 13, 1.25)]
    public void First_and_third_skill_belong_together(int first, int third, double factor)
    {
        const int Bow = 960, Scout = 1;
        // These ids go from 961 to 973 and so stay clear of the constructor's skills, 951 to 958
        // and 990.
        Game.Data.With(((int[])[1, 2, 3, 11, 13])
            .Select(number => new skill_data { Meta_id = Bow + number, SkillType = SkillType_e.Active, Weapon_type = WeaponType_e.Longbow }));
        // Skills belong together by their place in a list: 1 and 3 are the pair of the normal
        // skills, 11 and 13 that of the advanced ones. Skill 2 is in neither list, so it marks
        // nobody.
        Game.Data.With(new changejob_data
        {
            Meta_id = Scout, NormalSkillList = [Bow + 1, Bow + 3], ExSkillList = [new() { Exskill_meta_id = Bow + 11 }, new() { Exskill_meta_id = Bow + 13 }],
        });
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        Game.Do(() =>
        {
            Avatar avatar = Game.Players.Single().Avatar!;
            Creature foe = avatar.Zone.Creatures.First(creature => creature.IsMonster);
            avatar.Character.Get<SkillState>().Job = Scout;
            // The debuff is the same in all cases. It is the skill given as its source that makes
            // it a mark or not.
            Game.Get<SkillBuffs>().Attach(foe, avatar, Chill, Game.Data.Find<skill_data>(Bow + first));
            Assert.Equal(factor, DamageBonuses.FactorOf(foe, avatar, Game.Data.Find<skill_data>(Bow + third)!));
        });
    }

    /// <summary>
    /// The unit stands at the origin and looks along positive z. A point at (1, -0.2) lies about
    /// 101 degrees off that direction, slightly to the rear, but still counts as the side.
    /// </summary>
    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(0, -1, true)]
    [InlineData(1, -0.2, false)]
    public void Behind_is_where_nobody_looks(double x, double z, bool behind) => Assert.Equal(behind, DamageBonuses.IsBehind(new(x, 0, z), new(0, 0, 0, 0)));

    /// <summary>
    /// Takes the next attached buff, whoever it belongs to. That is why tests compare the unit as
    /// well, and why a buff they don't care about has to be read too.
    /// </summary>
    static (int Unit, int Effect) Attached(TestClient client)
    {
        sn_buff_attach attached = client.Expect<sn_buff_attach>();
        return (attached.UnitInstantId, attached.Info2.Buff_meta_id);
    }

    /// <summary>Returns everything that the client has received about a unit's health, buffs and death.</summary>
    static List<string> Seen(TestClient client, int unit)
    {
        List<string> seen = [];
        // Goes through a copy of the ids, because Expect takes messages away in the meantime. A
        // message about another unit is used up as well, which keeps the ids in step with the
        // messages still to be read.
        foreach (Id_e id in client.Arrived.ToArray())
        {
            if (id == Id_e.sn_skill_hit)
                seen.AddRange(client.Expect<sn_skill_hit>().HitInfos.Where(hit => hit.DefenderInstantId == unit)
                    .Select(hit => $"-{hit.Damage} = {hit.CurrentHp} {hit.HitAnimation}"));
            else if (id == Id_e.sn_buff_attach && client.Expect<sn_buff_attach>() is var gained && gained.UnitInstantId == unit)
                seen.Add($"has {gained.Info2.Buff_meta_id}");
            else if (id == Id_e.sn_buff_detach && client.Expect<sn_buff_detach>() is var lost && lost.UnitInstantId == unit)
                seen.Add($"lost {lost.BuffMetaId}");
            else if (id == Id_e.sn_zone_update_unit && client.Expect<sn_zone_update_unit>() is var change && change.Unit_instant_id == unit)
                seen.AddRange(BitMask.BitMaskOptimized(change.Sync_var_size, change.Sync_var_mask, change.Sync_var_values)
                    .Select(value => $"{value.Key} {value.Value}"));
            else if (id == Id_e.sn_zone_unit_dead && client.Expect<sn_zone_unit_dead>().Unit_instant_id == unit)
                seen.Add("falls");
        }
        return seen;
    }

    /// <summary>Waits until all messages that were sent so far have arrived.</summary>
    static void Listen(TestClient client) => client.Tell(new ardo_msg_auth.ca_server_time_sync());

    /// <summary>
    /// Reads the waiting updates to the end, so the newest value wins. If none of them tells the
    /// unit's health, the result is 0, which doesn't mean that it is dead.
    /// </summary>
    static int Health(TestClient client, int unit)
    {
        int health = 0;
        Listen(client);
        while (client.Has(Id_e.sn_zone_update_unit))
        {
            sn_zone_update_unit change = client.Expect<sn_zone_update_unit>();
            if (change.Unit_instant_id == unit && BitMask.BitMaskOptimized(change.Sync_var_size, change.Sync_var_mask, change.Sync_var_values)
                .TryGetValue(SyncVar.UNIT_HP, out int now))
                health = now;
        }
        return health;
    }

    /// <summary>
    /// Brings Anna to the monster and returns the id of this one monster in the field, not the 300
    /// of its kind. The wait gives her time to walk there. The caller has to dispose of the client.
    /// </summary>
    TestClient Meet(out int foe)
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        foe = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
        return anna;
    }
}
