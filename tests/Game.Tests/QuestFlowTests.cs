using Ardo.Auto;
using Ardo.Combat;
using Ardo.CutScenes;
using Ardo.Dialogue;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using zone_meta;

namespace Ardo;

/// <summary>Quests of NPCs, from accepting them to the reward.</summary>
public sealed class QuestFlowTests : WarriorPlayer
{
    const int TOWN = 21401001, MEADOW = 21102001, FEN = 21102002;

    /// <summary>The main quest in which Orrin explains how to sow, to whoever comes to his plots.</summary>
    const int BEANS = 1012;

    /// <summary>Four quests (collecting, reporting, escorting, hunting at a place) and their NPCs.</summary>
    const int APPLES = 1101, REPORT = 1105, WARDROBE = 1111, FORD = 1125, MIRA = 20101, LISBET = 20106, DAVO = 20121;

    Character m_brenna = null!;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    [Fact]
    public void What_is_taken_is_told_once_and_whoever_says_thanks_talks_on()
    {
        Come(TOWN, REPORT);
        Assert.True(AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(MIRA, TOWN)));
        Press("the errand", () => Shown<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.m_pNpcQuestBoard.Node.GetAll<NpcQuestBoardItem>(below: true)
            .FirstOrDefault(entry => entry.Data.Meta_id == APPLES)?.m_btnConfirm.Get<Button>());
        int told = 0;
        bool tells = false;
        void Listen(float seconds)
        {
            for (float passed = 0; passed < seconds; passed += Frame)
            {
                Step();
                bool now = Says("It is on your list now.");
                told += now && !tells ? 1 : 0;
                tells = now;
            }
        }
        Listen(3);
        HearOut();
        Listen(8);
        Assert.Equal((1, true), (told, QuestManager.IsProgress(APPLES)));

        Assert.True(AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(LISBET, TOWN)));
        Await("Lisbet has heard it", () => QuestManager.IsReward(REPORT));
        HearOut();
        Await("the errand is paid", () => QuestManager.IsComplete(REPORT));
        Await("Lisbet talks on", () => Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog));
    }

    /// <summary>The Stalkers of this errand live nowhere else, so auto-play has to go to the ford before it sees them.</summary>
    [Fact]
    public void Those_who_come_to_the_ford_are_driven_off()
    {
        Come(MEADOW, FORD);
        AwaitText("Go to the lower ford");
        Assert.True(AutoPlayManager.Instance.PlayAuto(new QuestControllerData(FORD)));
        AwaitText("only at the ford");
        Await("the ford is clear", () => QuestManager.IsReward(FORD));
    }

    /// <summary>Whoever leaves the place of a hunt for too long loses the errand, and is told so, since it disappears from the list.</summary>
    [Fact]
    public void Who_stays_away_from_the_ford_is_told_that_the_hunt_is_over()
    {
        Come(MEADOW, FORD);
        Assert.True(AutoPlayManager.Instance.PlayAuto(new QuestControllerData(FORD)));
        AwaitText("only at the ford");
        AutoPlayManager.Instance.StopAuto(bSave: false);
        Realm.Game!.Do(() => Avatar.Warp(Avatar.Zone.Ground!.Snap(new(0, 0, -60)) ?? new(0, 0, -60)));
        AwaitText("Go back, or");
        AwaitText("is left for now.");
        Await("the errand is gone", () => !QuestManager.IsProgress(FORD));
    }

    /// <summary>An escorted NPC stops if the player is too far ahead, so auto-play has to go back.</summary>
    [Fact]
    public void The_character_goes_back_for_whom_it_has_left_behind()
    {
        Come(MEADOW, WARDROBE);
        Creature? davo = null;
        Await("Davo", () =>
        {
            Realm.Game!.Do(() => davo = Avatar.Zone.Creatures.FirstOrDefault(one => one.Row.Meta_id == DAVO));
            return davo is not null && QuestManager.Instance.GetNpcPosition() != default;
        });
        Realm.World.Position left = davo!.Position, far = left with { X = left.X + 12, Z = left.Z + 50 };
        Realm.Game!.Do(() => Avatar.Warp(Avatar.Zone.Ground!.Snap(far) ?? far));
        Await("she is far away", () => Vector3.Distance(UnitManager.Instance!.PC!.p_Transform.Position, new((float)left.X, (float)left.Y, (float)left.Z)) > 40
            && IsPlaying());
        Assert.True(AutoPlayManager.Instance.PlayAuto(new QuestControllerData(WARDROBE)));
        Await("Davo has arrived", () => QuestManager.IsReward(WARDROBE) || QuestManager.IsComplete(WARDROBE));
    }

    /// <summary>The use of an object shows a progress bar, except for a quest that has a progress bar of its own.</summary>
    [Theory]
    [InlineData(1127, 40203, true)]
    [InlineData(1138, 40207, false)]
    public void An_object_of_a_quest_shows_only_one_progress_bar(int errand, int kind, bool ofUse)
    {
        Come(FEN, errand);
        Realm.World.Position place = default;
        Realm.Game!.Do(() =>
        {
            // Monsters would interrupt the use, so the character goes where they are far away.
            Creature[] monsters = [.. Avatar.Zone.Creatures.Where(one => one.IsMonster)];
            place = Avatar.Zone.Creatures.Where(one => one.Row.Meta_id == kind)
                .MaxBy(one => monsters.Min(monster => monster.Position.DistanceTo(one.Position)))!.Position;
            Realm.World.Position beside = place with { Z = place.Z + 1 };
            Avatar.Warp(Avatar.Zone.Ground!.Snap(beside) ?? beside);
        });
        PCController Pc() => UnitManager.Instance!.PC!;
        Await("the object", () => IsPlaying() && Vector3.Distance(Pc().p_Transform.Position, new((float)place.X, (float)place.Y, (float)place.Z)) < 3);
        int frames = 0, count = 0;
        bool use = false, quest = false;
        Await("it counts", () =>
        {
            if (frames++ % 60 == 0 && !Pc().p_UnitState.IsGather()) Press(Input.KeyOf(Command.Attack));
            use |= Ui.Node.GetAll<UnitProgressBarUI>(below: true).Exists(bar => bar.m_objRoot.ActiveInTree);
            quest |= Ui.Node.GetAll<ActiveStackUI>(below: true).Exists(bar => bar.m_objRoot.ActiveInTree);
            Realm.Game.Do(() => count = m_brenna.Get<QuestLog>().Find(errand)!.Counts[0]);
            return count > 0;
        });
        Assert.Equal((ofUse, !ofUse), (use, quest));
    }

    /// <summary>
    /// A cut-scene plays while the character comes to a place where somebody speaks to it. Nobody would read that, and it isn't said again.
    /// </summary>
    [Fact]
    public void Nobody_speaks_behind_a_cut_scene()
    {
        const string HINT = "A thumb deep";
        Come(TOWN, BEANS);
        TimelineCutSceneManager.Instance!.LoadCutScene("cutscene/half");
        Realm.World.Position plots = new(-14.5, 0, -18.5);
        Realm.Game!.Do(() => Avatar.Warp(Avatar.Zone.Ground!.Snap(plots) ?? plots));
        for (int i = 0; i < 120; i++)
        {
            Step();
            Assert.True(TimelineCutSceneManager.Instance.IsPlay());
            Assert.DoesNotContain(Ui.Node.GetAll<Label>(below: true), label => label.Text.Contains(HINT, StringComparison.Ordinal));
        }
        TimelineCutSceneManager.Instance.CutSceneStop();
        AwaitText(HINT);
    }

    void Come(int zone, int errand) => m_brenna = Begin(character =>
    {
        character.Level = Math.Max(character.Level, Realm.Game!.Data.Find<quest_data>(errand)!.Min_level);
        character.Get<QuestLog>().Running.Add(new() { Id = errand, Began = Realm.Game!.Now, Counts = [0] });
        character.MoveTo(zone, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(zone)!.StartPosition));
    });
}
