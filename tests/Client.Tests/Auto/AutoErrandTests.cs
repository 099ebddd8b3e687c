using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_inventory;
using guide_meta;
using questextension_meta;
using quest_meta;
using spawnerList_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>What auto-play does between two quests, so that the character never stands around for long.</summary>
public class AutoErrandTests : PlayerHost
{
    const int BOAR = 200, STORY = 1, FAR = 2, NEAR = 3, OFFER = 4, GUIDE = 9, SUPPER = 50, MILLER = 300;

    public AutoErrandTests()
    {
        LoadGround();
        MetaTable.Instance.With(
            new unit_data { Meta_id = BOAR, UnitType = UnitType_e.Monster, Height = 1, Radius = 0.5, Level = 1 },
            new quest_data
            {
                Meta_id = STORY, Type = QuestType_e.Main, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.ItemMake, Objective_meta_id1 = SUPPER,
            },
            Errand(FAR),
            new questextension_data { Meta_id = FAR, Position = new() { X = 15, Z = 15 } },
            Errand(NEAR),
            new questextension_data { Meta_id = NEAR, Position = new() { X = 3 } },
            new spawner_data { Meta_id = 1, Unit_meta_id = BOAR, X = -15, Z = -15, Radius = 4, Unit_count = 1, Use_zone_initialize = true },
            new spawnerList_data { Meta_id = 1, Spawners = [new() { Spawner_meta_id = 1 }] },
            new quest_data { Meta_id = OFFER, Type = QuestType_e.Npc, StartZone = FIELD, StartPos_X = 8, StartPos_Z = 8 });
        MetaTable.Instance.Get<zone_meta.zone_data>(FIELD)!.SpawnerList_meta_id = 1;
        World.SetZoneMetaData(FIELD);
        InventoryManager.Instance.InvenCapacity.Value = 5;
        Pc.p_Transform.Position = default;
    }

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    [Fact]
    public void TheNearestErrandComesFirst()
    {
        Take(FAR);
        Take(NEAR);
        Assert.True(Auto.PlayQuest());
        Assert.Equal(NEAR, Auto.AutoQuestMetaId);
    }

    /// <summary>While the story's supper is in the pot, there is nothing to do in the workshop. The character hunts until it is done.</summary>
    [Fact]
    public void WhoseSupperIsCookingIsNotSentToTheStoveAgain()
    {
        Take(STORY, QuestType_e.Main);
        making_item order = new()
        {
            Db_id = 1, Recipe_meta_id = SUPPER, Start_time = 1, Complete_time = TimeManager.ServerTicks + TimeSpan.TicksPerHour,
        };
        DataManager.Instance.Access<Making>().AddMakingItem(order);
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        InGameInfoAutoButton.OnHoldAuto();
        Assert.True(Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Pass(5);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.Making));
        order.Complete_time = 1;
        Until(() => UIManager.Instance.IsOpenUI(eUI_TYPE.Making), atMost: 5);
    }

    /// <summary>The window in which the story goes on opens once, when the player is back. Until then the character hunts. Sleep mode counts as away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheStoveWaitsForAPlayerWhoIsAway(bool sleeps)
    {
        UIManager ui = UIManager.Instance!;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Take(STORY, QuestType_e.Main);
        Take(FAR);
        Assert.True(Auto.PlayAuto(new QuestControllerData(FAR)));
        if (sleeps) ui.Open(eUI_TYPE.SleepMode);
        Pass(sleeps ? 1 : IdleWindowCloser.LEFT_TIME + 1);
        DataManager.Instance.Access<Quest>().RemoveQuest(FAR);
        Until(() => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Pass(5);
        Assert.False(ui.IsOpenUI(eUI_TYPE.Making));
        if (sleeps) ui.Close(eUI_TYPE.SleepMode);
        Press("F11");
        Until(() => ui.IsOpenUI(eUI_TYPE.Making), atMost: 5);
        ui.UICloseAllMenu();
        Press("F11");
        Until(() => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Pass(5);
        Assert.False(ui.IsOpenUI(eUI_TYPE.Making));
    }

    /// <summary>
    /// The window in which the story goes on opens just after the player has left, or he leaves it open. It closes without him, so it opens again when he is
    /// back.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void TheStoveThatNobodyHasSeenOpensAgain(bool isTouched, bool hasErrand)
    {
        UIManager ui = UIManager.Instance!;
        World.WorldList.Add(new() { Zone_infos = [new() { Zone_meta_link = FIELD }] });
        Take(STORY, QuestType_e.Main);
        Press("F11");
        Pass(1);
        Assert.True(Auto.PlayQuest());
        Assert.True(ui.IsOpenUI(eUI_TYPE.Making));
        if (isTouched) Press("F11");
        if (hasErrand) Take(FAR);
        Until(() => Auto.IsAutoType(hasErrand ? eAUTO_TYPE.Quest : eAUTO_TYPE.RepeatBattle), atMost: IdleWindowCloser.PLAYER_WINDOW_SECONDS + 5);
        Pass(5);
        Assert.False(ui.IsOpenUI(eUI_TYPE.Making));
        Press("F11");
        if (hasErrand) DataManager.Instance.Access<Quest>().RemoveQuest(FAR);
        Until(() => ui.IsOpenUI(eUI_TYPE.Making), atMost: 5);
    }

    /// <summary>
    /// After an errand that the player has chosen, he only steers with a stick or turns the camera. Nothing takes over his character. Steering also ends
    /// automatic play.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoSteersOrLooksAroundIsThere(bool steers)
    {
        Take(STORY, QuestType_e.Main, waits: true);
        Take(FAR);
        Take(NEAR);
        Assert.True(Auto.PlayAuto(new QuestControllerData(NEAR)));
        DataManager.Instance.Access<Quest>().RemoveQuest(NEAR);
        Until(() => Auto.IsWaitingForPlayer);
        for (int i = 0; i < IdleWindowCloser.LEFT_TIME + 10; i++)
        {
            if (steers) Devices.Controller(0, "pad", [i % 2 == 0 ? 1 : -1, 0, 0, 0], 0);
            else Devices.Mouse(default, pressed: false, right: true);
            Pass(1);
            Assert.False(Auto.IsAutoQuest(FAR));
        }
        Assert.Equal(!steers, Auto.IsWaitingForPlayer);
    }

    /// <summary>The player sends his character to somebody with an errand. His quests go on when he has taken it, or when he has left.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsSentToSomebodyWithAnErrandGoesOnAfterwards(bool takes)
    {
        SendToOffer();
        Until(() => WalkPath.Distance(Pc.p_Transform.Position, new(8, 0, 8)) < 2);
        Pass(10);
        Assert.Equal((false, true), (Auto.IsAuto, Auto.IsWaitingForPlayer));
        if (takes) Take(OFFER);
        Until(() => Auto.IsAuto, atMost: takes ? 3 : IdleWindowCloser.LEFT_TIME);
    }

    /// <summary>On the way to somebody with an errand, the player can look into his bag, and the button ends automatic play.</summary>
    [Fact]
    public void TheWayToAnErrandIsTakenUpAgainUntilItsPlayerEndsIt()
    {
        UIManager.Instance!.Open(eUI_TYPE.InGameInfo);
        SendToOffer();
        UIManager.Instance.Open(eUI_TYPE.Inventory);
        Press("F11");
        Pass(1);
        Assert.False(Auto.IsAuto);
        UIManager.Instance.Close(eUI_TYPE.Inventory);
        Until(() => Auto.IsAuto, atMost: 3);
        Assert.Equal(eAUTO_TYPE.NpcQuestShortCut, Auto.GetAutoType());
        UIManager.Instance.Node.GetBelow<InGameInfoAutoButton>(inactive: true)!.OnClickAuto();
        Pass(3);
        Assert.Equal((false, eAUTO_WAIT.None), (Auto.IsAuto, Auto.WaitReason));
    }

    /// <summary>A window that the game has opened while the player is away closes soon, even if it asks the plan to wait for him.</summary>
    [Fact]
    public void WhatTheGameHasOpenedDoesNotCountAsHis()
    {
        Take(FAR);
        Assert.True(Auto.PlayQuest());
        Pass(IdleWindowCloser.LEFT_TIME);
        UIManager.Instance!.Open(eUI_TYPE.Inventory);
        Auto.WaitForPlayer();
        Until(() => Auto.IsAuto, atMost: IdleWindowCloser.LEFT_TIME + 5);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.Inventory));
    }

    /// <summary>The window of somebody to whom the player has sent his character is the player's own, although he presses nothing when it opens.</summary>
    [Fact]
    public void WhoIsSentToAShopHasTimeToLookRound()
    {
        MetaTable.Instance.With(new unit_data { Meta_id = MILLER, UnitType = UnitType_e.Npc, Height = 1.7, Radius = 0.5 });
        Take(FAR);
        Assert.True(Auto.PlayQuest());
        Press("F11");
        Assert.True(Auto.PlayAuto(new ApproachContollerData(Come(1, MILLER, new Vector3(8, 0, 8)))));
        Pass(1);
        UIManager.Instance!.Open(eUI_TYPE.Inventory);
        Pass(IdleWindowCloser.LEFT_TIME + 20);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.Inventory));
    }

    /// <summary>
    /// While the player is away, his character goes on, and the guide to a window that the game has opened waits for him. Without auto-play nothing has to go
    /// on, so the guide doesn't wait.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGuideWaitsForAPlayerWhoHasLeftHisCharacterAlone(bool plays)
    {
        PlayWithGuide();
        Pass(IdleWindowCloser.LEFT_TIME + 1);
        if (!plays) Auto.StopQuest();
        UIManager.Instance!.Open(eUI_TYPE.Inventory);
        Pass(5);
        Assert.Equal(plays ? 0 : GUIDE, TutorialManager.Instance.p_progressQuestId);
        Press("F11");
        Until(() => TutorialManager.Instance.p_progressQuestId == GUIDE, atMost: 1);
    }

    /// <summary>A guide that the player has left gives way, and goes on when he opens its window again, but only once.</summary>
    [Fact]
    public void AGuideThatItsPlayerHasLeftGoesOnWhenHeIsBack()
    {
        UIManager ui = UIManager.Instance!;
        PlayWithGuide();
        Press("F11");
        ui.Open(eUI_TYPE.Inventory);
        QuestManager.Instance.GetQuestHandler.SetResult(GUIDE, bSuccess: true, nRepeatCount: 1, bShowResult: false);
        Pass(IdleWindowCloser.LEFT_TIME);
        Assert.True(ui.IsOpenUI(eUI_TYPE.TutorialGuide));
        Until(() => Auto.IsAuto, atMost: IdleWindowCloser.PLAYER_WINDOW_SECONDS);
        Assert.Equal((false, false), (ui.IsOpenUI(eUI_TYPE.Inventory), ui.IsOpenUI(eUI_TYPE.TutorialGuide)));
        foreach (bool comes in (bool[])[true, false])
        {
            Press("F11");
            ui.Open(eUI_TYPE.Inventory);
            Pass(2);
            Assert.Equal(comes, ui.IsOpenUI(eUI_TYPE.TutorialGuide));
            ui.Close(eUI_TYPE.Inventory);
            Pass(2);
            Assert.False(ui.IsOpenUI(eUI_TYPE.TutorialGuide));
        }
    }

    static void PlayWithGuide()
    {
        MetaTable.Instance.With(
            new quest_data { Meta_id = GUIDE, Type = QuestType_e.Guide },
            new guide_data { Meta_id = 1, Condition = DisplayUIType_e.Inventory, Quest_meta_id = GUIDE, Infos = [new() { Type = GuideInfoType.Screen }] });
        TutorialManager.Instance.Destroy();
        Take(GUIDE, QuestType_e.Guide);
        Take(FAR);
        Assert.True(Auto.PlayQuest());
    }

    void SendToOffer()
    {
        Take(STORY, QuestType_e.Main, waits: true);
        Take(FAR);
        Assert.True(Auto.PlayQuest());
        Press("F11");
        Assert.True(Auto.PlayAuto(new NpcQuestControllerData(OFFER)));
    }

    static quest_data Errand(int id) => new()
    {
        Meta_id = id, Type = QuestType_e.Npc, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR, Objective_count1 = 3,
        Questextension_meta_id = id,
    };

    static void Take(int quest, QuestType_e type = QuestType_e.Npc, bool waits = false) =>
        QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = quest, Objectives = [], Type = type }, waits);
}
