/*
 * Feeds server messages and player commands to the client and checks the states, skills, equipment
 * and positions that follow. The constructor fills the tables first and then spawns the player's
 * character through Arrive, because the spawn looks up its rows. Come adds a unit two metres ahead
 * under the number NEAR, and Update changes a single synchronised variable of a unit. Messages go
 * in through Take, commands through Pc, and Step or Pass lets the world react before the result is
 * read. Where a check follows Take or a command directly, the effect has to be immediate.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_inventory;
using character_meta;
using gimmick_meta;
using item_meta;
using skill_meta;
using unit_meta;
using static Ardo.Data.FakeServerMessages;
using eSTATE = Ardo.World.UnitState.eSTATE;

namespace Ardo.World;

/// <summary>How server messages change the player's character, a warrior with two weapons, and the units around it.</summary>
public class UnitMessageTests : PlayerHost
{
    /// <summary>
    /// These are row numbers of the tables, except for NEAR below, which is the number of a spawned
    /// unit. A gimmick or monster uses one number for its unit row and for the row with its
    /// details.
    /// </summary>
    const int HERB = 201, GUIDE = 202, BEAR = 203, PLOT = 204, SWORD = 301, AXE = 302, BAIT = 303, CHAIR = 304, WATER = 205;
    const int CUT = 1, CHOP = 2, TO_SWORD = 3, TO_AXE = 4, SLASH = 5, CAST = 6, MAUL = 7, NEAR = 20;

    public UnitMessageTests()
    {
        MetaTable tables = MetaTable.Instance;
        // The row of the warrior is changed in place. Each weapon type needs its own normal attack
        // and its own swap skill, or a swap would have nothing to switch to.
        character_data warrior = tables.Get<character_data>(1)!;
        (warrior.Weapon_type1, warrior.Weapon_type2, warrior.Initial_skills) = (WeaponType_e.Longsword, WeaponType_e.Ax,
            [CUT, CHOP, TO_SWORD, TO_AXE, SLASH, CAST]);
        tables.With(
            new unit_data { Meta_id = HERB, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = HERB, Radius = 0.5 },
            new unit_data { Meta_id = WATER, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = WATER },
            new unit_data { Meta_id = GUIDE, UnitType = UnitType_e.WithNpc },
            new unit_data { Meta_id = BEAR, UnitType = UnitType_e.Monster, Mobileunit_meta_id = BEAR },
            new unit_data { Meta_id = PLOT, UnitType = UnitType_e.Crops },
            new gimmick_data { Meta_id = HERB, Type = GimmickType_e.Sampling, Default_state = ObjectStateType_e.Close, Casting_time = 2000 },
            new gimmick_data { Meta_id = WATER, Type = GimmickType_e.Fishing, Default_state = ObjectStateType_e.Close },
            new mobileunit_meta.mobileunit_data { Meta_id = BEAR, AiBossSkillGroups = [new() { Skill_meta_id01 = MAUL }] },
            new costume_meta.costume_data { Meta_id = CHAIR });
        // The weapon rows are numbered by their type, and Weapon() puts the same number into
        // Extra_value, which leads from the item to its row.
        tables.With(new[] { WeaponType_e.Longsword, WeaponType_e.Ax }.Select(kind => new weapon_meta.weapon_data
        {
            Meta_id = (int)kind, Weapon_type = kind,
        }));
        tables.With(
            Weapon(SWORD, WeaponType_e.Longsword),
            Weapon(AXE, WeaponType_e.Ax),
            new item_data { Meta_id = BAIT, Item_type = ItemType_e.Decoy },
            Skill(CUT, SkillType_e.Normal),
            Skill(CHOP, SkillType_e.Normal, WeaponType_e.Ax),
            Skill(TO_SWORD, SkillType_e.Swap),
            Skill(TO_AXE, SkillType_e.Swap, WeaponType_e.Ax),
            Skill(SLASH, SkillType_e.Active),
            Skill(CAST, SkillType_e.Fishing),
            Skill(MAUL, SkillType_e.Active));
        Arrive();
    }

    UnitState State => Pc.p_UnitState;

    [Fact]
    public void ASwapBringsTheOtherWeaponWithItsSkillsAndRestsInBothDirections()
    {
        // No server message is taken in this test: the client changes weapon and skills by itself.
        Pc.CommandSwap();
        Step();
        Assert.Equal((TO_AXE, CHOP, AXE),
            (Pc.p_UnitSkill.GetSKillID(), SkillManager.Instance.GetNormalSkill(0)!.Meta_id, Pc.p_UnitData.m_EquipCostume.m_equip_weapon));
        // SLASH belongs to the longsword, so its place is empty while the axe is held.
        Assert.Null(SkillManager.Instance.GetActiveSkill(0, 1));
        Pass(1);
        // Only a second of the cool time of 5000 has passed, so this swap is refused. TO_SWORD
        // itself hasn't been used yet, which shows that one swap makes both directions rest.
        Pc.CommandSwap();
        Pass(1);
        Assert.Equal(AXE, Pc.p_UnitData.m_EquipCostume.m_equip_weapon);
        DataManager.Instance.Access<CoolTime>().Reset();
        Pc.CommandSwap();
        Step();
        Assert.Equal((SLASH, SWORD), (SkillManager.Instance.GetActiveSkill(0, 1)!.Meta_id, Pc.p_UnitData.m_EquipCostume.m_equip_weapon));
    }

    [Fact]
    public void AnotherPlayerHoldsWhatTheServerSaysAfterHisSwap()
    {
        UnitController other = Come(WARRIOR);
        Take(new sn_items_equip { Unit_instant_id = NEAR, Equip_weapon = SWORD });
        Take(new sn_item_swapmainweapon { Logicunit_instant_id = NEAR, Equip_weapon = AXE });
        // The player's own sword is compared too, since a message applied to the wrong unit would
        // change it.
        Assert.Equal((AXE, SWORD), (other.p_UnitData.m_EquipCostume.m_equip_weapon, Pc.p_UnitData.m_EquipCostume.m_equip_weapon));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsHimselfAgainHasHisOwnSkillsBack(bool arrivesAsBear)
    {
        // The character from the constructor is spawned again, this time already transformed. Its
        // own skills then arrive while the bear's are shown and must be kept for later.
        if (arrivesAsBear) Arrive(display: BEAR);
        else Update(OWN_ID, SyncVar.UNIT_META_ID_DISPLAY, BEAR);
        Assert.Equal(MAUL, SkillManager.Instance.GetActiveSkill(0, 0)!.Meta_id);
        Update(OWN_ID, SyncVar.UNIT_META_ID_DISPLAY, 0);
        // Level 3 is the one sent by Arrive, so the skill has to come back with its level and not
        // just with its number.
        Assert.Equal((SLASH, 3), (SkillManager.Instance.GetActiveSkill(0, 1)!.Meta_id, SkillManager.Instance.GetSkillInfo(SLASH)!.Skill_level_index));
    }

    /// <summary>
    /// The player carries BAIT but no item 999 and hasn't quest 5. A gimmick without casting time
    /// is of no use, and a missing item doesn't matter if the gimmick summons a boss.
    /// </summary>
    [Theory]
    [InlineData(2000, 0, 0, GimmickPopupType_e._BEGIN, true)]
    [InlineData(0, 0, 0, GimmickPopupType_e._BEGIN, false)]
    [InlineData(2000, BAIT, 0, GimmickPopupType_e._BEGIN, true)]
    [InlineData(2000, 999, 0, GimmickPopupType_e._BEGIN, false)]
    [InlineData(2000, 999, 0, GimmickPopupType_e.SummonBoss, true)]
    [InlineData(2000, 0, 5, GimmickPopupType_e._BEGIN, false)]
    public void AGimmickIsOfUseToWhoHasWhatItNeeds(int time, int item, int quest, GimmickPopupType_e popup, bool usable)
    {
        // The row is changed before the gimmick is spawned, so that it is created with these
        // conditions.
        gimmick_data row = MetaTable.Instance.Get<gimmick_data>(HERB)!;
        (row.Casting_time, row.Item_meta_condition, row.Quest_meta_condition, row.Popup_type) = (time, item, quest, popup);
        Assert.Equal(usable, ((GimmickController)Come(HERB)).IsActiveGimmick());
    }

    [Fact]
    public void GatheringEndsWithTheServersWordOrWithAStep()
    {
        GimmickController herb = (GimmickController)Come(HERB);
        sn_casting_gimmick_start start = new() { Gimmick_instant_id = NEAR, Caster_instant_id = OWN_ID, Casting_time_ms = 2000 };
        Take(start);
        Pass(1);
        Assert.True(State.IsGather());
        // The cancel message names only the caster. It comes after one of the 2 seconds, so the
        // gathering can't have ended by itself.
        Take(new sn_casting_gimmick_cancel { Caster_instant_id = OWN_ID });
        Assert.True(State.IsIdle());
        Take(start);
        Pc.CommandMove(Vector3.UnitX);
        // Here the player's step ends the gathering without a message. The herb stays usable until
        // the server reports it as open.
        Assert.True(State.IsMove() && herb.IsActive);
        Update(NEAR, SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Open);
        Assert.False(herb.IsActive);
    }

    [Fact]
    public void APlotTellsHowFarItIs()
    {
        CropController plot = (CropController)Come(PLOT);
        Assert.Equal(CropController.ePROGRESS.Lock, plot.GetProgress());
        Update(NEAR, SyncVar.CROPS_SLOT_OPEN, 1);
        Assert.Equal(CropController.ePROGRESS.None, plot.GetProgress());
        Update(NEAR, SyncVar.CROPS_RECIPE_META_ID, 1);
        // A completion time of 1 counts as long past, so the crop is ripe at once.
        Update(NEAR, SyncVar.CROPS_COMPLETE_TIME2, 1);
        Assert.Equal(CropController.ePROGRESS.Complete, plot.GetProgress());
    }

    [Fact]
    public void WhoSitsNeitherWalksNorStrikesUntilHeIsUp()
    {
        // Both ways of sitting are tried on the same character. The second round strikes with the
        // normal attack, as the cool time of SLASH is still running from the first.
        foreach ((Schema.Record down, Schema.Record up, Action strike) in new (Schema.Record, Schema.Record, Action)[]
        {
            (new sn_update_ani { Unit_instant_id = OWN_ID, Sit = true }, new sn_update_ani { Unit_instant_id = OWN_ID }, () => Pc.CommandActiveSkill(1)),
            (new sn_costume_chair_sit { UnitInstanceId = OWN_ID, Costume_chair_meta_id = CHAIR }, new sn_costume_chair_sit { UnitInstanceId = OWN_ID },
                Pc.CommandNormalAttack),
        })
        {
            Take(down);
            Pass(1);
            Assert.False(State.IsMoveAble());
            // The strike is held back and not dropped: nothing is commanded after the message to
            // get up, yet the skill starts then.
            strike();
            Pass(1);
            Assert.True(State.IsSeated());
            Take(up);
            Step();
            Assert.Equal(eSTATE.Skill, State.CurrentState);
            Pass(1);
            Assert.True(State.IsIdle());
        }
    }

    [Fact]
    public void AnAnglerWaitsForTheServerCastsAgainAndStopsAtAStep()
    {
        World.SetZoneMetaData(TOWN);
        FishingManager fishing = new Node("fishing").Add<FishingManager>();
        // Only messages that enable the catch count as casts, since the same message also reports
        // the opposite. The subscriptions end with the test.
        int casts = 0, ends = 0;
        using IDisposable a = MessageManager.Instance!.On<Message.GameEnableFishingCatch>(message => casts += message.enableFishingCatch ? 1 : 0);
        using IDisposable b = MessageManager.Instance!.On<Message.FishingEnd>(_ => ends++);
        Come(WATER);
        fishing.StartFishing();
        // Ten seconds without an answer must not lead to a second cast. Only the hooking message
        // below brings it.
        Pass(10);
        Assert.Equal((eSTATE.Fishing, 1), (State.CurrentState, casts));
        Take(new ardo_msg_skill.sn_skill_fishing_hooking { Hooking_success = true });
        Pass(10);
        Assert.Equal((eSTATE.Fishing, 2), (State.CurrentState, casts));
        Pc.CommandMove(Vector3.UnitX);
        Pass(1);
        Assert.Equal((eSTATE.Idle, 1), (State.CurrentState, ends));
    }

    [Fact]
    public void ACompanionIsThePlayersUntilItGoes()
    {
        // The guide accompanies somebody else here, so it must not be taken for the player's
        // companion.
        Come(GUIDE, with: OWN_ID + 1);
        Assert.Null(Pc.WithNpcController);
        Assert.Same(Come(GUIDE, with: OWN_ID), Pc.WithNpcController);
        Take(new sn_zone_fade_out { Fade_out_infos = [new() { Fade_out_instant_id = NEAR }] });
        Assert.Null(Pc.WithNpcController);
    }

    [Fact]
    public void ATestCharacterStandsAtTheStartOfItsZone()
    {
        World.ZoneMetaData!.StartPosition = new() { X = 3, Z = 4, _angle = 90 };
        // The player from the constructor has to go first. TestPCSpawn then creates one without
        // server data, placed by the zone's row.
        Units.RemoveAllUnit(includePlayer: true);
        Units.TestPCSpawn(WARRIOR);
        Assert.Equal((new Vector3(3, 0, 4), 90, true), (Pc.p_Transform.Position, MathF.Round(Pc.Yaw), State.IsMoveAble()));
    }

    /// <summary>
    /// Angles count from where the player looks, and 330 to 30 runs through 0. The herb stands 2
    /// ahead with a radius of 0.5, so its near edge at 1.5 is beyond a reach of 1.
    /// </summary>
    [Theory]
    [InlineData(330, 30, 3, true)]
    [InlineData(60, 120, 3, false)]
    [InlineData(330, 30, 1, false)]
    public void ASectorHoldsWhoStandsInIt(int start, int end, float far, bool holds)
    {
        Come(HERB);
        Assert.Equal(holds ? [NEAR] : [], Units.GetUnitsInSector(Pc, 0, far, start, end, Pc.p_Transform.Position)
            .Select(found => found.Unit.p_UnitData.InstantID));
    }

    [Fact]
    public void ABlowDrivesAnotherPlayerWhereTheServerHasHim()
    {
        UnitController other = Come(WARRIOR);
        (Pc.p_UnitData.TeamId, other.p_UnitData.TeamId) = (new(TeamId.Duel(3)), new(TeamId.Duel(3)));
        Assert.True(Pc.p_UnitData.IsEnemy(other.p_UnitData));
        Assert.False(Pc.p_UnitData.IsEnemy(Pc.p_UnitData), "both have the same number");

        State.ChangeState(eSTATE.Skill, new UnitState.SkillParam(MetaTable.Instance.Get<skill_data>(CUT)!, UnitSkill.E_PROCESS.ShotToFinish, Vector3.UnitZ));
        action_meta.timeline_event push = new()
        {
            Event_type = action_meta.TimeLineEventType_e.EventCrash, Attack_range = 4, Push_distance = 1, Attacked_state = BeAttacked_e.HIT_PUSHED,
            Target_type = TargetType_e.Enemy,
        };
        Assert.True(Pc.p_UnitCollider.OnNormalHit(push, 0));
        Pass(0.5f);
        // The blow hits, but the client doesn't move another player on its own, so he still stands
        // at 2.
        Assert.Equal(new Vector3(0, 0, 2), other.p_Transform.Position);

        // The server names 2.5 as the destination. The push distance of 1 would have led to 3, so
        // the result shows whose word counts.
        Take(new ardo_msg_skill.sn_skill_hit
        {
            AttackInstantId = OWN_ID,
            HitInfos = [new() { DefenderInstantId = NEAR, CurrentHp = 90, HitAnimation = BeAttacked_e.HIT_PUSHED, DestPosition_z = 2.5, HitDirection_z = -1 }],
        });
        Pass(0.5f);
        Assert.Equal(2.5f, other.p_Transform.Position.Z, 0.01f);
    }

    [Fact]
    public void WhoeverIsTeleportedNoLongerSits()
    {
        UnitController other = Come(WARRIOR);
        Take(new sn_update_ani { Unit_instant_id = NEAR, Sit = true });
        Step();
        Assert.True(other.p_UnitState.IsStaySeated());
        // No message to get up is sent, so the warp itself has to end the sitting.
        Take(new sn_event_warp { UnitInstanceId = NEAR, WarpArea = new() { Z = 5 } });
        Step();
        Assert.Equal((5, false), (MathF.Round(other.p_Transform.Position.Z), other.p_UnitState.IsSit()));
    }

    [Fact]
    public void WhoeverIsTeleportedTwiceDoesntWalkBackToTheFirstPlace()
    {
        Take(new sn_event_warp { UnitInstanceId = OWN_ID, WarpArea = new() { Z = 5 } });
        Pass(0.4f);
        Take(new sn_event_warp { UnitInstanceId = OWN_ID, WarpArea = new() { Z = 15 } });
        Pass(2);
        // A walk back could begin late, so the position is checked 120 times, over 12 seconds, and
        // not just once.
        for (int i = 0; i < 120; i++)
        {
            Pass(0.1f);
            Assert.Equal(15, Pc.p_Transform.Position.Z, 0.1f);
        }
    }

    [Fact]
    public void WhoeverStopsLooksWhereHisOwnPlayerLooks()
    {
        UnitController other = Come(WARRIOR);
        // Come sends no speed, and without one the unit couldn't walk to its stopping place.
        other.p_UnitData.p_MoveSpeed = 5;
        // The unit stands at 2 and has to go back to 1, which turns it round. At speed 5 this
        // takes 0.2 seconds, and then it must look along 0 again and not where it walked.
        Take(new sn_zone_stop_unit { UnitId = NEAR, StopPosition_z = 1, StopAngle_y = 0 });
        Pass(1);
        Assert.Equal((1, 0), (MathF.Round(other.p_Transform.Position.Z, 1), MathF.Round(other.Yaw)));
    }

    static item_data Weapon(int id, WeaponType_e kind) => new()
    {
        Meta_id = id, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, Extra_type = Extra_Type_e.Weapon_meta_id,
        Extra_value = (int)kind,
    };

    /// <summary>
    /// The weapon defaults to the longsword, so a skill for the axe has to say so.
    /// </summary>
    static skill_data Skill(int id, SkillType_e type, WeaponType_e weapon = WeaponType_e.Longsword) =>
        new() { Meta_id = id, SkillType = type, Weapon_type = weapon, Shot_start = 1, CoolTime = 5000 };

    static (byte[] Mask, byte[] Values) Variables(int id, int kind, int display = 0) => SyncVars.Encode(new Dictionary<SyncVar, int>
    {
        [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = id, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100, [SyncVar.UNIT_LEVEL] = 1,
        [SyncVar.UNIT_META_ID_DISPLAY] = display, [SyncVar.PC_SKILL_CURRENT_DECK] = 1, [SyncVar.PC_DECOY_META_ID] = BAIT, [SyncVar.PC_MAX_INVENTORY_ITEM] = 100,
    });

    /// <summary>
    /// Only the given variable is in the mask, so the others keep their values. The change takes
    /// the same path as one from the server.
    /// </summary>
    static void Update(int id, SyncVar variable, int value)
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int> { [variable] = value });
        Take(new sn_zone_update_unit { Unit_instant_id = id, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values });
    }

    /// <summary>
    /// Item rows and owned items share their numbers, so Equipinfo2 can name SWORD and AXE
    /// directly. The 2 in Equip_infos is a place counted from one: the tests find SLASH at
    /// GetActiveSkill(0, 1).
    /// </summary>
    void Arrive(int display = 0)
    {
        (byte[] mask, byte[] values) = Variables(OWN_ID, WARRIOR, display);
        Units.PCSpawn(
            new()
            {
                Move_speed = 5, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
                Items = [.. new[] { SWORD, AXE, BAIT }.Select(item => new ItemInfo { Item_db_id = item, Item_meta_id = item, Item_count = 1 })],
                Equipinfo2 = new() { Item_db_ids = new() { [1] = SWORD, [2] = AXE } },
                Skillinfos = [new() { Skill_meta_id = SLASH, Skill_level_index = 3, Equip_infos = [2, .. new sbyte[17]] }],
            },
            nTeamId: 0);
        Step();
    }

    /// <summary>Spawns a unit two metres in front of the player's character.</summary>
    UnitController Come(int kind, int with = 0)
    {
        (byte[] mask, byte[] values) = Variables(NEAR, kind);
        // The destination equals the position, so the unit stands still when it appears.
        fade_in_info unit = new()
        {
            Pos_z = 2, Dest_z = 2, With_unit_id = with, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        };
        Take(new sn_zone_fade_in { Fade_in_units = [unit] });
        // Every unit comes under the number NEAR, so a test can tell only the latest one apart.
        return Units.GetUnit(NEAR)!;
    }
}
