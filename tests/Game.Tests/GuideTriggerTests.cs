using Ardo.Auto;
using Ardo.Combat;
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Progression;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using contentsmilestone_meta;
using guide_meta;
using zone_meta;

namespace Ardo;

/// <summary>When guides start, what interrupts them, and when they come back.</summary>
public sealed class GuideTriggerTests : WarriorPlayer
{
    const int MOUNTS = 1511, PETS = 1512, BATH = 1518, FARM = 1509, WILDS = 21102001, COPPERDEEP = 21102003, BEAN_SEED = 78847;

    static UITutorialGuide? Guide => Shown<UITutorialGuide>(eUI_TYPE.TutorialGuide);

    /// <summary>A restart, another zone and a lost connection end the frame at a new menu button. It comes back until the player has used the button.</summary>
    [Fact]
    public void The_frame_at_a_new_menu_button_comes_back_until_the_button_is_used()
    {
        Character character = BeginWithoutLessons();
        TutorialManager.Instance.StartGuideFromContentsOpen(DisplayUIType_e.Vehicle)!();
        AwaitFrame(DisplayUIType_e.Vehicle);
        BreakTheLine();
        AwaitFrame(DisplayUIType_e.Vehicle);
        Move(character, WILDS, StartPosition.Of(Realm.Game!.Data.Find<zone_data>(WILDS)!));
        AwaitFrame(DisplayUIType_e.Vehicle);
        CloseAndStart();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
        Start();
        AwaitFrame(DisplayUIType_e.Vehicle);
        Look("frame after restart");
        UseFrame(DisplayUIType_e.Vehicle);
        Await("the guide's quest is done", () => QuestManager.IsComplete(MOUNTS));
        Leave(eUI_TYPE.Vehicle);
        BreakTheLine();
        Rest(() => Assert.False(Guide is { IsMenu: true }));
    }

    /// <summary>An old character may have many guide quests for windows that he has never opened. He is led to one of them, not to all in a row.</summary>
    [Fact]
    public void An_old_character_is_led_to_one_button_at_a_time()
    {
        BeginWithoutLessons();
        int[] quests = [1504, 1505, MOUNTS, PETS];
        foreach (int quest in quests) NetworkManager.Instance!.cq_start_guide_quest(quest);
        Await("the quests", () => quests.All(QuestManager.IsProgress));
        BreakTheLine();
        AwaitFrame(DisplayUIType_e.Smelting);
        while (IsGuided()) Step();
        Rest(() => Assert.False(Guide is { IsMenu: true }));
        Assert.Equal(quests[1..], quests.Where(QuestManager.IsProgress));
    }

    /// <summary>A guide needs the place of the cards that offer better equipment. They come back after it.</summary>
    [Fact]
    public void A_better_find_is_offered_again_after_a_guide()
    {
        const int BOOTS = 21010304;
        Character character = BeginWithoutLessons();
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(character, BOOTS, 1));
        Await("the offer", Offers);
        TutorialManager.Instance.StartGuideFromContentsOpen(DisplayUIType_e.Vehicle)!();
        AwaitFrame(DisplayUIType_e.Vehicle);
        Await("the guide has the place", () => !Offers());
        while (IsGuided()) Step();
        Await("the offer again", Offers);

        static bool Offers() => Ui.Node.GetAll<Items.ItemAcquireNotifyElement>(below: true).Exists(card => card is { IsOpened: true, m_equip.Active: true });
    }

    /// <summary>
    /// The frames at new menu buttons wait while the character plays by itself. Whoever looks in for a short time then sees only one of them, and the next one
    /// after he has been away again.
    /// </summary>
    [Fact]
    public void Frames_that_wait_for_auto_play_come_one_for_each_visit()
    {
        Character character = BeginWithoutLessons();
        Position place = StartPosition.Of(Realm.Game!.Data.Find<zone_data>(WILDS)!);
        Move(character, WILDS, place);
        AutoPlayManager.Instance.PlayAuto(new BattleControllerData());
        Await("auto play", () => AutoPlayManager.Instance.IsAuto, atMost: 20);
        foreach (DisplayUIType_e type in (DisplayUIType_e[])[DisplayUIType_e.Vehicle, DisplayUIType_e.Pet])
            TutorialManager.Instance.StartGuideFromContentsOpen(type)!();
        Rest(() => Assert.Equal((true, false), (AutoPlayManager.Instance.IsAuto, TutorialManager.Instance.IsGuide)));
        ByHand(AutoPlayManager.Instance.StopQuest);
        Realm.Game.Do(() => Realm.Game.PlayerOf(character)!.Avatar!.Warp(place));
        AwaitFrame(DisplayUIType_e.Vehicle);
        while (IsGuided()) Step();
        Rest(() => Assert.False(Guide is { IsMenu: true }));
        for (float away = 0; away < 50; away += 0.1f) Step(0.1f);
        AwaitFrame(DisplayUIType_e.Pet);
    }

    /// <summary>If a quest unlocks two features, the player is led to both, one after the other.</summary>
    [Fact]
    public void Two_new_features_have_their_frames_one_after_the_other()
    {
        BeginWithoutLessons();
        contentsmilestone_data mounts = ContentsOpenManager.Instance.GetContentsMilestoneData(DisplayUIType_e.Vehicle).Row!;
        int pets = ContentsOpenManager.Instance.GetContentsMilestoneData(DisplayUIType_e.Pet).Row!.Open_value;
        mounts.Open_value = pets;
        ContentsOpenManager.Instance.Initialize();
        Assert.True(ContentsOpenManager.Instance.IsPlayContentsOpenFromQuest(pets));
        Await("the first frame", () => Guide is { IsMenu: true });
        DisplayUIType_e first = Guide!.GetCondition, second = first == DisplayUIType_e.Pet ? DisplayUIType_e.Vehicle : DisplayUIType_e.Pet;
        // With a controller, the attack button presses what the frame marks.
        int frames = 0;
        Await("its window", () =>
        {
            if (frames++ % 60 == 0) Press(Command.Attack);
            return Ui.IsOpenUI(UIManager.GetMenuWindow(first));
        });
        Await("its quest is done", () => QuestManager.IsComplete(first == DisplayUIType_e.Pet ? PETS : MOUNTS));
        Leave(UIManager.GetMenuWindow(first));
        AwaitFrame(second);
        // Skipping the frame counts as seen.
        while (IsGuided()) Step();
        Await("both quests are done", () => QuestManager.IsComplete(PETS) && QuestManager.IsComplete(MOUNTS));
    }

    /// <summary>The bath's guide also comes to a player who has never fished, and impatient touches neither skip a step nor leave anything behind.</summary>
    [Fact]
    public void A_first_bath_has_its_guide()
    {
        Character character = BeginWithoutLessons();
        Move(character, COPPERDEEP, new(12, -0.6, 4.2));
        Await("the guide", () => TutorialManager.Instance.GuideCondition == DisplayUIType_e.Spa);
        AwaitText(LocalizeText.Translation(78894));
        Look("bath");
        TouchTwice();
        AwaitText(LocalizeText.Translation(78895));
        TouchTwice();
        AwaitText(LocalizeText.Translation(78897));
        Look("salts");
        TouchTwice();
        Await("it is over", () => !TutorialManager.Instance.IsGuide);
        Assert.True(QuestManager.IsComplete(BATH));
        AssertFree();
    }

    /// <summary>The garden's page leads to the beds, and at the first empty bed the guide explains sowing.</summary>
    [Fact]
    public void The_first_empty_bed_has_its_guide()
    {
        BeginWithoutLessons();
        PressMenu("the garden", DisplayUIType_e.Farm);
        Press("the beds", () => Shown<LifeConditionUI>(eUI_TYPE.LifeCondition)?.m_tabs.GetToggle(1));
        Press("the way there", () => Shown<LifeConditionUI>(eUI_TYPE.LifeCondition)?.m_btnGo);
        CropController? Bed() => UnitManager.Instance!.Units.OfType<CropController>().Where(bed => bed.GetProgress() == CropController.ePROGRESS.None)
            .MinBy(bed => Vector3.Distance(bed.p_Transform.Position, UnitManager.Instance.PC!.p_Transform.Position));
        Await("the beds", () => Bed() is { } near && Vector3.Distance(near.p_Transform.Position, UnitManager.Instance!.PC!.p_Transform.Position) < 8);
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(Bed()!), bForceStart: false);
        AwaitText(LocalizeText.Translation(BEAN_SEED));
        Look("bed");
        TouchTwice();
        AwaitText(LocalizeText.Translation(BEAN_SEED + 1));
        Await("the control is free", () => Guide is { } guide && guide.Node.GetBelow<UITutorialGuideStep>() is { IsReady: true });
        Tap(Shown<FarmInventoryUI>(eUI_TYPE.FarmInventory)!.m_btnAction.Node.Get<UiRect>()!);
        Await("something grows",
            () => UnitManager.Instance!.Units.OfType<CropController>().Any(crop => crop.GetProgress() == CropController.ePROGRESS.Beginning));
        Await("it is over", () => !TutorialManager.Instance.IsGuide);
        Assert.True(QuestManager.IsComplete(FARM));
        AssertFree();
    }

    /// <summary>A lost connection closes the guide together with its window, and gives back the controls.</summary>
    [Fact]
    public void A_lost_connection_ends_a_guide_with_its_window()
    {
        BeginWithoutLessons();
        Press(Input.KeyOf(Command.Inventory));
        AwaitText(LocalizeText.Translation(77211));
        TouchTwice();
        AwaitText(LocalizeText.Translation(77212));
        BreakTheLine();
        Await("it is over", () => !TutorialManager.Instance.IsGuide);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.Inventory));
        AssertFree();
    }

    /// <summary>An attack interrupts a guide, which goes on at the same step when the enemy is gone.</summary>
    [Fact]
    public void A_guide_goes_on_after_an_attack()
    {
        Character character = BeginWithoutLessons();
        Position place = StartPosition.Of(Realm.Game!.Data.Find<zone_data>(WILDS)!);
        Move(character, WILDS, place);
        Press(Input.KeyOf(Command.Inventory));
        AwaitText(LocalizeText.Translation(77211));
        TouchTwice();
        AwaitText(LocalizeText.Translation(77212));
        Avatar Avatar() => Realm.Game.PlayerOf(character)!.Avatar!;
        Realm.Game.Do(() =>
        {
            Creature foe = Avatar().Zone.Creatures.First(unit => unit is { IsMonster: true, IsDead: false });
            Avatar().Warp(foe.Position);
            Avatar().Zone.MonsterAI.Provoke(foe, Avatar(), Realm.Game.Now);
        });
        Await("the guide makes room", () => GuideManager.IsAttacked && !TutorialManager.Instance.IsGuide, atMost: 25);
        Realm.Game.Do(() => Avatar().Warp(place));
        Await("peace", () => !GuideManager.IsAttacked, atMost: 25);
        Assert.True(Ui.IsOpenUI(eUI_TYPE.Inventory));
        AwaitText(LocalizeText.Translation(77212));
    }

    /// <summary>During a step about an object in the world the camera stays on this object, until the step ends for whatever reason.</summary>
    [Fact]
    public void A_step_about_an_object_keeps_the_camera_on_it()
    {
        BeginWithoutLessons();
        UnitController other = UnitManager.Instance!.Units.First(unit => unit != UnitManager.Instance.PC);
        Node? Watched() => CameraHandler.Instance!.CurFollowTargetCam!.LockOnTarget;
        guide_data row = new()
        {
            Condition = DisplayUIType_e.Friend,
            Infos = [new() { Type = GuideInfoType.Interact, Description_string_id = BEAN_SEED }, new() { Type = GuideInfoType.Screen }],
        };
        foreach (bool closes in (bool[])[true, false])
        {
            Ui.Open(UIManager.GetMenuWindow(row.Condition), default(UIEmptyParam));
            Ui.Open<UITutorialGuide, UITutorialGuide.Param>(eUI_TYPE.TutorialGuide, new(row, Target: other));
            Await("the camera looks there", () => Watched() == other.Node);
            Rest(() => Assert.Equal(other.Node, Watched()));
            if (closes) Ui.Close(UIManager.GetMenuWindow(row.Condition));
            else while (IsGuided()) Step();
            Await("the camera is given back", () => Watched() is null);
            if (!closes) Ui.Close(UIManager.GetMenuWindow(row.Condition));
        }
        Await("it is over", () => !TutorialManager.Instance.IsGuide);
    }

    Character BeginWithoutLessons()
    {
        FollowsMenuGuides = true;
        Character character = Begin(made =>
        {
            made.Get<GuideState>().Steps.UnionWith(["fishing", "potion", "ride", "auto", "swap", "view", "tutorial07", "tutorial09", "map", "bag", "skills"]);
            made.Get<QuestLog>().Done[1015] = new(1, Realm.Game!.Now);
        });
        int quiet = 0;
        Await("free hands", () =>
        {
            if (!Ui.IsOpenUI(eUI_TYPE.StorePackagePopup) && !Ui.IsOpenUI(eUI_TYPE.TutorialGuide)) return ++quiet > 240;
            if (!IsGuided()) Press("Escape");
            quiet = 0;
            return false;
        });
        return character;
    }

    void Move(Character character, int zone, Position place)
    {
        Realm.Game!.Do(() => Travel.Send(Realm.Game.PlayerOf(character)!.Avatar!, zone, place));
        Await("the other zone", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == zone && IsPlaying());
    }

    void AwaitFrame(DisplayUIType_e type) => Await($"the frame at {type}", () =>
    {
        if (Ui.IsOpenUI(eUI_TYPE.StorePackagePopup)) Press("Escape");
        return Guide is { IsMenu: true } guide && guide.GetCondition == type;
    });

    /// <summary>Unfolds the menu if necessary, and presses the framed button.</summary>
    void UseFrame(DisplayUIType_e type)
    {
        InGameInfoMenu menu = Ui.Node.GetAll<InGameInfoMenu>(below: true).Single(menu => menu.Node.ActiveInTree);
        if (QuickMenuItem.Find(type) is null) Tap(menu.m_btnArrow.Node.Get<UiRect>()!);
        Await("the button", () => QuickMenuItem.Find(type) is not null);
        Tap(QuickMenuItem.Find(type)!.m_Button.Node.Get<UiRect>()!);
        Await("its window", () => Ui.IsOpenUI(UIManager.GetMenuWindow(type)));
    }

    /// <summary>Completes the text and leads on, in two frames.</summary>
    void TouchTwice()
    {
        Press("Enter");
        Press("Enter");
    }

    void Rest(Action check)
    {
        for (int i = 0; i < 300; i++)
        {
            Step();
            check();
        }
    }

    /// <summary>The player can run, and the camera isn't locked.</summary>
    void AssertFree()
    {
        while (Ui.IsOpenMenu() || Ui.IsOpenPopup()) Press("Escape");
        AssertCanRun();
        Assert.False(AutoPlayManager.Instance.IsWaitingForPlayer);
    }
}
