using Ardo.Auto;
using Ardo.Combat;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Ui;
using ardo_define;

namespace Ardo;

/// <summary>Daily quests in the journal: the player takes and abandons them, draws new ones, and takes the rewards of local quests.</summary>
public sealed class JournalFlowTests : FighterPlayer
{
    const int ENOUGH = 1018, END = 1099, WICKS = 1201, APPLES = 1202, FORD = 1205, LAMP = 40001, PLACES = 1, TODAY = 3;

    /// <summary>Two completed local quests and a daily one.</summary>
    static readonly int[] s_done = [1451, 1452, APPLES];

    int m_next = ENOUGH;

    static QuestJournalUI Journal => Shown<QuestJournalUI>(eUI_TYPE.QuestJournal)!;

    static QuestJournalInfo Chosen => Journal.m_questInfo;

    static bool HasNews => Ui.Node.GetAll<QuickMenuItem>(below: true, inactive: true).Exists(way => way.m_Type == DisplayUIType_e.QuestJournal && way.HasBadge);

    static readonly DateTime s_night = new(2026, 12, 28, 4, 40, 0, DateTimeKind.Utc);

    /// <summary>The last main quest only tells the player that there are no more quests. Neither an arrow nor auto-play may lead anywhere.</summary>
    [Fact]
    public void Whoever_has_heard_all_of_the_story_is_sent_nowhere()
    {
        m_next = END;
        Begin();
        Press("the way of the quests", () => Ui.Node.GetBelow<InGameInfoAutoButton>()?.m_btnAuto);
        for (int i = 0; i < 400; i++)
        {
            Step();
            Assert.False(Says("From here on it needs you"));
        }
        GameBoardQuestItem last = Shown<GameBoardUI>(eUI_TYPE.GameBoard)!.Node.GetAll<GameBoardQuestItem>(below: true)[0];
        Assert.Equal(("Season ranking", false), (last.m_lbTitle.Text, last.m_objAuto.Node.Active));
        PressMenu("the journal", DisplayUIType_e.QuestJournal);
        Await("both chapters are complete", () => Ui.IsOpenUI(eUI_TYPE.QuestJournal)
            && Journal.m_list.Data.Count(entry => entry is { IsQuest: false, State: QuestJournalUI.eQuestState.Complete }) == 2);
    }

    [Fact]
    public void The_journal_gives_and_takes()
    {
        RealmClock.Is(s_night);
        Character character = Begin();
        Await("its dot", () => HasNews);
        PressMenu("the journal", DisplayUIType_e.QuestJournal);
        Await("the story", () => Ui.IsOpenUI(eUI_TYPE.QuestJournal) && Says("Enough"));
        Look("journal");

        Press("today", () => Journal.m_tabGroup.GetToggle(TODAY));
        // The jobs are listed by their places. The first open one is chosen.
        Await("the first job", () => Chosen.QuestMetaId == FORD && Says("I’ll do it") && CountOf("Emberfall Meadow") == "1 of 3");
        Tap(Group("Lanternhill")!.Node.Get<UiRect>()!);
        Await("the first job in town", () => Chosen.QuestMetaId == WICKS && Says("I’ll do it") && Says("Post"));
        Press("take it", () => Chosen.m_btnAccept);
        Await("it goes on", () => CountOf("Under way") == "1 of 3" && Says("Go there"));
        Look("taken");
        Press("leave it", () => Chosen.m_btnGiveUp);
        AnswerYes();
        Await("it is free again", () => CountOf("Under way") == "0 of 3" && Says("I’ll do it") && character.Get<QuestLog>().Find(WICKS) is null);
        Press("take it again", () => Chosen.m_btnAccept);
        Await("it goes on again", () => CountOf("Under way") == "1 of 3" && character.Get<QuestLog>().Find(WICKS) is not null);

        Press("the same jobs once more", () => Journal.m_resetPanel.m_btnResetQuest);
        Press("pay for them", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.Buttons.First().btnObject);
        // Drawing new daily quests must not remove the running one.
        Await("the first of three draws", () => Journal.m_resetPanel.m_lbResetCount.Text == "1/3" && CountOf("Emberfall Meadow") == "0 of 3"
            && CountOf("Under way") == "1 of 3");

        QuestLog log = character.Get<QuestLog>();
        // At five in the morning the daily quests are renewed, but the running one keeps its progress.
        Realm.Game!.Do(() => Realm.Game.ReportDeed(Realm.Game.PlayerOf(character)!.Avatar!, QuestCategory_e.Active, LAMP, 5));
        RealmClock.Advance(TimeSpan.FromMinutes(30));
        Await("the new day", () => log.Find(1751)?.Began > s_night.AddMinutes(25));
        Assert.Equal(5, log.Find(WICKS)?.Counts[0]);
        Await("it is still hers", () => CountOf("Under way") == "1 of 3");

        Press("places", () => Journal.m_tabGroup.GetToggle(PLACES));
        Await("thanks on the way", () => Says("2 of 3") && Chosen.m_localReward.Node.ActiveInTree);
        Look("places");
        Press("take them",
            () => Chosen.m_localReward.m_questLocalReward.m_rewardItems[1].Node.GetAll<Sprite>(below: true).Find(part => part.Node.Name == "ground"));
        Await("they came", () => Says("You received") && character.Get<ConductRewardState>().Steps.Exists(taken => taken.Step == 2));
        Press("Escape");
        Await("and are marked", () => Chosen.m_localReward.m_questLocalReward.m_rewardItems[1].IsTakeReward);
        Look("thanked");
        Press("Escape");
        Await("nothing is new", () => !Ui.IsOpenUI(eUI_TYPE.QuestJournal) && !HasNews);
    }

    /// <summary>Returns the count beside the heading of a group of quests.</summary>
    static string? CountOf(string group) => Group(group)?.m_lbProgress.Text;

    /// <summary>Returns the heading of a group of quests.</summary>
    static QuestJournalLocalItem? Group(string name) => Journal.Node.GetAll<QuestJournalLocalItem>(below: true)
        .Find(row => row.m_lbHeading.Node.ActiveInTree && row.m_lbHeading.Text == name);

    protected override void Grow(Character character)
    {
        Grow(character, 24, 850_000, m_next);
        foreach (int quest in s_done) character.Get<QuestLog>().Done[quest] = new(1, DateTime.UtcNow);
        character.Diamond = 100;
    }
}
