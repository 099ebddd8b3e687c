using activate_meta;
using ardo_define;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using item_meta;
using mobileunit_meta;
using quest_meta;
using spawnerList_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Auto-play looks for monsters, on a field that a wall divides almost completely.</summary>
public class AutoFightTests : PlayerHost
{
    const int BOAR = 200, WOLF = 201, GIANT = 202, MILLER = 300, QUEST = 1;

    static readonly Vector3 s_Here = new(15, 0, 0), s_There = new(-15, 0, 0);

    public AutoFightTests()
    {
        // The only way around the wall at x = 2 is at z = 30 or more.
        float[] field = [-40, 0, -40, 2, 0, -40, 2, 0, 30, -40, 0, 30, 3, 0, -40, 40, 0, -40, 40, 0, 30, 3, 0, 30, -40, 0, 40, 40, 0, 40];
        int[] faces = [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7, 3, 2, 8, 2, 7, 8, 7, 9, 8, 7, 6, 9];
        SmallWorld.Pack("bundle/navmesh.ardo", ("bundle/navmesh/wall.bytes", SmallWorld.Surface(field, faces)));
        Assert.True(NavMeshManager.LoadNavMesh("wall"));
        MetaTable.Instance.With(
            new unit_data { Meta_id = BOAR, UnitType = UnitType_e.Monster, Height = 1, Radius = 0.5, Level = 1 },
            new unit_data { Meta_id = WOLF, UnitType = UnitType_e.Monster, Height = 1, Radius = 0.5, Level = 2 },
            new unit_data { Meta_id = GIANT, UnitType = UnitType_e.Boss, Height = 5, Radius = 1, Level = 8 },
            new unit_data { Meta_id = MILLER, UnitType = UnitType_e.Npc, Height = 1.7, Radius = 0.5 },
            Spawner(1, s_Here),
            Spawner(2, s_There),
            new spawnerList_data { Meta_id = 1, Spawners = [new() { Spawner_meta_id = 1 }, new() { Spawner_meta_id = 2 }] },
            new quest_data
            {
                Meta_id = QUEST, Type = QuestType_e.Main, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR,
                Objective_count1 = 3,
            });
        MetaTable.Instance.Get<zone_meta.zone_data>(FIELD)!.SpawnerList_meta_id = 1;
        World.SetZoneMetaData(FIELD);
    }

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    UnitController? Target => Pc.p_TargetProcessor.p_Target;

    [Fact]
    public void TheWayToSomebodyElsewhereGoesOnBehindTheGate()
    {
        Assert.True(AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(MILLER, TOWN)));
        World.SetZoneMetaData(TOWN);
        AutoPlayManager.Instance.StopAutoSave();
        Assert.True(AutoPlayManager.Instance.IsAutoData());
        AutoPlayManager.Instance.EndAuto();
    }

    /// <summary>
    /// Auto-play is paused while the character is in a dungeon. Otherwise it would lead the character out of the dungeon and straight back in.
    /// </summary>
    [Fact]
    public void WhoIsCalledToARunOnHisWayGoesOnAfterIt()
    {
        const int CELLAR = 4712;
        MetaTable.Instance.With(new zone_meta.zone_data { Meta_id = CELLAR, Type = AreaType_e.Dungeon });
        Assert.True(Auto.PlayAuto(new ApproachContollerData(MILLER, TOWN)));
        World.SetZoneMetaData(CELLAR);
        Auto.StopAutoSave();
        Auto.RestartAuto();
        Assert.Equal((false, true), (Auto.IsAuto, Auto.IsAutoData()));
        World.SetZoneMetaData(FIELD);
        Auto.RestartAuto();
        Assert.True(Auto.IsApproach);
        Auto.EndAuto();
    }

    /// <summary>
    /// Walking to another zone would end the quest attempt, so the player is asked first. Auto-play must continue in the other zone, even if the answer comes
    /// late.
    /// </summary>
    [Fact]
    public void WhoGivesUpAnAttemptForHisWayStillGetsThere()
    {
        MetaTable.Instance.Get<quest_data>(QUEST)!.Retry_type = RetryType_e.Retry;
        MetaTable.Instance.Get<zone_meta.zone_data>(TOWN)!.WarpPointLists = [1];
        MetaTable.Instance.With(new warppoint_meta.warppoint_data { Meta_id = 1, Zone_meta_id = TOWN, Position = new() });
        Tell(waits: false);
        Assert.True(Auto.PlayAuto(new ApproachContollerData(MILLER, TOWN)));
        Pass(10);
        Assert.True(Auto.IsAuto);
        UIManager.Instance!.Get<MsgBoxUI>(eUI_TYPE.MsgBox)!.m_msgBoxItem.OnClickConfirm();
        Assert.False(Auto.IsAuto);
        World.SetZoneMetaData(TOWN);
        Auto.StopAutoSave();
        Auto.RestartAuto();
        Assert.True(Auto.IsApproach);
        Auto.EndAuto();
    }

    /// <summary>
    /// An order to stay lasts until the next one, but not beyond the dungeon. An order to fight only leads somewhere, after which the rest of the dungeon is
    /// left to do.
    /// </summary>
    [Theory]
    [InlineData(ActiveType_e.AutoMove, true)]
    [InlineData(ActiveType_e.AutoBattleMove, false)]
    public void OnlyAnOrderToStayHoldsTheCharacterInADungeon(ActiveType_e type, bool lasts)
    {
        Assert.True(Auto.PlayAuto(new DungeonControllerData()));
        Auto.SetActivateInfo(new() { Type = type, X = Pc.p_Transform.Position.X, Y = Pc.p_Transform.Position.Y, Z = Pc.p_Transform.Position.Z });
        Pass(1);
        Assert.Equal((true, lasts), (Auto.IsAutoType(eAUTO_TYPE.Dungeon), Auto.GetAutoActivateInfo is not null));
        ((IZoneEntry)Auto).OnZoneEnter();
        Assert.Null(Auto.GetAutoActivateInfo);
        Auto.EndAuto();
    }

    [Fact]
    public void OfTwoFoesTheOneWithTheShorterWayIsChosen()
    {
        Pc.p_Transform.Position = new(0, 0, 0);
        UnitController near = Come(BOAR, new(5, 0, 0)), far = Come(WOLF, new(-9, 0, 0));
        Assert.Equal(far, Auto.Targets.Nearest(Pc, null, 30));
        // A monster isn't worth the long way around the wall, even if its type is requested.
        Assert.Null(Auto.Targets.Nearest(Pc, [BOAR], 30));
        Auto.Targets.Avoid(far);
        Assert.Null(Auto.Targets.Nearest(Pc, null, 30));
        Pc.p_Transform.Position = new(8, 0, 0);
        Assert.Equal(near, Auto.Targets.Nearest(Pc, null, 30));
    }

    /// <summary>Two party members who hunt the same monster would otherwise fight at the same place.</summary>
    [Theory]
    [InlineData(OWN_ID - 1, true)]
    [InlineData(OWN_ID + 1, false)]
    public void OfTwoFriendsOnTheSameWayOneKeepsAside(int friend, bool aside)
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        DataManager.Instance.Access<Party>().SetPartyMembers([new() { Pc_db_id = 40, Instant_id = friend, Position = new() }]);
        Come(friend, WARRIOR, Pc.p_Transform.Position, (SyncVar.PC_DB_ID2, 40));
        WalkPath walk = new();
        Until(() => walk.Step(Pc, s_There, 2) == WalkPath.eRESULT.Arrived, atMost: 5);
        Assert.Equal(aside, MathF.Abs(Pc.p_Transform.Position.Z) > 0.8f);
    }

    /// <summary>
    /// Auto-play attacks a boss only on request, or if the character's level is high enough. Otherwise new characters would die there again and again.
    /// </summary>
    [Fact]
    public void AGreatFoeIsFoughtOnlyWhenAskedForOrByItsLikes()
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        UnitController giant = Come(GIANT, new(-9, 0, 0));
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 1;
        Assert.Null(Auto.Targets.Nearest(Pc, null, 30));
        Assert.Equal(giant, Auto.Targets.Nearest(Pc, [GIANT], 30));
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 7;
        Assert.Equal(giant, Auto.Targets.Nearest(Pc, null, 30));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AQuestLeadsFromOneEmptyPlaceToTheNextAndFightsWhoeverComes(bool states)
    {
        BeginQuest(states);
        Until(() => WalkPath.Distance(Pc.p_Transform.Position, s_There) < 4.2f, atMost: 3);
        Pass(4);
        Assert.True(Pc.p_UnitState.IsMove(), "It waits where nobody is");
        UnitController boar = Come(BOAR, Pc.p_Transform.Position + new Vector3(-6, 0, 0));
        Pass(0.3f);
        Assert.Equal(boar, Target);
        Pass(2);
        Assert.True(WalkPath.Distance(Pc.p_Transform.Position, boar.p_Transform.Position) < 2.5f);
        Auto.StopQuest();
        Assert.Equal((false, false), (Auto.IsAuto, Auto.IsAutoQuest()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterATalkTheQuestGoesOn(bool states)
    {
        BeginQuest(states);
        UnitController miller = Come(MILLER, new(-5, 0, 9));
        Assert.True(Auto.PlayAuto(new ApproachContollerData(miller)));
        Assert.Equal((true, QUEST), (Auto.IsApproach, Auto.AutoQuestMetaId));
        Until(() => !Auto.IsApproach, atMost: 5);
        Assert.True(WalkPath.Distance(Pc.p_Transform.Position, miller.p_Transform.Position) < 2);
        // Auto-play pauses here, since the NPC may have more to say, or open a window.
        Assert.Equal((false, true, QUEST), (Auto.IsAuto, Auto.IsWaitingForPlayer, Auto.AutoQuestMetaId));
        Pass(1.5f);
        Assert.Equal((eAUTO_TYPE.Quest, true), (Auto.GetAutoType(), Pc.p_UnitState.IsMove()));
    }

    /// <summary>A blow on the way to an NPC only interrupts it. From a vehicle the character doesn't talk, and with a companion it doesn't ride.</summary>
    [Fact]
    public void WhoStrikesAndRidesOnHisWayTalksOnFoot()
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        Pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID] = 1;
        UnitController miller = Come(MILLER, new(-15, 0, 0));
        Assert.True(Auto.PlayAuto(new ApproachContollerData(miller)));
        Pass(0.3f);
        Auto.PauseForPlayer();
        Until(() => WalkPath.Distance(Pc.p_Transform.Position, miller.p_Transform.Position) < 2);
        Pass(1);
        Assert.True(Auto.IsApproach);
        Pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID] = 0;
        Until(() => !Auto.IsApproach, atMost: 5);

        Pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID] = 1;
        Pc.WithNpcController = miller;
        Assert.True(Auto.PlayAuto(new MoveControllerData(new(-35, 0, 0), 0)));
        Pass(1);
        Assert.False(Pc.p_UnitState.IsMove());
        Pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID] = 0;
        Pass(1);
        Assert.True(Pc.p_UnitState.IsMove());
    }

    /// <summary>When the player only touches the movement keys on the way, the character still goes to Maribel for the reward.</summary>
    [Fact]
    public void WhoIsLedAsideOnHisWayToARewardStillGoesThere()
    {
        quest_data row = MetaTable.Instance.Get<quest_data>(QUEST)!;
        (row.Type, row.Unit_meta_id, row.StartZone) = (QuestType_e.Maribel, MILLER, FIELD);
        Pc.p_Transform.Position = new(-5, 0, 0);
        Come(MILLER, new(-35, 0, 0));
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = QUEST, Objectives = [], Type = row.Type }, bWaitLevelUp: false);
        DataManager.Instance.Access<Quest>().SetReward(QUEST, row.Type, bSuccess: true, null, null, bShowResult: false, nWarpCondition: 0, bShowDialog: false);
        Assert.True(Auto.PlayAuto(new QuestControllerData(QUEST)));
        for (int touch = 0; touch < 4; touch++)
        {
            Pass(0.4f);
            Auto.StopApproachUnit();
            Auto.PauseForPlayer();
        }
        Pass(0.4f);
        Assert.True(Auto.IsApproach);
    }

    /// <summary>
    /// A local quest fails when the character leaves its area, so auto-play waits there until there is something to gather again, even if it sees something
    /// elsewhere.
    /// </summary>
    [Fact]
    public void WhatHasToBeGatheredHereIsWaitedForHere()
    {
        unit_data herb = MetaTable.Instance.Get<unit_data>(BOAR)!;
        (herb.UnitType, herb.Unit_ex_meta_id) = (UnitType_e.Gimmick, 1);
        quest_data row = MetaTable.Instance.Get<quest_data>(QUEST)!;
        (row.Type, row.Questextension_meta_id) = (QuestType_e.Local, 1);
        MetaTable.Instance.With(new questextension_meta.questextension_data { Meta_id = 1, Position = new() { X = s_There.X - 5, W = 10 } });
        MetaTable.Instance.With(new gimmick_meta.gimmick_data
        {
            Meta_id = 1, Type = gimmick_meta.GimmickType_e.Sampling, Default_state = ObjectStateType_e.Close, Casting_time = 2000,
        });
        Pc.p_Transform.Position = new(-5, 0, 0);
        Come(BOAR, s_Here);
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = QUEST, Objectives = [], Type = QuestType_e.Local }, bWaitLevelUp: false);
        Assert.True(Auto.PlayAuto(new QuestControllerData(QUEST)));
        Pass(10);
        Assert.True(WalkPath.Distance(Pc.p_Transform.Position, s_There) < 10);
    }

    /// <summary>With a full inventory, things to deliver are mailed, and auto-play would look for them forever. It hunts until there is room.</summary>
    [Fact]
    public void WhoHasNoRoomForWhatTheStoryNeedsHuntsUntilThereIsSome()
    {
        quest_data row = MetaTable.Instance.Get<quest_data>(QUEST)!;
        (row.Objective_type1, row.Objective_meta_id1, row.Objective_list1) = (QuestCategory_e.Give, 9, [new() { Objective_meta_id = BOAR }]);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        BeginQuest(states: false);
        Assert.True(InventoryManager.Instance.IsInventoryFull());
        Until(() => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        // The player ends the hunt and then asks for quests again.
        Auto.StopQuest();
        Assert.True(Auto.PlayQuest());
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        InventoryManager.Instance.InvenCapacity.Value = 5;
        Until(() => Auto.IsAutoType(eAUTO_TYPE.Quest));
    }

    /// <summary>
    /// Auto-play can't fish, so it would end at the water. It goes there only for a quest that the player has chosen, even if another quest begins on the way.
    /// </summary>
    [Fact]
    public void OnlyWhoIsSentToTheWaterGoesThere()
    {
        const int FISH = 2;
        spawner_data water = Spawner(3, s_There);
        water.Unit_meta_id = WOLF;
        unit_data shoal = MetaTable.Instance.Get<unit_data>(WOLF)!;
        (shoal.UnitType, shoal.Unit_ex_meta_id) = (UnitType_e.Gimmick, 1);
        MetaTable.Instance.With(water, new gimmick_meta.gimmick_data { Meta_id = 1, Type = gimmick_meta.GimmickType_e.Fishing }, new quest_data
        {
            Meta_id = FISH, Type = QuestType_e.Npc, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Active, Objective_meta_id1 = WOLF,
            Objective_count1 = 1,
        });
        MetaTable.Instance.Get<spawnerList_data>(1)!.Spawners.Add(new() { Spawner_meta_id = 3 });
        World.SetZoneMetaData(FIELD);
        Pc.p_Transform.Position = new(-5, 0, 0);
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = FISH, Objectives = [], Type = QuestType_e.Npc }, bWaitLevelUp: false);
        Assert.False(Auto.PlayQuest());
        Assert.True(Auto.PlayAuto(new QuestControllerData(FISH)));
        Tell(waits: false);
        Auto.StopToListen();
        Until(() => Auto.IsAuto);
        Assert.True(Auto.IsAutoQuest(FISH));
    }

    /// <summary>A press fights, a second one leaves out the skills. Holding the button follows quests, and a press then ends that.</summary>
    [Fact]
    public void TheArrowFightsAndFollowsQuestsWhenItIsHeld()
    {
        UIManager.Instance!.Open(eUI_TYPE.InGameInfo);
        InventoryManager.Instance.InvenCapacity.Value = 5;
        Tell(waits: false);
        InGameInfoAutoButton arrow = UIManager.Instance.Node.GetBelow<InGameInfoAutoButton>(inactive: true)!;
        foreach (bool plain in (bool[])[false, true])
        {
            arrow.OnClickAuto();
            Assert.Equal((eAUTO_TYPE.Battle, plain), (Auto.GetAutoType(), Auto.IsNoneAutoSkill));
        }
        InGameInfoAutoButton.OnHoldAuto();
        Assert.True(Auto.IsAutoQuest(QUEST));
        arrow.OnClickAuto();
        Assert.False(Auto.IsAuto);
    }

    /// <summary>If the story goes on in a window, there is no quest for auto-play. Its button then doesn't start a fight.</summary>
    [Fact]
    public void TheArrowStartsNoFightWhileTheStoryGoesOnInAWindow()
    {
        UIManager.Instance!.Open(eUI_TYPE.InGameInfo);
        MetaTable.Instance.Get<quest_data>(QUEST)!.Objective_type1 = QuestCategory_e.PlateCompose;
        // The player can't use the window yet, so he only gets a message.
        MetaTable.Instance.With(new contentsmilestone_meta.contentsmilestone_data
        {
            Meta_id = 1, Ui_type = DisplayUIType_e.Slate, Open_type = contentsmilestone_meta.open_type_e.character_level, Open_value = 99,
        });
        Menus.ContentsOpenManager.Instance.ResetOpenMileStone();
        InventoryManager.Instance.InvenCapacity.Value = 5;
        Tell(waits: false);
        InGameInfoAutoButton.OnHoldAuto();
        Assert.False(Auto.IsAuto);
    }

    /// <summary>
    /// The player has looked after the part of the story that is done in a window, which auto-play or he himself has opened. Afterwards his character hunts. It
    /// would stand among its foes otherwise, for as long as something is in the making.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseStoryGoesOnInAWindowHuntsMeanwhile(bool chosen)
    {
        const int ERRAND = 2;
        Quest held = DataManager.Instance.Access<Quest>();
        MetaTable.Instance.Get<quest_data>(QUEST)!.Objective_type1 = QuestCategory_e.PlateCompose;
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = ERRAND, Type = QuestType_e.Npc, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR,
            Objective_count1 = 3,
        });
        // The player can't use the window yet, so he only gets a message.
        MetaTable.Instance.With(new contentsmilestone_meta.contentsmilestone_data
        {
            Meta_id = 1, Ui_type = DisplayUIType_e.Slate, Open_type = contentsmilestone_meta.open_type_e.character_level, Open_value = 99,
        });
        Menus.ContentsOpenManager.Instance.ResetOpenMileStone();
        InventoryManager.Instance.InvenCapacity.Value = 5;
        Pc.p_Transform.Position = new(-5, 0, 0);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Tell(waits: false);
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = ERRAND, Objectives = [], Type = QuestType_e.Npc }, bWaitLevelUp: false);
        Assert.True(Auto.PlayQuest());
        Press("A");
        if (chosen) GameBoardQuest.OnSelectQuest(held.GetQuestInfo(QUEST)!);
        held.RemoveQuest(ERRAND);
        Pass(10);
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
    }

    /// <summary>Auto-play closes windows that open by themselves, but not the list of what was gained while the player was away.</summary>
    [Fact]
    public void WhoComesBackHasTimeToReadWhatWasGained()
    {
        BeginQuest(states: false);
        UIManager.Instance!.Open(eUI_TYPE.SleepMode);
        Step();
        Pc.p_UnitData[SyncVar.PC_TRANSCEND_EXP] += 5;
        UIManager.Instance.Close(eUI_TYPE.SleepMode);
        Pass(20);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.SleepModeItem));
    }

    /// <summary>Sleep mode also begins if the player has left the computer without auto-play, in the middle of something.</summary>
    [Fact]
    public void SleepModeClosesNoWindowThatStopsNothing()
    {
        BeginQuest(states: false);
        Auto.StopQuest();
        UIManager.Instance!.Open<ChannelChangeUI, ChannelChangeUI.ChannelChangeParam>(eUI_TYPE.ChannelChangePopup, new([2]));
        UIManager.Instance.Open(eUI_TYPE.SleepMode);
        Pass(20);
        Assert.Equal((true, true), (UIManager.Instance.IsOpenUI(eUI_TYPE.SleepMode), UIManager.Instance.IsOpenUI(eUI_TYPE.ChannelChangePopup)));
    }

    [Fact]
    public void WhoWantsAMountThatRestsHearsThatAndFightsOn()
    {
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Vehicle, 0, 2370);
        InputManager.Instance!.InputVehicle();
        Assert.Equal((true, true), (Auto.IsAuto, UIManager.Instance!.IsOpenUI(eUI_TYPE.InGameNotice)));
        DataManager.Instance.Access<CoolTime>().ResetVehicleCoolTime();
        InputManager.Instance.InputVehicle();
        Assert.False(Auto.IsAuto);
    }

    [Fact]
    public void WhoHasDoneSomethingForSomebodySeeksNoNewFightBeforeHeHasBeenThanked()
    {
        Pc.p_Transform.Position = s_There;
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        Pc.SetBattleMode(true);
        QuestManager.Instance.GetQuestHandler.SetRewardable(new() { QuestId = QUEST, Success = true, Show_result = true });
        Pass(0.1f);
        UnitController boar = Come(BOAR, s_There + new Vector3(0, 0, 8));
        Pass(2);
        Assert.Null(Target);
        Until(() => !Pc.IsBattle, atMost: 5);
        Until(() => Target == boar, atMost: 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARepeatedFightComesBackToItsPlace(bool states)
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        if (states) Auto.ChangeManager();
        Assert.True(Auto.PlayAuto(new RepeatBattleControllerData(FIELD, s_There, BOAR, null, 2)));
        Until(() => WalkPath.Distance(Pc.p_Transform.Position, s_There) <= 2, atMost: 3);
        UnitController wolf = Come(WOLF, s_There + new Vector3(0, 0, 12));
        Pass(1);
        Assert.Equal(wolf, Target);
        UnitController boar = Come(BOAR, s_There + new Vector3(0, 0, 20));
        Units.RemoveUnit(wolf.p_UnitData.InstantID);
        Pass(0.5f);
        Assert.Equal(boar, Target);
        Pass(3);
        Units.RemoveUnit(boar.p_UnitData.InstantID);
        Assert.True(WalkPath.Distance(Pc.p_Transform.Position, s_There) > 10);
        Until(() => WalkPath.Distance(Pc.p_Transform.Position, s_There) <= 2, atMost: 5);
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
    }

    /// <summary>While the story requires a higher level, auto-play fights monsters. As soon as the level is reached, it continues the story.</summary>
    [Fact]
    public void WhileTheStoryWaitsForALevelItIsFoughtForAndThenFollowed()
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Tell(waits: true);
        Assert.True(Auto.PlayQuest());
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Tell(waits: false);
        Until(() => Auto.IsAutoType(eAUTO_TYPE.Quest), atMost: 10);
    }

    /// <summary>A local quest interrupts the hunt for the story's next level, unless the options say that auto-play skips such quests.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoSkipsLocalQuestsOnlyDoesTheChosenOne(bool skips)
    {
        const int WAYSIDE = 2;
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = WAYSIDE, Type = QuestType_e.Local, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR,
            Objective_count1 = 3,
        });
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        options.SetGameOption(options.GameOptionState with { AutoLocalQuest = skips });
        Pc.p_Transform.Position = new(-5, 0, 0);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Tell(waits: true);
        Assert.True(Auto.PlayQuest());
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = WAYSIDE, Objectives = [], Type = QuestType_e.Local }, bWaitLevelUp: false);
        Pass(10);
        Assert.Equal(!skips, Auto.IsAutoQuest(WAYSIDE));
        Assert.True(Auto.PlayAuto(new QuestControllerData(WAYSIDE)));
        Assert.True(Auto.PlayQuest());
        Assert.True(Auto.IsAutoQuest(WAYSIDE));
    }

    /// <summary>
    /// A local quest only interrupts an outbreak that the player has chosen. After the outbreak auto-play follows the story only if the player is away.
    /// </summary>
    [Fact]
    public void WhoIsCalledAwayFromAnOutbreakReturnsToIt()
    {
        const int OUTBREAK = 2, WAYSIDE = 3;
        Pc.p_Transform.Position = new(-5, 0, 0);
        Tell(waits: false);
        Take(OUTBREAK, QuestType_e.Outbreak);
        Assert.True(Auto.PlayAuto(new QuestControllerData(OUTBREAK)));
        Take(WAYSIDE, QuestType_e.Local);
        Auto.FollowLocalQuest(WAYSIDE);
        Assert.True(Auto.IsAutoQuest(WAYSIDE));
        DataManager.Instance.Access<Quest>().RemoveQuest(WAYSIDE);
        Until(() => Auto.IsAutoQuest(OUTBREAK));
        Press("A");
        DataManager.Instance.Access<Quest>().RemoveQuest(OUTBREAK);
        Pass(IdleWindowCloser.LEFT_TIME - 5);
        Assert.False(Auto.IsAutoQuest());
        Until(() => Auto.IsAutoQuest(QUEST), atMost: 10);

        static void Take(int quest, QuestType_e type)
        {
            MetaTable.Instance.With(new quest_data
            {
                Meta_id = quest, Type = type, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR, Objective_count1 = 3,
            });
            QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = quest, Objectives = [], Type = type }, bWaitLevelUp: false);
        }
    }

    /// <summary>After three deaths in an outbreak auto-play ends, but not if the player is away: the character would stand there for good.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoKeepsFallingInAnOutbreakGoesOnWithTheStoryIfNobodyIsThere(bool isAway)
    {
        const int OUTBREAK = 2;
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = OUTBREAK, Type = QuestType_e.Outbreak, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR,
            Objective_count1 = 3,
        });
        Pc.p_Transform.Position = new(-5, 0, 0);
        Tell(waits: false);
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = OUTBREAK, Objectives = [], Type = QuestType_e.Outbreak }, bWaitLevelUp: false);
        Assert.True(Auto.PlayAuto(new QuestControllerData(OUTBREAK)));
        Pass(IdleWindowCloser.LEFT_TIME + 1);
        if (!isAway) Press("A");
        for (int fall = 0; fall < 3; fall++)
            foreach (int health in (int[])[0, 100])
            {
                Pc.p_UnitData[SyncVar.UNIT_HP] = health;
                Pass(3);
            }
        Pass(5);
        Assert.Equal(isAway ? QUEST : 0, Auto.AutoQuestMetaId);
    }

    /// <summary>After the last story quest, auto-play completes the other quests, and fights monsters until there is a new one.</summary>
    [Fact]
    public void WhoHasFinishedTheStoryDoesTheErrandsAndThenHunts()
    {
        const int ERRAND = 2;
        MetaTable.Instance.Get<quest_data>(QUEST)!.Objective_type1 = QuestCategory_e.Impossible;
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = ERRAND, Type = QuestType_e.Npc, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR,
            Objective_count1 = 3,
        });
        Pc.p_Transform.Position = new(-5, 0, 0);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Tell(waits: false);
        TakeErrand();
        Assert.True(Auto.PlayQuest());
        Assert.True(Auto.IsAutoQuest(ERRAND));
        DataManager.Instance.Access<Quest>().RemoveQuest(ERRAND);
        Until(() => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Auto.StopQuest();
        Assert.True(Auto.PlayQuest());
        TakeErrand();
        Until(() => Auto.IsAutoQuest(ERRAND));
        // After an errand that the player has chosen himself, nothing else follows while he is there.
        Press("A");
        DoErrand();
        Pass(10);
        Assert.False(Auto.IsAutoQuest());
        Press("A");
        Pass(IdleWindowCloser.PLAYER_WINDOW_SECONDS + 10);
        Assert.Equal((false, eAUTO_WAIT.None), (Auto.IsAuto, Auto.WaitReason));
        // But somebody who has left his character alone finds it at work, whether he has left before the end of the errand or with it.
        DoErrand(IdleWindowCloser.LEFT_TIME);
        Until(() => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Press("A");
        DoErrand();
        Pass(IdleWindowCloser.LEFT_TIME - 10);
        Assert.False(Auto.IsAutoQuest());
        Until(() => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        // Nobody is there to help with an errand to which no way leads, so the hunt goes on.
        MetaTable.Instance.Get<quest_data>(ERRAND)!.Zone_meta_id = 99;
        TakeErrand();
        Pass(10);
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));

        void DoErrand(float seconds = 1)
        {
            TakeErrand();
            Assert.True(Auto.PlayAuto(new QuestControllerData(ERRAND)));
            Pass(seconds);
            DataManager.Instance.Access<Quest>().RemoveQuest(ERRAND);
        }

        static void TakeErrand() => QuestManager.Instance.GetQuestHandler.SetQuestInfo(
            new() { QuestId = ERRAND, Objectives = [], Type = QuestType_e.Npc }, bWaitLevelUp: false);
    }

    /// <summary>
    /// After deaths in a dungeon, auto-play doesn't look for weaker monsters outside, but it does after deaths on a hunt, even by a boss. In this field it
    /// doesn't find any.
    /// </summary>
    [Theory]
    [InlineData(AreaType_e.Dungeon, WOLF, true)]
    [InlineData(AreaType_e.Field, GIANT, false)]
    public void WhoFallsInADungeonHuntsTheSameFoesOutside(AreaType_e where, int foe, bool same)
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        MetaTable.Instance.Get<unit_data>(BOAR)!.Level = 2;
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        UnitController killer = Come(foe, new(-5, 0, 9));
        World.ZoneMetaData!.Type = where;
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        for (int fall = 0; fall < 3; fall++)
        {
            Pc.p_TargetProcessor.SetTarget(killer, 0);
            foreach (int health in (int[])[0, 100])
            {
                Pc.p_UnitData[SyncVar.UNIT_HP] = health;
                Auto.Update();
            }
        }
        World.ZoneMetaData.Type = AreaType_e.Field;
        Tell(waits: true);
        Assert.Equal(same, Auto.PlayQuest());
    }

    /// <summary>The boss of a dungeon attacks whoever has been revived. If auto-play only defended itself, it would ignore the dungeon's orders.</summary>
    [Fact]
    public void WhoIsHelpedUpAmongFoesInADungeonGoesOnWithIt()
    {
        World.ZoneMetaData!.Type = AreaType_e.Dungeon;
        Come(GIANT, Pc.p_Transform.Position + new Vector3(0, 0, 2));
        Assert.True(Auto.PlayAuto(new DungeonControllerData()));
        Pc.p_UnitData[SyncVar.UNIT_HP] = 0;
        Auto.Update();
        Assert.Equal(eAUTO_WAIT.Death, Auto.WaitReason);
        Pc.p_UnitData[SyncVar.UNIT_HP] = 100;
        Pc.p_TargetProcessor.SetAttackMonsterID(UnitManager.Instance!.Units.Single(unit => unit != Pc).p_UnitData.InstantID);
        Pass(2);
        Assert.Equal((true, eAUTO_WAIT.None), (Auto.IsAutoType(eAUTO_TYPE.Dungeon), Auto.WaitReason));
    }

    /// <summary>A lesson holds auto-play up. If the line breaks meanwhile, the character mustn't stand there until the dungeon's time is over.</summary>
    [Fact]
    public void WhoIsHeldUpInADungeonFightsOnAlsoAfterABrokenLine()
    {
        World.ZoneMetaData!.Type = AreaType_e.Dungeon;
        Assert.True(Auto.PlayAuto(new DungeonControllerData()));
        bool isOver = false;
        Auto.WaitForPlayer(() => isOver);
        World.SetZoneMetaData(FIELD);
        Auto.StopAutoSave();
        Pass(2);
        Assert.True(Auto.IsWaitingForPlayer);
        isOver = true;
        Pass(2);
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.Dungeon));
    }

    /// <summary>A lesson that darkened the screen as soon as the player has closed his window would stop the character while he is away.</summary>
    [Fact]
    public void ALessonStaysHiddenWhileAutoPlayWaitsForThePlayer()
    {
        Node made = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/tutorial/ui_guide_controls", usePatch: true)!;
        made.SetParent(UIManager.Instance!.UIRepository2D.Node, keepWorld: false);
        UITutorialInGameGuide lesson = made.Get<UITutorialInGameGuide>()!;
        lesson.ShowGuide("dash_guide01", static _ => { });
        World.ZoneMetaData!.Type = AreaType_e.Dungeon;
        Assert.True(Auto.PlayAuto(new DungeonControllerData()));
        Auto.WaitForPlayer(static () => false);
        Pass(2);
        Assert.Equal((false, false), (lesson.IsCovering, NoticeQueue.Instance.IsBlocked(eNOTICE_PRIORITY.News)));
        Auto.StopQuest();
        Pass(2);
        Assert.Equal((true, true), (lesson.IsCovering, NoticeQueue.Instance.IsBlocked(eNOTICE_PRIORITY.News)));
    }

    [Fact]
    public void ALessonThatIsOnlyATextStaysUntilItIsRead()
    {
        Node made = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/tutorial/ui_guide_controls", usePatch: true)!;
        made.SetParent(UIManager.Instance!.UIRepository2D.Node, keepWorld: false);
        UITutorialInGameGuide lesson = made.Get<UITutorialInGameGuide>()!;
        bool isOver = false;
        lesson.ShowGuide("auto", _ => isOver = true);
        Pass(0.1f);
        lesson.m_step.Say(new('a', 96));
        Pass(8);
        Assert.False(isOver);
        Pass(3);
        Assert.True(isOver);
    }

    /// <summary>Somebody who has only let his character fight, and has gone away, finds it hunting weaker monsters after three deaths.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoFallsTooOftenWhileNobodyIsThereHuntsWeakerFoes(bool isAway)
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        UnitController wolf = Come(WOLF, new(-5, 0, 9));
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        if (isAway) Pass(IdleWindowCloser.LEFT_TIME + 1);
        for (int fall = 0; fall < 3; fall++)
        {
            Pc.p_TargetProcessor.SetTarget(wolf, 0);
            foreach (int health in (int[])[0, 100])
            {
                Pc.p_UnitData[SyncVar.UNIT_HP] = health;
                Auto.Update();
            }
        }
        Pass(3);
        Assert.Equal((isAway, isAway ? BOAR : 0), (Auto.IsAuto, Auto.GetSpawner(eAUTO_TYPE.RepeatBattle)?.Unit_meta_id ?? 0));
    }

    /// <summary>Auto-play chooses a place to hunt by the character's level, and avoids places near an aggressive wolf that is too strong.</summary>
    [Theory]
    [InlineData(1, -15, UnitAttackType_e.ActiveAttack, 0)]
    [InlineData(1, -15, UnitAttackType_e.PassiveAttack, BOAR)]
    [InlineData(1, -35, UnitAttackType_e.ActiveAttack, BOAR)]
    [InlineData(2, -15, UnitAttackType_e.ActiveAttack, WOLF)]
    public void NobodyHuntsWhereSomebodyStrongerWaits(int level, int wolves, UnitAttackType_e manner, int prey)
    {
        spawner_data place = Spawner(3, new(wolves, 0, 5));
        place.Unit_meta_id = WOLF;
        MetaTable.Instance.Get<unit_data>(WOLF)!.Mobileunit_meta_id = 1;
        MetaTable.Instance.With(place, new mobileunit_data { Meta_id = 1, AttackType = manner, SearchDistance = 7 });
        MetaTable.Instance.Get<spawnerList_data>(1)!.Spawners.Add(new() { Spawner_meta_id = 3 });
        World.SetZoneMetaData(FIELD);
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Assert.Equal(prey, AutoHuntingGrounds.ForLevel(level)?.Spawner.Unit_meta_id ?? 0);
    }

    [Fact]
    public void NobodyHuntsBehindAnExitThatTheStoryHasNotOpened()
    {
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        World.SetZoneMetaData(TOWN);
        Assert.True(FindsPrey());
        MetaTable.Instance.Get<zone_meta.zone_data>(FIELD)!.Restraint_quest_id = QUEST;
        Assert.False(FindsPrey());
        World.SetZoneMetaData(FIELD);
        Assert.True(FindsPrey());

        static bool FindsPrey() => AutoHuntingGrounds.ForLevel(1) is not null;
    }

    /// <summary>Auto-play levels up for a story quest when the player starts that quest. Auto-play then follows the quest.</summary>
    [Fact]
    public void WhoWantedToGrowForTheStoryAndBeginsItAfterAllFollowsIt()
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 2;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Tell(waits: false);
        Auto.LevelUpFor(QUEST);
        Auto.Hunt();
        Pass(3);
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Auto.BeginStory(QUEST);
        Until(() => Auto.IsAutoQuest(QUEST));
    }

    /// <summary>
    /// A story quest ends while the character walks to an NPC. Either the player has clicked the NPC, or auto-play follows the quest.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void OnlyWhoPlaysAutomaticallyIsLedToTheNextStoryQuest(bool isAuto, int followed)
    {
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = 2, Type = QuestType_e.Main, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR, Objective_count1 = 3,
        });
        QuestHandler quests = QuestManager.Instance.GetQuestHandler;
        if (isAuto) BeginQuest(states: false);
        else Tell(waits: false);
        Auto.PlayAuto(new ApproachContollerData(Come(MILLER, new(-15, 0, 0))), bForceStart: false);
        quests.SetRewardable(new() { QuestId = QUEST, Success = true });
        quests.SetRewardComplete(QUEST);
        quests.SetNew(new() { QuestId = 2, Objectives = [], Type = QuestType_e.Main }, 0, bWaitLevelUp: false);
        Pass(15);
        Assert.Equal(followed, Auto.AutoQuestMetaId);
    }

    /// <summary>If fights use up many potions, auto-play looks for weaker monsters, so that enough potions are left for the next boss fight.</summary>
    [Fact]
    public void WhoLivesOnDraughtsWhileHeGrowsLooksForWeakerFoes()
    {
        const int POTION = 9, DRAUGHTS = 30;
        spawner_data place = Spawner(3, new(30, 0, 0));
        place.Unit_meta_id = WOLF;
        MetaTable.Instance.With(place, new item_data { Meta_id = POTION, Item_type = ItemType_e.UsePotion, Equip_type = EquipType_e.PotionRecovery });
        MetaTable.Instance.Get<spawnerList_data>(1)!.Spawners.Add(new() { Spawner_meta_id = 3 });
        World.SetZoneMetaData(FIELD);
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 3;
        Item bag = DataManager.Instance.Access<Item>();
        bag.InsertElement(new() { Item_db_id = 1, Item_meta_id = POTION, Item_count = DRAUGHTS }, bNew: false);
        Tell(waits: true);
        Assert.True(Auto.PlayQuest());
        Pass(11);
        // Potions that were sold don't count as used.
        bag.UpdateElement(new() { Item_db_id = 1, Item_meta_id = POTION, Item_count = DRAUGHTS / 2 });
        Assert.Equal([WOLF, WOLF, BOAR], ((int[])[0, 9, 1]).Select(drinks =>
        {
            ItemManager.ExecuteEvent(1, new Item.UseParam(drinks));
            Pass(11);
            return Auto.GetSpawner(eAUTO_TYPE.RepeatBattle)?.Unit_meta_id ?? 0;
        }));
    }

    /// <summary>Without a quest, other potions are used only when the chosen ones have run out, not when the player has emptied the slot.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoHasDrunkTheLastDraughtInAHuntReachesForAnother(bool ranOut)
    {
        const int POTION = 9;
        MetaTable.Instance.With(new item_data
        {
            Meta_id = POTION, Item_type = ItemType_e.UsePotion, Equip_type = EquipType_e.PotionRecovery, Healing_value = 50,
        });
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = 1, Item_meta_id = POTION, Item_count = 1 }, bNew: false);
        QuickSlot slots = DataManager.Instance.Access<QuickSlot>();
        slots.RanOut = ranOut;
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        Pass(11);
        Assert.Equal(ranOut ? POTION : 0, slots.AutoPotionId);
    }

    static void Tell(bool waits) =>
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = QUEST, Objectives = [], Type = QuestType_e.Main }, bWaitLevelUp: waits);

    static spawner_data Spawner(int id, Vector3 place) =>
        new() { Meta_id = id, Unit_meta_id = BOAR, X = place.X, Z = place.Z, Radius = 4, Unit_count = 1, Use_zone_initialize = true };

    void BeginQuest(bool states)
    {
        Pc.p_Transform.Position = new(-5, 0, 0);
        if (states) Auto.ChangeManager();
        Tell(waits: false);
        Assert.True(Auto.PlayQuest());
    }

    UnitController Come(int kind, Vector3 place) => Come(kind + 1000, kind, place);
}
