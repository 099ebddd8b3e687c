/*
 * Plays lessons and guides from start to end with a running client and realm. A test begins a
 * character, often brings about a cause on the realm's side inside Realm.Game.Do, and then waits
 * with Await until the client's windows, texts and managers show the effect. GuideState links the
 * two sides: Now names the current lesson and Steps collects the known ones, so several tests fill
 * Steps before the start to keep other lessons away, and read it at the end. In the wilds, the
 * order is travel, wait for the zone, CloseOffers, and only then the hit, because an open offer
 * would hide the lesson.
 */
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Companions;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Companions;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using skill_meta;
using zone_meta;

namespace Ardo;

/// <summary>Tutorials that are shown while the player plays.</summary>
public sealed class GuideFlowTests : WarriorPlayer
{
    /// <summary>
    /// TOWN and WILDS are zones, STABLEMAN is compared with a creature's Meta_id, and RISE, STRUCK
    /// and AUTO are text ids. The text after STRUCK is reached as STRUCK + 1, which is 77177, so
    /// the two must stay adjacent.
    /// </summary>
    const int FOX = 30000102, TOWN = 21401001, WILDS = 21102001, STABLEMAN = 20114, RISE = 77175, STRUCK = 77176, AUTO = 78841;

    /// <summary>
    /// Looked up again at each read, so a wait sees the window come and go. Null means that it
    /// isn't shown.
    /// </summary>
    static UITutorialGuide_PetPlaying? Guide => Shown<UITutorialGuide_PetPlaying>(eUI_TYPE.TutorialGuide_PetPlaying);

    /// <summary>
    /// The partner is recognised by his name alone. Null covers both the time before he comes and
    /// the time after he has left, so the test first waits for him and only later for his absence.
    /// </summary>
    static UnitController? Partner => UnitManager.Instance?.Units.FirstOrDefault(unit => unit.p_UnitData.UnitName == "Wren");

    [Fact]
    public void By_the_stable_a_pet_finds_somebody_to_play_with()
    {
        Character character = Begin();
        GivePet(character, FOX);
        Await("the fox in the world", () => PetHandler.Instance.GetPetAgent(UnitManager.Instance!.PC!.p_UnitData.InstantID) is not null);
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(character)!.Avatar!;
            // With less than full health the potion tutorial would come first.
            avatar.Zone.SetVariables(avatar, (SyncVar.UNIT_HP, avatar.MaxHp));
            // The place is read from the creature itself, and the character arrives 3 units beside
            // it on Z instead of on top of it.
            Position stable = avatar.Zone.Creatures.First(one => one.Row.Meta_id == STABLEMAN).Position;
            Travel.Send(avatar, TOWN, stable with { Z = stable.Z + 3 });
        });
        // The tutorial about riding runs already and has to end first.
        Await("the ride", () => character.Get<GuideState>().Now == "ride" && Says(Input.KeyOf(Command.Ride)));
        Press(Input.KeyOf(Command.Ride));
        // The character has no vehicle yet, and a message says so.
        Confirm();
        // All three must hold at once: the window, the partner and the partner's own pet, since
        // units and pets may appear in different frames.
        Await("somebody with a pet",
            () => Guide is not null && Partner is { } partner && PetHandler.Instance.GetPetAgent(partner.p_UnitData.InstantID) is not null);
        Press("hello", () => Guide?.m_btnOpenUserChoice);
        Look("partner");
        Await("the guide", () => TutorialManager.Instance.GuideCondition == DisplayUIType_e.PetPlay);
        Follow("playing", () => Guide?.m_btnPetPlaying);
        Follow("the toy", () => Guide?.m_btnPRSelect);
        Follow("this one", () => Guide?.m_btnPRSelectToy);
        Follow("the question", () => Guide?.m_btnPRRequest);
        Await("they play", () => PetManager.Instance.IsCommuneAnimationPlay());
        Await("the good mood", () => Ui.IsOpenUI(eUI_TYPE.PlayPetSuccess));
        Await("he has gone", () => Guide is null && Partner is null);
        Await("the guide is over", () => !TutorialManager.Instance.IsGuide);
        Assert.NotEqual(0, character.Get<PetBuffState>().Buff);
        Assert.Contains("pet_playing", character.Get<GuideState>().Steps);
    }

    /// <summary>The lesson about playing pets waits for open windows. Announced twice, it comes once; if it has ended meanwhile, not at all.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_lesson_about_playing_pets_waits_and_comes_at_most_once(bool ends)
    {
        GivePet(Begin(), FOX);
        Await("the fox in the world", () => PetHandler.Instance.GetPetAgent(UnitManager.Instance!.PC!.p_UnitData.InstantID) is not null);
        Ui.Open(eUI_TYPE.OptionMain);
        // Both announcements arrive while the options window is open, so neither can be shown yet
        // and the second one meets a lesson that is still waiting.
        for (int i = 0; i < 2; i++) GuideManager.Instance.Receive_Guide(new() { Tutorial_guide = "pet_playing" });
        // The end arrives while the lesson still waits. It has to cancel the waiting one, as there
        // is no window to close.
        if (ends) GuideManager.Instance.Receive_Guide(new() { Guide_quest_end = true });
        for (int i = 0; i < 30; i++) Step();
        Assert.Null(Guide);
        Leave(eUI_TYPE.OptionMain);
        if (!ends)
        {
            Await("the lesson", () => Guide is not null);
            Ui.Close(eUI_TYPE.TutorialGuide_PetPlaying);
            Await("the lesson is closed", () => Guide is null);
        }
        // If the second announcement had been queued separately, it would show up now that nothing
        // is open. With an end received, even the first one must stay away for these 120 steps.
        for (int i = 0; i < 120; i++)
        {
            Step();
            Assert.Null(Guide);
        }
    }

    /// <summary>
    /// A character that is knocked down for the first time stays down for a few seconds, so that the player can read how to get up. With the attack key the
    /// character gets up at once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_falls_has_time_to_learn_how_to_rise(bool strikes)
    {
        Character character = Begin();
        // A local function instead of a variable, so that each use asks the realm for the avatar
        // the player has at that moment.
        Avatar Avatar() => Realm.Game!.PlayerOf(character)!.Avatar!;
        Realm.Game!.Do(() =>
        {
            Avatar().Zone.SetVariables(Avatar(), (SyncVar.UNIT_HP, Avatar().MaxHp));
            Travel.Send(Avatar(), WILDS, StartPosition.Of(Realm.Game.Data.Find<zone_data>(WILDS)!));
        });
        Await("the wilds", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == WILDS && IsPlaying());
        CloseOffers();
        PCController pc = UnitManager.Instance!.PC!;
        // The realm is told the kind of hit, and the next line puts the client's character into
        // the matching state by force. No enemy is needed, which keeps the moment of the fall
        // under the test's control.
        Realm.Game.Do(() => Avatar().LastHitReaction = BeAttacked_e.KNOCKDOWN);
        pc.p_UnitState.ChangeState(UnitState.eSTATE.Knockdown, new UnitState.HitKnockdownLoopParam(0.3f), bForce: true);
        // Only the part before the first placeholder can be compared, because the rest is filled
        // in at runtime: "Press {0} now" would give "Press ".
        AwaitText(LocalizeText.Translation(RISE).Split('{')[0]);
        Assert.True(pc.p_UnitState.IsHitKnockdownLoop());
        if (strikes) Press(Input.KeyOf(Command.Attack));
        // The limit holds for both cases. Without the key the character must also get up by
        // itself, but then the lesson doesn't count as known.
        Await("back on one's feet", () => !pc.p_UnitState.IsHitedState(bGuard: true), atMost: 9);
        if (strikes) Await("it is known", () => character.Get<GuideState>().Steps.Contains("wakeup_guide01"));
        else Assert.DoesNotContain("wakeup_guide01", character.Get<GuideState>().Steps);
    }

    /// <summary>The counter works only for a moment after a hit, so the character is frozen in that moment until the player has read about it.</summary>
    [Fact]
    public void Whoever_is_struck_learns_to_strike_back()
    {
        // The dash lesson is listed too, since the other test in the wilds shows that a hit can
        // start it. Only the counter's lesson is left to answer this one.
        Character character = Begin(made => made.Get<GuideState>().Steps.UnionWith(["fishing", "potion", "tutorial09", "dash_guide01"]));
        Avatar Avatar() => Realm.Game!.PlayerOf(character)!.Avatar!;
        Realm.Game!.Do(() => Travel.Send(Avatar(), WILDS, StartPosition.Of(Realm.Game.Data.Find<zone_data>(WILDS)!)));
        Await("the wilds", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == WILDS && IsPlaying());
        CloseOffers();
        PCController pc = UnitManager.Instance!.PC!;
        Realm.Game.Do(() => Avatar().LastHitReaction = BeAttacked_e.HIT_PUSHED);
        Await("the lesson", () =>
        {
            // The condition has a side effect: whenever the stagger has run out before the lesson
            // came, the character is struck again. A single hit could be over too early, and the
            // lesson needs the moment after one.
            if (!pc.p_UnitState.IsStaggering()) pc.p_UnitState.ChangeState(UnitState.eSTATE.HitUpPush,
                new UnitState.HitParam(Vector3.UnitZ, pc.p_Transform.Position, 0, null, BeAttacked_e.HIT_PUSHED), bForce: true);
            return Says(LocalizeText.Translation(STRUCK));
        });
        AwaitText(LocalizeText.Translation(STRUCK + 1).Split('{')[0]);
        Look("counter");
        Press(Input.KeyOf(Command.Attack));
        Await("the counter", () => pc.p_UnitSkill.SkillMetaData?.SkillType == SkillType_e.SpecialCounter);
        Await("it is known", () => character.Get<GuideState>().Steps.Contains("counter_guide01"));
    }

    /// <summary>
    /// On a dark screen only the lesson's own control works. A lost connection releases the frozen character, and the back key ends the lesson with all its
    /// steps.
    /// </summary>
    [Fact]
    public void A_lesson_that_takes_the_controls_gives_them_back()
    {
        // "dash_guide01" is left out on purpose, because it is the lesson that the hit below has
        // to start.
        Character character = Begin(made => made.Get<GuideState>().Steps.UnionWith(["fishing", "potion", "tutorial09", "auto", "swap", "view", "tutorial07"]));
        Avatar Avatar() => Realm.Game!.PlayerOf(character)!.Avatar!;
        Realm.Game!.Do(() => Travel.Send(Avatar(), WILDS, StartPosition.Of(Realm.Game.Data.Find<zone_data>(WILDS)!)));
        Await("the wilds", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == WILDS && IsPlaying());
        CloseOffers();
        PCController pc = UnitManager.Instance!.PC!;
        Realm.Game.Do(() => Avatar().LastHitReaction = BeAttacked_e.ATTACKED);
        Await("the lesson", () => GuideManager.Instance.IsGuide);
        Look("drill");
        // The place is kept to prove that a whole second with the movement key held, and then the
        // menu key, changes nothing while the lesson has the controls.
        Vector3 place = pc.p_Transform.Position;
        Devices.Key("S", down: true);
        Pass(1);
        Press("M");
        Pass(0.5f);
        Assert.Equal((place, false), (pc.p_Transform.Position, Ui.IsOpenMenu() || Ui.IsOpenPopup()));
        // Released before the lesson goes on, so that the held key can't count as movement in a
        // later step.
        Devices.Key("S", down: false);
        // The first press completes the text, the second one leads on.
        Press(Input.KeyOf(Command.Attack));
        Press(Input.KeyOf(Command.Attack));
        AwaitStep("dash_guide02");
        Press(Input.KeyOf(Command.Attack));
        Devices.Key("W", down: true);
        AwaitStep("dash_guide03");
        Devices.Key("W", down: false);
        Press(Input.KeyOf(Command.Attack));
        Press(Input.KeyOf(Command.Dodge));
        AwaitStep("dash_guide04");
        // The line breaks in the middle of the lesson, at its fourth step. After the return a new
        // hit starts it at "dash_guide01" again, so the steps in between aren't kept.
        BreakLineAtServer();
        Await("the world", IsPlaying);
        Realm.Game.Do(() => Avatar().LastHitReaction = BeAttacked_e.ATTACKED);
        AwaitStep("dash_guide01");
        Press("Escape");
        // The first step must be recorded and must no longer be the current one. Either half alone
        // could hold while the lesson is still being closed.
        Await("it is over", () => character.Get<GuideState>() is { Now: not "dash_guide01" } state && state.Steps.Contains("dash_guide01"));
        Assert.False(GuideManager.Instance.IsGuide);
        AssertCanRun();

        // Checks both sides: the realm has to be at the named step and the client has to be
        // showing a guide.
        void AwaitStep(string name) => Await(name, () => character.Get<GuideState>().Now == name && GuideManager.Instance.IsGuide);
    }

    /// <summary>The lesson about auto play is shown only where the player can turn auto play on.</summary>
    [Fact]
    public void The_lesson_about_auto_play_waits_while_auto_play_is_locked()
    {
        Character character = Begin(made => made.Get<GuideState>().Steps.UnionWith(["fishing", "potion", "swap", "tutorial07", "ride"]));
        MetaTable.Instance.Get<zone_data>(WILDS)!.Auto_play = false;
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(character)!.Avatar!;
            Travel.Send(avatar, WILDS, StartPosition.Of(Realm.Game.Data.Find<zone_data>(WILDS)!));
        });
        Await("the wilds", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == WILDS && IsPlaying());
        // The realm already has the lesson as its current one. What is held back is the client's
        // text, and the 600 steps below check that.
        Await("the lesson", () => character.Get<GuideState>().Now == "auto");
        CloseOffers();
        string text = LocalizeText.Translation(AUTO).Split('{')[0];
        for (int i = 0; i < 600; i++)
        {
            Step();
            Assert.False(Says(text));
        }
        Assert.Equal("auto", character.Get<GuideState>().Now);
        // Unlocks the zone through the row that the client's world data holds, without a new
        // journey, so the waiting lesson has to notice the change by itself.
        DataManager.Instance.Access<Data.World>().ZoneMetaData!.Auto_play = true;
        AwaitText(text);
        Await("it is known", () => character.Get<GuideState>().Steps.Contains("auto"));
    }

    /// <summary>A guide points at the menu button of a new feature. The button opens the feature's window, and there the next guide begins.</summary>
    [Fact]
    public void A_guide_leads_to_the_menu_button_and_through_its_window()
    {
        const int MOUNTS = 1511;
        FollowsMenuGuides = true;
        Begin(made => made.Get<GuideState>().Steps.UnionWith(["fishing", "potion", "ride", "auto", "swap", "view", "tutorial07"]));
        CloseOffers();
        if (TutorialManager.Instance.IsGuide) Await("no other guide", () => !IsGuided());
        // The call returns an action, or null if there is nothing to start. The second pair of
        // brackets runs it.
        TutorialManager.Instance.StartGuideFromContentsOpen(DisplayUIType_e.Vehicle)!();
        Await("the guide to the menu", () => TutorialManager.Instance.GuideCondition == DisplayUIType_e.Vehicle);
        // The quest runs while the frame points at the button, and is complete only once the
        // window's second text has appeared.
        Assert.True(QuestManager.IsProgress(MOUNTS));
        Look("menu");
        InGameInfoMenu menu = Ui.Node.GetAll<InGameInfoMenu>(below: true).Single(menu => menu.Node.ActiveInTree);
        Follow("the whole menu", () => menu.m_btnArrow);
        Follow("the mounts", () => QuickMenuItem.Find(DisplayUIType_e.Vehicle)?.m_Button);
        Await("their guide", () => Ui.IsOpenUI(eUI_TYPE.Vehicle) && Says(LocalizeText.Translation(78854)));
        Look("mounts");
        UITutorialGuideStep step = Ui.Node.GetAll<UITutorialGuideStep>(below: true).Single(step => step.Node.ActiveInTree);
        Await("the hint to touch the screen", () => step is { IsReady: true, IsAnywhere: true });
        Tap(step.m_boxBlock.Node.Get<UiRect>()!);
        AwaitText(LocalizeText.Translation(78855));
        Assert.True(QuestManager.IsComplete(MOUNTS));
    }

    /// <summary>With the developers' switch, an open guide closes at once, and so does each later one. Their windows stay open.</summary>
    [Fact]
    public void Skipped_guides_close_at_once()
    {
        const int SKILLS = 1502;
        Begin();
        Press(Input.KeyOf(Command.Inventory));
        Await("the guide", () => Ui.IsOpenUI(eUI_TYPE.TutorialGuide));
        // The first Escape only raises the question, and the second one withdraws it. The guide is
        // therefore still open when the switch is turned on.
        Press("Escape");
        Await("the question whether to leave it", () => Shown<UITutorialGuide>(eUI_TYPE.TutorialGuide) is { m_objQuit.Active: true });
        Press("Escape");
        Await("the guide goes on", () => Shown<UITutorialGuide>(eUI_TYPE.TutorialGuide) is { m_objQuit.Active: false });
        UIHide.SkipTutorial = true;
        for (int i = 0; i < 3; i++) Step();
        Assert.Equal((false, true), (Ui.IsOpenUI(eUI_TYPE.TutorialGuide), Ui.IsOpenUI(eUI_TYPE.Inventory)));
        Leave(eUI_TYPE.Inventory);
        Assert.True(QuestManager.IsProgress(SKILLS) || QuestManager.IsReward(SKILLS));
        Press(Input.KeyOf(Command.SkillWindow));
        int shown = 0;
        Await("the next guide is over", () =>
        {
            // Counts the frames in which a guide is visible, here and in the 120 steps after it. A
            // guide may flash up before it is skipped, so up to 2 frames are allowed.
            shown += Ui.IsOpenUI(eUI_TYPE.TutorialGuide) ? 1 : 0;
            return !QuestManager.IsProgress(SKILLS) && !QuestManager.IsReward(SKILLS);
        });
        for (int i = 0; i < 120; i++)
        {
            Step();
            shown += Ui.IsOpenUI(eUI_TYPE.TutorialGuide) ? 1 : 0;
        }
        Assert.InRange(shown, 0, 2);
        Assert.True(Ui.IsOpenUI(eUI_TYPE.Skill));
    }

    /// <summary>Presses the control that a guide frames, as soon as the guide lets it through.</summary>
    void Follow(string what, Func<Button?> control)
    {
        // The control is asked for anew in each frame, as its window or menu item may not exist
        // yet. Null and hidden controls both mean waiting.
        Await(what, () => control() is { Node.ActiveInTree: true });
        Tap(control()!.Node.Get<UiRect>()!);
    }

    /// <summary>Closes the shop's offers, which take the keys and hide lessons, until none has come for a while.</summary>
    void CloseOffers()
    {
        int quiet = 0;
        Await("free hands", () =>
        {
            // Counts checks in a row without an offer, and the wait ends at the 241st. An offer
            // sets the count back to 0, so a late one starts the quiet time again.
            if (!Ui.IsOpenUI(eUI_TYPE.StorePackagePopup)) return ++quiet > 240;
            Press("Escape");
            quiet = 0;
            return false;
        });
    }
}
