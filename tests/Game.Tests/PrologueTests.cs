using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Options;
using Ardo.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using skill_meta;
using unit_meta;

namespace Ardo;

/// <summary>The prologue that every new character plays: a dialogue, a cut-scene and a fight.</summary>
public sealed class PrologueTests : GamePlayer
{
    const int TALE = 1000, FIRST = 1001;

    [Fact]
    public void A_newcomer_plays_the_tale_and_then_the_story_begins()
    {
        ComeToTheHill();
        Await("the scene before it", () => TimelineCutSceneManager.Instance!.IsPlay());
        Press("Space");
        Await("how long until there is a way past it", () => Shown<CutSceneSkipUI>(eUI_TYPE.CutSceneSkip)?.m_lbSkipDesc.Node.ActiveInTree == true);
        // The tutorials go on after the cut-scene has been stopped, as by a lost connection.
        TimelineCutSceneManager.Instance!.CutSceneStop();
        AwaitText(LocalizeText.Translation(77151));
        // The name stands on the title card and in the list of quests, but neither a notice nor the name of the place repeats it.
        Await("the title", () => Ui.IsOpenUI(eUI_TYPE.PrologueTitle));
        Pass(1.5f);
        Assert.Equal(2, Texts.Count(text => text == QuestHandler.MainQuestInfo!.MetaData!.Meta_name));
        Assert.False(ShowsNames());
        Await("the end of the title", () => !Ui.IsOpenUI(eUI_TYPE.PrologueTitle));
        Assert.True(ShowsNames());
        Lead(avatar => avatar.Position = Foe(avatar).Position);
        AwaitText(LocalizeText.Translation(77152));
        // If the character leaves the area, the tutorial shows the way back.
        Lead(avatar => avatar.Position = Foe(avatar).Position with { X = Foe(avatar).Position.X + 30 });
        AwaitText(LocalizeText.Translation(77151));
        Lead(avatar => avatar.Position = Foe(avatar).Position);
        AwaitText(LocalizeText.Translation(77152));
        Press("Space");
        // A defeated character lies on the ground for a moment, whatever keys the player presses.
        Lead(avatar => HitResolver.Damage(avatar, Foe(avatar), 1_000_000));
        Await("he lies there", IsDown);
        foreach (string key in (string[])["Space", "LeftShift", "One"]) Press(key);
        Pass(1);
        Assert.True(IsDown());
        Await("he gets up", () => !IsDown());
        Lead(avatar => Realm.Game!.ReportDeed(avatar, QuestCategory_e.Hunt, Foe(avatar).Row.Meta_id, 1));
        Await("both who have told the tale run along", () => Ui.IsOpenUI(eUI_TYPE.Loading)
            && LoadingManager.Instance is { IsShowPlayer: true, m_objectRoot: { } scene }
            && scene.GetAll<ClipPlayer>(below: true).Count(model => model.IsPlaying()) == 3);
        Look("the way to the town");
        Await("the town", () => DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Town && IsPlaying());
        Listen("how it ends");
        Assert.True(ShowsNames());
        Press("the reward", () => Shown<QuestRewardUI>(eUI_TYPE.QuestReward)?.m_successItem.m_btnRecv);
        Await("the story", () => QuestManager.IsProgress(FIRST));
        Assert.True(QuestManager.IsComplete(TALE));
    }

    Button? WayOut() => Ui.Get<Prologue_GameBoardUI>(eUI_TYPE.PrologueGameBoardUI)?.m_skip.Node.GetBelow<Button>();

    [Fact]
    public void Whoever_has_had_enough_goes_on_with_the_story()
    {
        ComeToTheHill();
        Await("the scene before it", () => TimelineCutSceneManager.Instance!.IsPlay());
        Assert.True(SoundManager.Instance!.IsAudioStopped, "The zone's music plays over that of the scene.");
        // The first Escape shows the button that skips the cut-scene, the second one uses it.
        Press("Escape");
        Await("the way past the scene", () => Shown<CutSceneSkipUI>(eUI_TYPE.CutSceneSkip)?.m_btnSkip.Active == true);
        Press("Escape");
        Await("its end", () => !TimelineCutSceneManager.Instance!.IsPlay());
        Press("the way past it", WayOut);
        Press("its answer", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Await("the town", () => DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Town && IsPlaying());
        Listen("how it ends");
    }

    /// <summary>
    /// The lessons of the fight follow one another as the boss loses health. The pad stays pushed to the left until the character has dodged in this direction,
    /// and then works again. A broken connection in the middle of a lesson must not keep any control. The player then begins again without the opening scene,
    /// also after a restart.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lessons_of_the_fight_give_back_what_they_take(bool breaks)
    {
        const int LEFT = 78886, ASIDE = 78887, SKILL = 77164, AGAIN = 78882;
        ComeToTheHill();
        if (breaks)
        {
            // A scene that is interrupted plays again.
            Await("the scene", () => TimelineCutSceneManager.Instance!.IsPlay());
            BreakLineAtServer();
        }
        ReachTheFight();
        VirtualPad pad = InputManager.Instance!.GetMoveStick()!;
        AwaitLesson(LEFT, 70);
        Await("the pad is blocked", () => pad.BlockMove);
        Assert.True(IsInReach(WayOut()!), "the lesson covers the button that skips the prologue");
        Look("left");
        // The boss doesn't recover all its health while the player reads.
        Pass(8);
        Lead(avatar => Assert.True(Foe(avatar).Hp < Foe(avatar).MaxHp));
        if (breaks)
        {
            BreakLineAtServer();
            Await("the controls", () => IsPlaying() && !InputManager.Instance.GetMoveStick()!.BlockMove);
            AwaitFight();
            CloseAndStart(isLast: true);
            LogIn("anna", "secret");
            Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
            Press("the start", () => Selection.m_BtnStart);
            AwaitFight();
            AwaitLesson(LEFT, 70);
            return;
        }
        PCController pc = UnitManager.Instance!.PC!;
        Vector3 place = pc.p_Transform.Position;
        // The text is completed first.
        Press("Space");
        Devices.Key("A", down: true);
        AwaitText(LocalizeText.Translation(ASIDE).Split('{')[0]);
        Devices.Key("A", down: false);
        Assert.Equal((place, true, -100), (pc.p_Transform.Position, pad.BlockMove, pad.HandleTransform.LocalPosition.X));
        Look("aside");
        Press("Space");
        Press(Input.KeyOf(Command.Dodge));
        Await("the dodge", () => pc.p_UnitState.IsDodgeSkill());
        Await("the pad", () => !pad.BlockMove);
        AssertCanRun();
        // The next lessons need the boss near the character.
        UnitController boss = UnitManager.Instance.Units.First(unit => unit.p_UnitData.UnitMetaData.UseTargetCamera);
        pc.p_Transform.Position = boss.p_Transform.Position + (2 * Vector3.UnitX);
        Lead(avatar => avatar.Position = Foe(avatar).Position);
        UseSkill(SKILL, 40);
        UseSkill(AGAIN, 20);

        void AwaitFight() => Await("the fight", () =>
        {
            Assert.False(TimelineCutSceneManager.Instance?.IsPlay() == true);
            return Says(LocalizeText.Translation(77152));
        });

        void UseSkill(int text, int health)
        {
            AwaitLesson(text, health);
            Look($"skill {text}");
            Press("Space");
            Press(Input.KeyOf(Command.FirstSkill));
            Await("the skill", () => pc.p_UnitSkill.SkillMetaData?.SkillType == SkillType_e.Active);
            Await("its end", () => pc.p_UnitSkill.SkillMetaData?.SkillType != SkillType_e.Active);
        }
    }

    /// <summary>The lesson about stepping aside leads the character to a house. With its wall behind him, he still sees the boss and not only a roof.</summary>
    [Fact]
    public void Whoever_fights_with_his_back_to_a_house_sees_the_boss()
    {
        ComeToTheHill();
        ReachTheFight();
        PCController pc = UnitManager.Instance!.PC!;
        Vector3 boss = UnitManager.Instance.Units.First(unit => unit.p_UnitData.UnitMetaData.UseTargetCamera).p_Transform.Position;
        Vector3[] places = [.. PlacesBeforeWalls(boss)];
        Assert.NotEmpty(places);
        foreach (Vector3 place in places)
        {
            pc.p_Transform.Position = place;
            Pass(2);
            Assert.True(CameraHandler.Instance!.MainCamera!.Node.Forward.Y > -0.6f, $"At {place} he looks at the ground.");
        }
    }

    /// <summary>Returns a few places beyond the reach of boss fights from which the boss is visible, with a wall right behind the character.</summary>
    static IEnumerable<Vector3> PlacesBeforeWalls(Vector3 boss)
    {
        for (int i = 0; i < 50 * 50; i++)
        {
            Vector3 place = boss + new Vector3((i % 50) - 25, 0, (i / 50) - 25);
            if (!NavMeshManager.getNearestPoint(place, ref place) || Vector3.Distance(place, boss) is < 14 or > 25) continue;
            Vector3 back = Vector3.Normalize((place - boss) with { Y = 0 });
            if (Physics.Cast(new(place + Vector3.UnitY, back), 0.8f, CameraHandler.ViewBlockingLayers, out _)) yield return place;
        }
    }

    /// <summary>Leads the character to the boss and through the lesson about attacking.</summary>
    void ReachTheFight()
    {
        Await("the scene before it", () => TimelineCutSceneManager.Instance!.IsPlay());
        TimelineCutSceneManager.Instance!.CutSceneStop();
        AwaitText(LocalizeText.Translation(77151));
        Lead(avatar => avatar.Position = Foe(avatar).Position);
        AwaitText(LocalizeText.Translation(77162).Split('{')[0]);
        Press("Space");
        Press("Space");
        Await("the attack", () => !GuideManager.Instance.IsGuide);
    }

    /// <summary>
    /// Reduces the boss's health to a percentage until the lesson is shown. The boss recovers when it has lost the character, who is far away for the client.
    /// </summary>
    void AwaitLesson(int text, int health) => Await($"the lesson {text}", () =>
    {
        Lead(avatar =>
        {
            int excess = Foe(avatar).Hp - (Foe(avatar).MaxHp * health / 100);
            if (excess > 0) HitResolver.Damage(Foe(avatar), avatar, excess);
        });
        return Says(LocalizeText.Translation(text).Split('{')[0]);
    });

    void ComeToTheHill()
    {
        StartRealm(settings => settings with { TellsTale = true });
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        Listen("how it begins");
        Await("the hill",
            () => DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true
                && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE);
    }

    /// <summary>Whether the names above units are drawn. They would stand behind the title cards.</summary>
    static bool ShowsNames() => (CameraHandler.Instance!.MainCamera!.Mask & Layers.Mask("ScreenUI")) != 0;

    static bool IsDown() => UnitManager.Instance!.PC!.p_UnitAnimation is var body && body.IsCurrent(body.getActionMetaKey(AniType_e.Die));

    static Creature Foe(Avatar avatar) => avatar.Zone.Creatures.First(creature => creature.IsMonster);

    void Lead(Action<Avatar> to) => Realm.Game!.Do(() => to(Realm.Game.Players.Single(player => player.Avatar is not null).Avatar!));

    void Listen(string talk)
    {
        Await(talk, () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        for (int page = 0; Ui.IsOpenUI(eUI_TYPE.Dialog); page++)
        {
            Assert.True(page < 100, $"{talk} doesn't end");
            Press("Enter");
        }
    }
}
