using Ardo.Assets;
using Ardo.Content;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_quest;
using guide_meta;
using quest_meta;

namespace Ardo.Dialogue;

/// <summary>When tutorials begin, and when they count as known.</summary>
public sealed class TutorialTests : GameHost
{
    const int QUEST = 987;

    public TutorialTests()
        : base(patched: true) => new Node("Main").Add<Main>().Enabled = false;

    [Fact]
    public void ALessonWaitsForThePartThatItIsAbout()
    {
        DataManager.Instance.Player = new Data.FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 10 };
        MetaTable.Instance.With(
            new quest_data { Meta_id = QUEST, Type = QuestType_e.Guide },
            new guide_data { Meta_id = 1, Condition = DisplayUIType_e.Inventory, Quest_meta_id = QUEST, Infos = [new() { Target_ui_object = "late" }] });
        TutorialManager.Instance.Destroy();
        QuestManager.Instance.GetQuestHandler.SetQuestList([new QuestInfo { QuestId = QUEST, Type = QuestType_e.Guide, Objectives = [] }], [], [], []);
        UIManager.Instance!.Open(eUI_TYPE.Inventory);
        Pass(0.1f);
        UIManager.Instance.Close(eUI_TYPE.Inventory);
        UIManager.Instance.Open(eUI_TYPE.Inventory);
        Pass(10);
        Assert.Equal(0, TutorialManager.Instance.p_progressQuestId);
        new Node("late", UIManager.Instance.Get<UIBase2D>(eUI_TYPE.Inventory)!.Node).Add<Sprite>();
        for (int i = 0; i < 60 && TutorialManager.Instance.p_progressQuestId == 0; i++) Step();
        Assert.Equal(QUEST, TutorialManager.Instance.p_progressQuestId);

        // The window was opened twice, but the tutorial is requested only once.
        TutorialManager.Instance.p_progressQuestId = 0;
        Pass(0.5f);
        Assert.Equal(0, TutorialManager.Instance.p_progressQuestId);
    }

    /// <summary>Until the text is complete, a touch only completes it. Only the next touch leads on.</summary>
    [Fact]
    public void AStepLeadsOnOnlyAfterItsTextIsComplete()
    {
        Node made = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/tutorial/guides/step", usePatch: true)!;
        made.SetParent(UIManager.Instance!.UIRepository2D.Node, keepWorld: false);
        UITutorialGuideStep step = made.Get<UITutorialGuideStep>()!;
        Node control = new("control", UIManager.Instance.UIRepository2D.Node);
        control.Add<Sprite>().SetSize(60, 60);
        int touches = 0;
        step.Touched.Add(() => touches++);
        step.Show(new string('a', 90), control, covers: true, hint: "on");
        Pass(2);
        Assert.Equal((false, true), (step.IsReady, step.m_boxBlock.Node.Active));
        step.OnClick();
        Pass(0.1f);
        Assert.Equal((true, 0), (step.IsReady, touches));
        step.OnClick();
        Assert.Equal(1, touches);

        // A step that is about a control leaves this control free as soon as the text is complete. 90 letters take three seconds.
        step.Show(new string('a', 90), control, covers: true, hint: "");
        Pass(5);
        Assert.Equal((true, false), (step.IsReady, step.m_boxBlock.Node.Active));
    }

    /// <summary>
    /// The control of each lesson exists on the main screen; otherwise nothing would be framed, and on a dark screen nothing could be pressed.
    /// </summary>
    [Fact]
    public void EachLessonKnowsItsControl()
    {
        UIManager.Instance!.Open(eUI_TYPE.InGameInfo);
        Node screen = UIManager.Instance.Get<UIBase2D>(eUI_TYPE.InGameInfo)!.Node;
        Assert.Empty(ControlLesson.All.Where(lesson => lesson.Value.Slot.Length > 0 && EngineFunc.FindChildByName(lesson.Value.Slot, screen) is null)
            .Select(lesson => $"{lesson.Key}: {lesson.Value.Slot}"));
    }

    /// <summary>Nobody has learned the counter who has only walked about since the hit with which its lesson began.</summary>
    [Fact]
    public void TheLessonAboutTheCounterWaitsForTheNextFight()
    {
        Node lesson = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/tutorial/ui_guide_controls", usePatch: true)!;
        lesson.SetParent(UIManager.Instance!.UIRepository2D.Node, keepWorld: false);
        bool known = false;
        lesson.Get<UITutorialInGameGuide>()!.ShowGuide("counter_guide01", _ => known = true);
        Pass(60);
        Assert.False(known);
    }

    /// <summary>The window with ways to gain levels opens by itself once, but not for a player who has opened it already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasAskedWhatHelpsIsNotToldAgain(bool asked)
    {
        const int STORY = 988;
        Items.InventoryManager.Instance.InvenCapacity.Value = 5;
        DataManager.Instance.Player = new Data.FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 3 };
        MetaTable.Instance.With(
            new quest_data { Meta_id = QUEST, Type = QuestType_e.Guide }, new quest_data { Meta_id = STORY, Type = QuestType_e.Main, Min_level = 9 },
            new guide_data { Meta_id = 1, Condition = DisplayUIType_e.LevelUp, Quest_meta_id = QUEST });
        TutorialManager.Instance.Destroy();
        QuestManager.Instance.GetQuestHandler.SetQuestList([new QuestInfo { QuestId = QUEST, Type = QuestType_e.Guide, Objectives = [] }], [], [], []);
        QuestManager.Instance.GetQuestHandler.SetNew(new() { QuestId = STORY, Type = QuestType_e.Main, Objectives = [] }, 0, bWaitLevelUp: true);
        if (asked)
        {
            UIManager.Instance!.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(STORY));
            UIManager.Instance.Close(eUI_TYPE.GuideLevelUp);
        }
        Pass(2);
        Assert.Equal(!asked, UIManager.Instance!.IsOpenUI(eUI_TYPE.GuideLevelUp));
    }

    /// <summary>The guide about gaining levels leaves out the event dungeon if the player can't enter it again.</summary>
    [Theory]
    [InlineData(0, 9)]
    [InlineData(1, 6)]
    public void TheGuideAboutLevelsKnowsWhetherTheEventDungeonIsUsedUp(short used, int steps)
    {
        DungeonManager.Instance.UpdateCountInfo(new() { Meta_id = 22002002, Use_count = used, Max_count = 1 });
        List<GuideInfo> all = [.. Enumerable.Range(0, 9).Select(_ => new GuideInfo())];
        Assert.Equal(steps, GuideKind.StepsOf(new() { Condition = DisplayUIType_e.LevelUp, Infos = all }).Count);
    }
}
