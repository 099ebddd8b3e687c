/*
 * Plays out combat, input and skill rules on real game objects, with rows in the meta table in
 * place of game data. The constructor fills the table and spawns the player's character from
 * encoded variables; Come brings in further units the same way, as a server message would. A test
 * then places the units, issues a command or a hit, lets game time go by with Step or Pass, and
 * looks at positions, states, cooldowns or messages. Meta rows have to exist before a unit of that
 * kind is spawned. Several managers are singletons, so the constructor empties the meta table
 * first and message handlers are disposed at the end of a test.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using action_meta;
using buff_meta;
using skill_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>A few units without models on open ground: the player's character, a small and a large monster.</summary>
public class UnitTests : GameHost
{
    /// <summary>
    /// Meta ids: all are kinds of units except WARD, which is a buff. Instance ids are a separate
    /// series, in which the player is 1 and the tests use 20 and 21.
    /// </summary>
    const int OWN = 1, SMALL = 2, LARGE = 3, ROCK = 4, GIANT = 5, FOLK = 77, WARD = 7;

    readonly UnitManager m_units;

    public UnitTests()
        : base(patched: true)
    {
        MetaTable.Instance.Clear();
        // Skills 100 to 108 are the character's initial skills, and each needs its own row below.
        // LARGE differs from SMALL in its Scale, which decides whether a blow moves it. Rows
        // without a Radius get theirs from the test that depends on it.
        MetaTable.Instance.With(
            new character_meta.character_data
            {
                Meta_id = 5, Weapon_type1 = ardo_define.WeaponType_e.Longsword, Role1 = ardo_define.Role_e.Dealer,
                Initial_skills = [.. Enumerable.Range(100, 9)],
            },
            new unit_data { Meta_id = OWN, UnitType = UnitType_e.Pc, Unit_ex_meta_id = 5, Height = 1.7, Radius = 0.3 },
            new unit_data { Meta_id = SMALL, UnitType = UnitType_e.Monster, Scale = UnitScaleType_e.Small, Height = 1 },
            new unit_data { Meta_id = LARGE, UnitType = UnitType_e.Monster, Scale = UnitScaleType_e.Large, Height = 4 },
            new unit_data { Meta_id = ROCK, UnitType = UnitType_e.Prop, Radius = 1, Height = 2 },
            new unit_data { Meta_id = GIANT, UnitType = UnitType_e.Monster, Radius = 1, Height = 2 },
            new unit_data { Meta_id = FOLK, UnitType = UnitType_e.Npc, Radius = 1, Height = 2 },
            Skill(100, SkillType_e.Normal),
            Skill(101, SkillType_e.Normal),
            Skill(102, SkillType_e.Active),
            Skill(103, SkillType_e.Special),
            Skill(104, SkillType_e.Dodge),
            Skill(105, SkillType_e.Active),
            Skill(106, SkillType_e.WakeUp_Attack),
            Skill(107, SkillType_e.DashAttack),
            Skill(108, SkillType_e.SpecialDodge),
            new buff_data { Meta_id = WARD, BuffFunction = BuffFunction_e.SuperArmor });
        m_units = new Node("units").Add<UnitManager>();
        (byte[] mask, byte[] values) = Variables(1, OWN);
        // Skills 102 and 105 both claim slot 2 on purpose: the first record wins, so slot 2, which
        // is index 1 in the commands, holds 102.
        m_units.PCSpawn(
            new()
            {
                Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values, Move_speed = 5,
                Skillinfos = [Record(102, 2), Record(105, 2), Record(103, 7)],
            },
            nTeamId: 1L << (int)UnitType_e.Monster);
    }

    PCController Pc => m_units.PC!;

    /// <summary>
    /// Attack, kind of body and expected reaction when the skill asks for HIT_PUSHED. _BEGIN means
    /// that the blow counts but doesn't move the body, as opposed to NONE further down, where it
    /// doesn't count.
    /// </summary>
    public static TheoryData<SkillType_e, int, BeAttacked_e> Blows => new()
    {
        { SkillType_e.Normal, SMALL, BeAttacked_e.HIT_PUSHED },
        { SkillType_e.Normal, LARGE, BeAttacked_e._BEGIN },
        { SkillType_e.Active, LARGE, BeAttacked_e._BEGIN },
        { SkillType_e.Special, LARGE, BeAttacked_e.HIT_PUSHED },
    };

    [Theory]
    [MemberData(nameof(Blows))]
    public void OnlyStrongBlowsMoveLargeBodies(SkillType_e attack, int kind, BeAttacked_e expected)
    {
        UnitController unit = Come(20, kind);
        skill_data skill = new() { SkillType = attack };
        Assert.Equal(expected, UnitCollider.canHitEvent(unit, skill, BeAttacked_e.HIT_PUSHED, ardo_define.TargetType_e.Enemy));
        // Super armour holds even the bodies that were pushed a moment ago, so the expectation no
        // longer depends on the row.
        unit.p_UnitData.p_BuffInfo.Add(new() { Buff_meta_id = WARD });
        Assert.Equal(BeAttacked_e._BEGIN, UnitCollider.canHitEvent(unit, skill, BeAttacked_e.HIT_PUSHED, ardo_define.TargetType_e.Enemy));
        // The buff is still there, so this also shows that immunity to damage outranks super
        // armour: the answer changes from _BEGIN to NONE.
        unit.p_UnitData[SyncVar.UNIT_STATE_NO_DAMAGE] = 1;
        Assert.Equal(BeAttacked_e.NONE, UnitCollider.canHitEvent(unit, skill, BeAttacked_e.HIT_PUSHED, ardo_define.TargetType_e.Enemy));
    }

    /// <summary>A skill pulls a monster by 1.4 m. The radii of both bodies add up to 0.8 m.</summary>
    [Theory]
    [InlineData(3, 1.6f)]
    [InlineData(1.5f, 0.8f)]
    [InlineData(0.6f, 0.6f)]
    public void APullEndsWhereTheBodiesTouch(float from, float to)
    {
        // From 3 m the full pull fits: 3 - 1.4 = 1.6. From 1.5 m it would end at 0.1, so it stops
        // at 0.8. At 0.6 m the bodies already overlap, and the monster stays where it is instead
        // of being pushed out to 0.8.
        UnitController unit = Come(20, SMALL);
        unit.p_UnitData.UnitMetaData.Radius = 0.5;
        unit.p_Transform.Position = new(0, 0, from);
        Pc.p_UnitState.ChangeState(UnitState.eSTATE.Skill,
            new UnitState.SkillParam(MetaTable.Instance.Get<skill_data>(102)!, UnitSkill.E_PROCESS.ShotToFinish, Vector3.UnitZ));
        // A negative Push_distance draws the target towards the attacker. The range of 4 m takes
        // in the farthest starting point, 3 m.
        timeline_event pull = new()
        {
            Event_type = action_meta.TimeLineEventType_e.EventCrash, Attack_range = 4, Push_distance = -1.4, Attacked_state = BeAttacked_e.HIT_PUSHED,
            Target_type = ardo_define.TargetType_e.Enemy,
        };
        Assert.True(Pc.p_UnitCollider.OnNormalHit(pull, 0));
        Pass(1);
        Assert.Equal(to, unit.p_Transform.Position.Z, 0.01f);
    }

    /// <summary>The circle's centre lies 6 m ahead, behind the monster.</summary>
    [Theory]
    [InlineData(HitterDirectionType_e.CrashPos, 2)]
    [InlineData(HitterDirectionType_e.AttackerPos, 4)]
    public void ACircleAheadThrowsItsTargetsOutOfItsCentre(HitterDirectionType_e from, float to)
    {
        UnitController unit = Come(20, SMALL);
        unit.p_Transform.Position = new(0, 0, 3);
        Pc.p_UnitState.ChangeState(UnitState.eSTATE.Skill,
            new UnitState.SkillParam(MetaTable.Instance.Get<skill_data>(102)!, UnitSkill.E_PROCESS.ShotToFinish, Vector3.UnitZ));
        // The circle reaches from z = 0.5 to 11.5 and so covers the monster at 3. CrashPos pushes
        // away from the centre at 6, which brings it back to 3 - 1 = 2; AttackerPos pushes away
        // from the player, to 3 + 1 = 4.
        timeline_event star = new()
        {
            Event_type = action_meta.TimeLineEventType_e.EventCrash, Attack_range = 5.5, Offset_z = 6, Push_distance = 1,
            Attacked_state = BeAttacked_e.HIT_PUSHED, Target_type = ardo_define.TargetType_e.Enemy, Hitter_direction_type = from,
        };
        Assert.True(Pc.p_UnitCollider.OnNormalHit(star, 0));
        Pass(1);
        Assert.Equal(to, unit.p_Transform.Position.Z, 0.01f);
    }

    [Fact]
    public void AnItemThatIsPickedUpFliesToThePlayer()
    {
        const int COIN = 90;
        // The constructor has no row for this kind, so it must be added before Come asks for it.
        MetaTable.Instance.With(new unit_data { Meta_id = COIN, UnitType = UnitType_e.MapItem });
        Come(20, COIN).p_Transform.Position = new(0, 0, 6);
        // Removing a map item doesn't take it away at once. After 0.3 s it still exists and is on
        // its way from 6 m, and only when the flight is over does GetUnit return null.
        m_units.UnitFadeInOut(new(UnitManager.eUNIT_STATE.Remove, 0, 20));
        Pass(0.3f);
        Assert.InRange(m_units.GetUnit(20)!.p_Transform.Position.Z, 1, 5);
        Pass(1);
        Assert.Null(m_units.GetUnit(20));
    }

    /// <summary>A dodge turns him away from his enemy, and may carry him too far away for a blow.</summary>
    [Fact]
    public void ABlowAfterADodgeGoesTowardsTheSelectedEnemy()
    {
        UnitController unit = Come(20, SMALL);
        unit.p_Transform.Position = new(0, 0, 9);
        // At 9 m the monster lies outside the 5 m in which targets are searched, so the character
        // can only turn to it because it was selected beforehand.
        Pc.p_TargetProcessor.SetTarget(unit, 0);
        Pc.p_Transform.Forward = -Vector3.UnitZ;
        Pc.CommandNormalAttack();
        Pass(0.1f);
        Assert.Equal(1, Pc.p_Transform.Forward.Z, 0.01f);
    }

    /// <summary>The search for targets ends at 5 m, but a bow reaches further.</summary>
    [Fact]
    public void WhoeverIsShotFromAfarStaysTheTargetWhenSomebodyComesNearer()
    {
        // Skill 100 is the first normal blow. Its reach of 13 m takes in the monster at 9 m but
        // not the one at 30 m, which leaves a single candidate for the first shot.
        MetaTable.Instance.Get<skill_data>(100)!.AttackDistance = 13;
        UnitController shot = Come(20, SMALL), other = Come(21, SMALL);
        (shot.p_Transform.Position, other.p_Transform.Position) = (new(0, 0, 9), new(0, 0, 30));
        Pc.CommandNormalAttack();
        Pass(2);
        Assert.Same(shot, Pc.p_TargetProcessor.p_Target);
        // The other monster is now 6.7 m away, nearer than the 9 m of the current target. Turning
        // to it would give a yaw of about 27 degrees, so a yaw of 0 proves that the shot still
        // goes to the first.
        other.p_Transform.Position = new(3, 0, 6);
        Pc.CommandNormalAttack();
        Pass(0.1f);
        Assert.Same(shot, Pc.p_TargetProcessor.p_Target);
        Assert.Equal(0, Pc.Yaw, 0.1);
    }

    /// <summary>A sword doesn't reach the selected target, but another monster beside the character.</summary>
    [Theory]
    [InlineData(true, 90)]
    [InlineData(false, 0)]
    public void ABlowThatWouldMissTheTargetIsForWhoeverAttacksFromNearby(bool attacks, float yaw)
    {
        // With a reach of 2.6 m the selected target at 5 m can't be hit, while the other monster
        // stands 1.5 m to the side, at a yaw of 90 degrees.
        MetaTable.Instance.Get<skill_data>(100)!.AttackDistance = 2.6;
        UnitController target = Come(20, SMALL), other = Come(21, SMALL);
        (target.p_Transform.Position, other.p_Transform.Position) = (new(0, 0, 5), new(1.5f, 0, 0));
        Pc.p_TargetProcessor.SetTarget(target, 0);
        // Being near isn't enough: the blow is turned aside only if the other monster has the
        // player as its own target. Otherwise the character keeps facing the selected one.
        if (attacks) ((MonsterController)other).setTarget(Pc.p_UnitData.InstantID);
        Pc.CommandNormalAttack();
        Step();
        Assert.Equal(yaw, Pc.Yaw, 0.1);
        // Only the direction of this blow changes. The selection survives in both cases.
        Assert.Same(target, Pc.p_TargetProcessor.p_Target);
    }

    [Fact]
    public void WhoIsStruckDownLiesForItsTimeAndTheDeadOnlyRise()
    {
        UnitController unit = Come(20, SMALL);
        UnitState state = unit.p_UnitState;
        // The unit still lies after 0.5 s and is idle again by 1.1 s. While it is down, it can
        // neither move nor change to a skill.
        LogicManager.OnHit(null, unit, unit.p_Transform.Position, Vector3.UnitZ, 800, BeAttacked_e.KNOCKDOWN);
        Assert.True(state.IsKnockdownState());
        Assert.False(state.IsMoveAble() || state.IsSkillChangePossible(null));
        Pass(0.5f);
        Assert.True(state.IsHitKnockdownLoop());
        Pass(0.6f);
        Assert.True(state.IsIdle());

        m_units.UnitFadeInOut(new(UnitManager.eUNIT_STATE.Dead, 0, 20));
        Step();
        // Neither a hit nor a plain return to Idle may lead out of Die. Both requests are dropped
        // without an error, and the state has to be read to notice it.
        state.ChangeState(UnitState.eSTATE.HitUpPush, new UnitState.HitParam(Vector3.UnitZ, default, 0, null, BeAttacked_e.ATTACKED));
        state.ChangeState(UnitState.eSTATE.Idle);
        Assert.Equal(UnitState.eSTATE.Die, state.CurrentState);
        unit.p_UnitData[SyncVar.UNIT_HP] = 10;
        // OnRevival is the way out of Die. It holds the Revival state for the given 0.3 s, so 0.2
        // s later the unit is still rising, and after 0.5 s it is idle and no longer counts as
        // dead.
        LogicManager.OnRevival(unit, 0.3f);
        Pass(0.2f);
        Assert.Equal(UnitState.eSTATE.Revival, state.CurrentState);
        Pass(0.3f);
        Assert.True(state.IsIdle() && !state.IsDead());
    }

    [Fact]
    public void TheBookSortsSkillsAndTheFirstOfTwoHasTheSlot()
    {
        SkillManager book = SkillManager.Instance;
        // Normal skills are ordered as in the character's initial skills, and 100 and 101 are the
        // two of that type.
        Assert.Equal((100, 101, 2), (book.GetNormalSkill(0)!.Meta_id, book.GetNormalSkill(1)!.Meta_id, book.GetNormalSkillCount()));
        Assert.Equal((102, 103, 104), (book.GetActiveSkill(0, 1)!.Meta_id, book.GetSpecialSkill()!.Meta_id, book.GetExtraSkill(SkillType_e.Dodge)!.Meta_id));
        // Slot 1, index 0, is empty because both active skills were recorded for slot 2.
        Assert.Null(book.GetActiveSkill(0, 0));

        // A skill that is put into an occupied slot swaps slots with the skill there.
        book.UpdateSkillInfo(new() { Skill_equip_slot_info_1 = new() { Skill_meta_id = 105, Skill_slot = 1 } });
        // Slot 1 was empty, so the first update merely takes 105 out of the slot it shared with
        // 102. The second finds 105 in slot 1 and sends it to slot 2, from where 102 came.
        Assert.Equal((105, 102), (book.GetActiveSkill(0, 0)!.Meta_id, book.GetActiveSkill(0, 1)!.Meta_id));
        book.UpdateSkillInfo(new() { Skill_equip_slot_info_1 = new() { Skill_meta_id = 102, Skill_slot = 1 } });
        Assert.Equal((102, 105), (book.GetActiveSkill(0, 0)!.Meta_id, book.GetActiveSkill(0, 1)!.Meta_id));
        Assert.Equal((11, -1), (SkillManager.GetSkillCodeIndex(1, 1, 2), SkillManager.GetSkillCodeIndex(3, 0, 0)));
    }

    [Fact]
    public void ASkillRestsAfterItsUseAndLessWithABetterRate()
    {
        CoolTime times = DataManager.Instance.Access<CoolTime>();
        // Rates count in ten-thousandths: 2500 takes a quarter off the 12,000 ms of skill 102 and
        // leaves 9,000, of which about 100 have passed when the time is read.
        Pc.p_UnitData[SyncVar.UNIT_SKILLCOOLDOWN_RATE] = 2500;
        Assert.True(Pc.CommandActiveSkill(1));
        Pass(0.1f);
        Assert.InRange(times.GetRemainTime(CoolTime.eTYPE.Skill, 102), 8800, 9000);
        Assert.False(Pc.CommandActiveSkill(1));
        // A better rate also shortens a cooldown that is already running. At 3500 the full length
        // is 12,000 * 0.65 = 7,800 ms, less the 0.1 s that has gone by.
        Pc.p_UnitData.ExcuteChangeStats(new Dictionary<SyncVar, int> { [SyncVar.UNIT_SKILLCOOLDOWN_RATE] = 3500 });
        Assert.InRange(times.GetRemainTime(CoolTime.eTYPE.Skill, 102), 7600, 7800);
    }

    [Fact]
    public void ASkillThatIsWantedWhileABlowHoldsHimComesWhenHeStands()
    {
        CoolTime times = DataManager.Instance.Access<CoolTime>();
        LogicManager.OnHit(null, Pc, Pc.p_Transform.Position, Vector3.UnitZ, 800, BeAttacked_e.KNOCKDOWN);
        // The command can't be carried out while he lies there, but it is remembered. The cooldown
        // tells when the skill really starts: nothing after 0.6 s, when he is still down, and
        // something once he has stood up.
        Pc.CommandActiveSkill(1);
        Pass(0.6f);
        Assert.Equal(0, times.GetRemainTime(CoolTime.eTYPE.Skill, 102));
        Pass(1);
        Assert.True(times.GetRemainTime(CoolTime.eTYPE.Skill, 102) > 0);
    }

    /// <summary>During a dodge, the attack button requests a lunge.</summary>
    [Fact]
    public void ASkillThatIsWantedDuringADodgeComesAlthoughTheAttackButtonIsHeld()
    {
        Pc.CommandDodge(default);
        Step();
        Assert.True(Pc.p_UnitState.IsDodgeSkill());
        // The skill is accepted during the dodge but has to wait for it. The attack that follows
        // must not take its place, and a running cooldown shows that the skill came.
        Assert.True(Pc.CommandActiveSkill(1));
        Pc.CommandNormalAttack();
        Pass(0.5f);
        Assert.True(DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, 102) > 0);
    }

    /// <summary>A pull delays the attack by 0.3 s. The player lets go of the button meanwhile.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void APressStrikesLaterThanAButtonThatWasHeld(bool isHeld, int blows)
    {
        // A press during the pull is kept and strikes when the pull is over, so the attack index
        // has moved on to 1. A repeat from a held button isn't kept, and without further repeats
        // no blow follows.
        Pc.p_UnitState.ChangeState(UnitState.eSTATE.Pull, new UnitState.PullParam(3.2f, Pc.p_Transform.Position));
        if (isHeld) Pc.RepeatNormalAttack();
        else Pc.CommandNormalAttack();
        Pass(0.5f);
        Assert.Equal(blows, Pc.GetNormalAttackIndex());
    }

    [Fact]
    public void WhoLiesOnTheGroundCanStrikeUpAndOnlyThen()
    {
        List<bool> offers = [];
        int answers = 0;
        using IDisposable hears = MessageManager.Instance!.On<Message.GameChangeWakeUpAttackSkill>(message => offers.Add(message.isWakeUpAttack));
        using IDisposable sees = MessageManager.Instance!.On<Message.GameChangeWakeUpAttack>(_ => answers++);
        // While he stands, the command is ignored and no answer is sent.
        Pc.CommandWakeUpAttack();
        Assert.Equal(0, answers);
        LogicManager.OnHit(null, Pc, Pc.p_Transform.Position, Vector3.UnitZ, 800, BeAttacked_e.KNOCKDOWN);
        // The knockdown itself makes the offer, within OnHit and without a frame in between.
        Assert.Equal([true], offers);
        // While the offer stands, the ordinary attack button answers it instead of starting a
        // normal blow. The offer is then withdrawn, which is the false in the list.
        Pc.CommandNormalAttack();
        Assert.Equal(1, answers);
        Assert.Equal([true, false], offers);
    }

    [Fact]
    public void ASpecialDodgeEndsAHitAtOnceExceptForTheFrozenAndAPlainOneWaits()
    {
        LogicManager.OnHit(null, Pc, Pc.p_Transform.Position, Vector3.UnitZ, 800, BeAttacked_e.KNOCKDOWN);
        // A plain dodge doesn't break the knockdown, so a frame later he still isn't dodging.
        Pc.CommandDodge(Vector3.UnitX);
        Step();
        Assert.False(Pc.p_UnitState.IsDodgeSkill());
        // Freezing blocks even the special dodge, and CanAnswer says so too. As soon as it is
        // lifted, the same command takes effect in the same call, without a Step.
        Pc.p_UnitData[SyncVar.UNIT_STATE_FREEZING] = 1;
        Pc.CommandSpecailDodge(Vector3.UnitX);
        Assert.False(Pc.p_UnitState.IsDodgeSkill() || Pc.CanAnswer(SkillManager.Instance.GetExtraSkill(SkillType_e.SpecialDodge)));
        Pc.p_UnitData[SyncVar.UNIT_STATE_FREEZING] = 0;
        Pc.CommandSpecailDodge(Vector3.UnitX);
        Assert.Equal(SkillType_e.SpecialDodge, Pc.p_UnitSkill.GetSkillType());
    }

    [Theory]
    [InlineData(ROCK, false)]
    [InlineData(GIANT, false)]
    [InlineData(FOLK, true)]
    public void NobodyStandsInWhatIsInTheWayAndWalksEndAStepBeforePeople(int kind, bool talks)
    {
        UnitController rock = Come(20, kind);
        // Only people have a stop distance above 1 m, and 3 m beside them it is 0, as it is beside
        // a rock.
        Assert.Equal(talks, m_units.StopDistanceAt(rock.p_Transform.Position) > 1);
        Assert.Equal(0, m_units.StopDistanceAt(rock.p_Transform.Position + new Vector3(3, 0, 0)));
        Vector3 foot = rock.p_Transform.Position;
        // The point lies 0.5 m from the centre, within the body. It is moved out to the sum of
        // both radii, 1 + 0.3 = 1.3 m.
        Vector3 free = m_units.CheckObstacleCollider(Pc, foot + new Vector3(0.5f, 0, 0), out bool met);
        Assert.True(met);
        Assert.Equal(1.3f, Vector3.Distance(free, foot), 3);
        // A point that was just moved out must not count as a collision again. A tenth of a
        // millimetre further out it comes back unchanged, and met is false.
        Assert.Equal(free, m_units.CheckObstacleCollider(Pc, free + new Vector3(1e-4f, 0, 0), out met) - new Vector3(1e-4f, 0, 0));
        Assert.False(met);
        // A push ends at the rock instead of moving the character through it.
        Pc.p_Transform.Position = foot + new Vector3(2, 0, 0);
        // The push would lead from 2 m on one side to 2 m on the other, straight through the
        // centre. It has to end, and not just stall, at the edge: IsPushed is false and he is less
        // than 1.4 m away.
        Pc.p_UnitAgent.Push(foot - new Vector3(2, 0, 0), 8);
        Pass(1);
        Assert.False(Pc.p_UnitAgent.IsPushed);
        Assert.True(Vector3.Distance(Pc.p_Transform.Position, foot) < 1.4f);
        // Whoever is dead is no obstacle any more, from this call on.
        m_units.UnitFadeInOut(new(UnitManager.eUNIT_STATE.Dead, 0, 20));
        m_units.CheckObstacleCollider(Pc, foot, out met);
        Assert.False(met);
    }

    [Fact]
    public void BlowsThatFollowEachOtherAreCounted()
    {
        List<int> counts = [];
        using IDisposable hears = MessageManager.Instance!.On<Message.GameComboCount>(message => counts.Add(message.Combo));
        Pc.IncreaseCombo(1);
        // The bonus is added to the next count: 1 + 1 + 15 = 17. After more than 3 s without a
        // blow the count starts again at 1, without the bonus.
        Pc.BreakBonus = 15;
        Pc.IncreaseCombo(1);
        Pass(3.1f);
        Pc.IncreaseCombo(1);
        Assert.Equal([1, 17, 1], counts);
    }

    [Fact]
    public void AGapInASectorGoesThroughTheFront()
    {
        // The start angle is greater than the end angle, so the sector runs from 330 over 0 to 30
        // degrees. Both points 14 degrees beside the front are inside, the one at 76 degrees is
        // outside.
        timeline_event blow = new()
        {
            Event_type = action_meta.TimeLineEventType_e.EventCrashForSector, Range_attack_start_angle = 330, Range_attack_end_angle = 30,
            Range_attack_end_dist = 5,
        };
        Assert.True(HitArea.Covers(blow, 1, 4, 0));
        Assert.True(HitArea.Covers(blow, -1, 4, 0));
        Assert.False(HitArea.Covers(blow, 4, 1, 0));
        // This point is straight ahead but too far: even with 0.3 m for the body the sector ends
        // at 5.3 m, short of 5.5.
        Assert.False(HitArea.Covers(blow, 0, 5.5, 0.3));
    }

    /// <summary>
    /// Only active skills get a cooldown, of 12,000 ms, so the other types can be repeated at will
    /// in a test.
    /// </summary>
    static skill_data Skill(int id, SkillType_e type) => new()
    {
        Meta_id = id, SkillType = type, Weapon_type = ardo_define.WeaponType_e.Longsword, CoolTime = type == SkillType_e.Active ? 12_000 : 0,
        Shot_start = 1,
    };

    /// <summary>
    /// The record carries 18 slot numbers. The skill's slot goes first and the other 17 stay 0.
    /// </summary>
    static ardo_msg_area.Skillinfo Record(int skill, sbyte slot) =>
        new() { Skill_meta_id = skill, Skill_level_index = 1, Equip_infos = [slot, .. new sbyte[17]] };

    /// <summary>
    /// Builds the variables as they travel over the wire: the mask tells which ones are present,
    /// the values follow in encoded form. The two belong together and must come from the same call.
    /// </summary>
    static (byte[] Mask, byte[] Values) Variables(int id, int kind) => SyncVars.Encode(new Dictionary<SyncVar, int>
    {
        [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = id, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100, [SyncVar.UNIT_LEVEL] = 1,
        [SyncVar.PC_SKILL_CURRENT_DECK] = 1, [SyncVar.PC_ROLE] = (int)ardo_define.Role_e.Dealer,
    });

    /// <summary>
    /// Brings a unit in through FadeIn at z = 2, from where most tests move it. The kind needs a
    /// row in the meta table, and the id must not be 1, which is the player's.
    /// </summary>
    UnitController Come(int id, int kind)
    {
        (byte[] mask, byte[] values) = Variables(id, kind);
        m_units.FadeIn([new() { Pos_z = 2, Dest_z = 2, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values }]);
        return m_units.GetUnit(id)!;
    }
}
