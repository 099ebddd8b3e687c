/*
 * Exercises the quest journal against hand-made quest tables: which headings and quests its list
 * holds, in which state, and what its buttons do. The constructor fills the tables and then
 * destroys the quest manager. A test gives quests to the handler directly, as if a server message
 * had arrived, lets the game run for some steps and reads the list entries or window controls.
 * Several tests turn to neighbours of the journal instead, such as the game board, the story popup
 * and the level guide. Tables must be filled before a quest begins, because Begin reads its type
 * from there.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using questInfo_meta;
using questextension_meta;
using spawner_meta;
using unit_meta;
using Ardo.Schema;
using State = Ardo.Quests.QuestJournalUI.eQuestState;

namespace Ardo.Quests;

/// <summary>The texts and buttons that the journal shows for quests in each state.</summary>
public class JournalListTests : PlayerHost
{
    /// <summary>
    /// The constructor registers rows for ERRAND and DAILY. HUNT has none until BeginHunt adds it.
    /// </summary>
    const int ERRAND = 11, DAILY = 21, HUNT = 31;

    /// <summary>
    /// Ids 100 to 107. Their rows carry a type and nothing else, and the constructor puts them in
    /// no group, so a test that wants one in the journal must list it itself.
    /// </summary>
    static readonly int[] s_many = [.. Enumerable.Range(100, 8)];

    public JournalListTests()
    {
        MetaTable.Instance.With(
            new quest_data
            {
                Meta_id = ERRAND, Type = QuestType_e.Npc, Meta_name = "Apples", Unit_meta_id = 5, StartZone = FIELD, StartPos_X = 3,
                Objective_type1 = QuestCategory_e.Hunt, Objective_count1 = 3,
            },
            new quest_data
            {
                Meta_id = DAILY, Type = QuestType_e.DailyRandom, Meta_name = "Wicks", Objective_type1 = QuestCategory_e.Hunt, Objective_count1 = 3,
            });
        MetaTable.Instance.With(s_many.Select(id => new quest_data { Meta_id = id, Type = QuestType_e.Npc }));
        // One group for the errands and one for the daily quests. Zone_type decides the page, so
        // ERRAND and DAILY never share one, and a test that adds a group to either page gets a
        // second heading there.
        MetaTable.Instance.With(
            new questInfo_data
            {
                Meta_id = 1, Zone_type = zonetype_e.NPC, Group_num = 1, Group_name = "Errands", Quest_lists = [new() { Quest_meta_id = ERRAND }],
            },
            new questInfo_data
            {
                Meta_id = 2, Zone_type = zonetype_e.DailyRandom, Group_num = 2, Group_name = "Every day", Quest_lists = [new() { Quest_meta_id = DAILY }],
            });
        // Comes after the rows, so that what the manager builds up from now on rests on these
        // tables.
        QuestManager.Instance.Destroy();
    }

    /// <summary>
    /// Fetched anew at each use, because the constructor destroys the manager and a handler kept
    /// from before would belong to the old one.
    /// </summary>
    static QuestHandler Handler => QuestManager.Instance.GetQuestHandler;

    [Fact]
    public void WhatWasGivenUpCanBeTakenAgain()
    {
        Begin(ERRAND);
        QuestJournalUI journal = Open(QuestType_e.Npc);
        Assert.Equal(State.InProgress, StateOf(journal, ERRAND));
        Handler.SetGiveUpQuest(ERRAND);
        // The journal stays open and nobody calls Refresh, so the window has to take up the change
        // by itself within this step.
        Step();
        Assert.Equal(State.Acceptable, StateOf(journal, ERRAND));
        // Asks the quest data as well as the window, as both must agree that the quest is free
        // again.
        Assert.True(DataManager.Instance.Access<Quest>().GetTryProvideQuest(ERRAND, out _));
    }

    [Fact]
    public void AHeadingOpensItsGroupAndClosesTheOther()
    {
        // A second heading on the errand page, with quest 100 below it.
        MetaTable.Instance.With(new questInfo_data
        {
            Meta_id = 3, Zone_type = zonetype_e.NPC, Group_num = 3, Quest_lists = [new() { Quest_meta_id = s_many[0] }],
        });
        QuestJournalUI journal = Open(QuestType_e.Npc);
        int[] Listed() => [.. journal.m_list.Data.Where(entry => entry.IsQuest).Select(entry => entry.QuestMetaID)];
        // The page has two headings now, but opening it unfolds just the first group, so quest 100
        // is missing here.
        Assert.Equal([ERRAND], Listed());
        journal.m_list.Choose(entry => entry is { IsQuest: false, Group: 3 });
        Assert.Equal([s_many[0]], Listed());
        // The details beside the list follow the newly opened group, from quest 11 to quest 100.
        Assert.Equal(s_many[0], journal.m_questInfo.QuestMetaId);
        // Choosing the heading of the open group closes it and opens no other, which leaves
        // headings without quests.
        journal.m_list.Choose(entry => entry is { IsQuest: false, Group: 3 });
        Assert.Empty(Listed());
    }

    /// <summary>Daily quests whose thanks are still waiting don't count as left, and the list doesn't offer them again.</summary>
    [Fact]
    public void OnlyDailyQuestsThatAreNotDoneAreOffered()
    {
        const int STORY = 81, DONE = 82, OTHER = 83;
        MetaTable.Instance.With(new[] { DONE, OTHER }.Select(id => new quest_data
        {
            Meta_id = id, Type = QuestType_e.DailyRandom, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_count1 = 3,
        }));
        MetaTable.Instance.With(new quest_data { Meta_id = STORY, Type = QuestType_e.Main, Min_level = 9 }, new questInfo_data
        {
            Meta_id = 5, Zone_type = zonetype_e.DailyRandom, Group_num = 5,
            Quest_lists = [new() { Quest_meta_id = DONE }, new() { Quest_meta_id = OTHER }],
        });
        // This story quest waits for its level throughout the test. The offer at the end has to
        // appear in spite of it.
        Handler.SetNew(new() { QuestId = STORY, Type = QuestType_e.Main, Objectives = [] }, 0, bWaitLevelUp: true);
        Begin(DONE);
        // DONE is under way and not finished, so there is no daily offer at all, although OTHER is
        // still free.
        Assert.Null(GameBoardQuest.GetDailyInfo());
        Handler.SetRefresh(new() { QuestId = DONE, Type = QuestType_e.DailyRandom, Objectives = [] }, null);
        Handler.SetRewardable(new() { QuestId = DONE, Success = true });
        Look();
        GameBoardQuest.GameBoardDailyQuestInfo daily = GameBoardQuest.GetDailyInfo()!.Value;
        // MaxCount is 2 for DONE and OTHER. DAILY belongs to another group and has no zone, and
        // isn't counted. DONE still counts towards the total but is no longer among those left.
        Assert.Equal((FIELD, 2), (daily.ZoneMetaId, daily.MaxCount));
        Assert.Equal([OTHER], daily.Left);
    }

    /// <summary>Quests under way stand above the groups. The others keep their order, also those that are done. A party quest can't be taken alone.</summary>
    [Fact]
    public void TheDaysQuestsKeepTheirOrder()
    {
        const int DONE = 71, TOGETHER = 72, TAKEN = 73;
        MetaTable.Instance.With(new[] { DONE, TOGETHER, TAKEN }.Select(id => new quest_data
        {
            Meta_id = id, Type = QuestType_e.DailyRandom, Party_play = id == TOGETHER,
        }));
        MetaTable.Instance.With(new questInfo_data
        {
            Meta_id = 4, Zone_type = zonetype_e.DailyRandom, Group_num = 4, Quest_lists = [new() { Quest_meta_id = DONE }, new() { Quest_meta_id = TOGETHER },
                new() { Quest_meta_id = TAKEN }],
        });
        DataManager.Instance.Access<Quest>().SetCompleteQuest(DONE, QuestType_e.DailyRandom, 1);
        Begin(TAKEN);
        // TAKEN is the last of its group but moves to the top, and isn't repeated below. Then come
        // DAILY from group 2 and DONE and TOGETHER from group 4, in the order of Quest_lists.
        // Built without a window, the list holds the quests of both groups, not just those of an
        // open one.
        Assert.Equal([(TAKEN, State.InProgress), (DAILY, State.Acceptable), (DONE, State.Complete), (TOGETHER, State.Disable)],
            JournalList.Of(QuestJournalUI.eTAB.Daily).Where(entry => entry.IsQuest).Select(entry => (entry.QuestMetaID, entry.State)));
    }

    [Fact]
    public void WhatIsTakenInItGoesOnAtOnce()
    {
        QuestJournalUI journal = Open(QuestType_e.DailyRandom);
        Assert.Equal(State.Acceptable, StateOf(journal, DAILY));
        Pass(1);
        Net.NetworkManager.Instance!.Unawaited(() => Tap(journal.m_questInfo.m_btnAccept));
        // Hands over the accepted quest directly, in place of the server's answer to the tap. The
        // open list must show it after one step.
        Begin(DAILY);
        Step();
        Assert.Equal(State.InProgress, StateOf(journal, DAILY));
        // The second click of a double click doesn't close the journal to set out for the quest.
        Tap(journal.m_questInfo.m_btnAccept);
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.QuestJournal));
    }

    /// <summary>Maribel's quests are accepted in the journal, too. The character sets out at once, so the journal mustn't stay in front of the game.</summary>
    [Fact]
    public void AnEveningThatIsAcceptedInItBegins()
    {
        const int EVENING = 41, BOAR = 200;
        MetaTable.Instance.With(new unit_data { Meta_id = BOAR, UnitType = UnitType_e.Monster, Height = 1, Radius = 0.5 });
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = EVENING, Type = QuestType_e.Maribel, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = BOAR,
            Objective_count1 = 3,
        });
        LoadGround();
        Come(1, BOAR);
        // A full inventory would keep the character from setting out.
        Items.InventoryManager.Instance.InvenCapacity.Value = 5;
        // Opens the errand page although the quest belongs to Maribel, so the journal must close
        // whatever page it shows.
        Open(QuestType_e.Npc);
        Begin(EVENING);
        Until(() => !UIManager.Instance!.IsOpenUI(eUI_TYPE.QuestJournal));
        Until(() => Auto.AutoPlayManager.Instance.IsAutoQuest(EVENING));
    }

    /// <summary>The story so far contains only chapters that the player has finished.</summary>
    [Fact]
    public void TheStorySoFarDoesNotTellWhatIsStillToCome()
    {
        // Derives the ids from the chapter number: chapter 1 gets row 51, name 91 and story 96,
        // and chapter 2 gets 52, 92 and 97.
        questInfo_data Chapter(int number, int quest) => new()
        {
            Meta_id = 50 + number, Zone_type = zonetype_e.Main, Group_num = 9, Chapter_num = (short)number, Quest_lists = [new() { Quest_meta_id = quest }],
            Chapter_name_localkey = 90 + number, Chapter_story_localkey = 95 + number,
        };
        MetaTable.Instance.With(new quest_data { Meta_id = 51, Type = QuestType_e.Main }, new quest_data { Meta_id = 52, Type = QuestType_e.Main },
            Chapter(1, 51), Chapter(2, 52));
        // The story of chapter 2 has a text of its own, so that it would show up in the popup if
        // it were let through.
        LocalText.Translate = static id => id switch { 91 => "Chapter 1. Lamps", 96 => "Eleven went out.", 97 => "The book was full.", _ => "" };
        // No chapter is finished yet, so there is nothing to tell and the popup must not open.
        QuestManager.ShowStory(52);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.QuestEpisodeStory));
        DataManager.Instance.Access<Quest>().SetCompleteQuest(51, QuestType_e.Main, 1);
        QuestManager.ShowStory(52);
        Assert.Equal("Eleven went out.", UIManager.Instance.Get<QuestStoryViewPopup>(eUI_TYPE.QuestEpisodeStory)!.m_lbStory.Text);
    }

    /// <summary>The window about gaining levels counts the same quests as the journal's page, which its button opens.</summary>
    [Fact]
    public void TheHelpForALevelCountsWhatTheJournalLists()
    {
        // The Local row lists quest 100, whose type is Npc. The window must not count it as a way
        // to the Local page.
        MetaTable.Instance.With(new quest_data { Meta_id = 61, Type = QuestType_e.Main, Min_level = 9 },
            new questInfo_data { Meta_id = 62, Zone_type = zonetype_e.Local, Quest_lists = [new() { Quest_meta_id = s_many[0] }] });
        UIManager.Instance!.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(61));
        Step();
        // The order counts, too. The third way has 0 in place of a quest type.
        Assert.Equal([QuestType_e.Npc, QuestType_e.DailyRandom, 0],
            UIManager.Instance.Get<Progression.GuideLevelUpUI>(eUI_TYPE.GuideLevelUp)!.m_grid.Data.Select(way => way.Journal));
    }

    [Fact]
    public void ThanksThatWaitCanBeHadFromIt()
    {
        Begin(ERRAND);
        QuestJournalUI journal = Open(QuestType_e.Npc);
        Handler.SetRewardable(new() { QuestId = ERRAND, Success = true });
        UIManager.Instance!.Refresh(eUI_TYPE.QuestJournal);
        Step();
        Assert.True(journal.m_list.Data.First(entry => entry.QuestMetaID == ERRAND).HasReward);
        // A finished quest can't be given up any more. The accept button stays in use and now
        // leads to the reward.
        Assert.False(journal.m_questInfo.m_btnGiveUp.Active);
        journal.m_questInfo.m_btnAccept.Clicked.Invoke();
        // Checked without a step in between, so the click itself has to close the journal.
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.QuestJournal));
    }

    [Fact]
    public void TheBoardBringsANewQuestIntoSight()
    {
        UIManager.Instance!.Open(eUI_TYPE.GameBoard);
        GameBoardQuest board = UIManager.Instance.Get<GameBoardUI>(eUI_TYPE.GameBoard)!.m_boardQuest;
        foreach (int quest in s_many) Begin(quest);
        // Gives the scrolling time to come to rest before it is measured.
        for (int i = 0; i < 60; i++) Step();
        float Scrolled() => board.m_scrollView.panel.ClipRegion.Top - board.m_scrollView.panel.Area.Top;
        // Five entries fit into view. With eight quests the board must have scrolled by three
        // cells to show the newest, give or take 1.
        Assert.Equal((s_many.Length - 5) * board.m_grid.CellHeight, Scrolled(), 1f);
        Handler.SetGiveUpQuest(s_many[3]);
        Step();
        // One entry less shortens the list, but the board must not jump back to its top, where the
        // distance would be 0.
        Assert.InRange(Scrolled(), 1, 200);
    }

    [Fact]
    public void WhoLeavesAHuntHasAFewSecondsToComeBack()
    {
        UIManager.Instance!.Open(eUI_TYPE.GameBoard);
        // Searches the board again at each call, so a rebuilt entry is found, too. Single also
        // demands that the hunt is the one entry there.
        GameBoardQuestItem Entry() => UIManager.Instance!.Get<GameBoardUI>(eUI_TYPE.GameBoard)!.Node.GetAll<GameBoardQuestItem>(below: true).Single();

        BeginHunt();
        Assert.False(Entry().m_objCancel.Active);
        // The hunt's place is at X = 1 with an Out_radius of 8. At X = 20 the player is 19 away
        // and outside, and at X = 2 he is 1 away and inside again.
        Pc.p_Transform.Position = new(20, 0, 0);
        Look();
        Assert.True(Entry().m_objCancel.Active);
        // The countdown starts at ten seconds, and some of that may have passed during Look.
        Assert.InRange(int.Parse(Entry().m_lbCancelTimer.Text), 8, 10);
        // A refresh of the board must not lose the running countdown.
        UIManager.Instance.Get<GameBoardUI>(eUI_TYPE.GameBoard)!.m_boardQuest.Refresh();
        Assert.True(Entry().m_objCancel.Active);
        Pc.p_Transform.Position = new(2, 0, 0);
        Look();
        Assert.False(Entry().m_objCancel.Active);
    }

    /// <summary>Whoever has finished a hunt may leave its place, also while the reward is waiting.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAHuntThatGoesOnIsGivenUpFromAfar(bool done)
    {
        UIManager.Instance!.Open(eUI_TYPE.GameBoard);
        BeginHunt();
        if (done) Handler.SetRewardable(new() { QuestId = HUNT, Success = true });
        Pc.p_Transform.Position = new(20, 0, 0);
        // One second longer than the countdown, so an unfinished hunt has been given up by then
        // and the client waits for the answer. A finished one must cause no such request.
        Pass(11);
        Assert.Equal(!done, QuestManager.Instance.IsWaitGiveUpPackget);
    }

    /// <summary>
    /// Registers a hunt that is bound to a place and begins it. The quest leads to the extension
    /// with its place and radius, that to the spawner, and the spawner to the unit WARRIOR.
    /// </summary>
    void BeginHunt()
    {
        MetaTable.Instance.With(
            new quest_data
            {
                Meta_id = HUNT, Type = QuestType_e.Npc, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.MoveAndHunt, Objective_count1 = 3,
                Objective_string2_localkey = 1, Questextension_meta_id = 1,
            },
            new spawner_data { Meta_id = 1, Unit_meta_id = WARRIOR },
            new questextension_data { Meta_id = 1, Position = new() { X = 1 }, Out_radius = 8, Spawn_patterns = [new() { Spawner_id = 1 }] });
        LocalText.Translate = static _ => "Go to the ford";
        Begin(HUNT);
        Look();
    }

    /// <summary>
    /// Runs thirty steps, for effects that a single step need not bring about.
    /// </summary>
    void Look()
    {
        for (int i = 0; i < 30; i++) Step();
    }

    /// <summary>
    /// The quest's row must be in the table already, because its type is taken from there.
    /// </summary>
    static void Begin(int quest) =>
        Handler.SetNew(new() { QuestId = quest, Type = MetaTable.Instance.Get<quest_data>(quest)!.Type, Objectives = [] }, 0, bWaitLevelUp: false);

    /// <summary>
    /// The 0 names no particular quest, so the type alone picks the page. The step lets the window
    /// fill its list before a test reads it.
    /// </summary>
    QuestJournalUI Open(QuestType_e type)
    {
        UIManager.Instance!.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(0, type));
        Step();
        return UIManager.Instance.Get<QuestJournalUI>(eUI_TYPE.QuestJournal)!;
    }

    /// <summary>
    /// First throws if the quest isn't in the list, for example because its group is closed.
    /// </summary>
    static State StateOf(QuestJournalUI journal, int quest) => journal.m_list.Data.First(entry => entry.QuestMetaID == quest).State;
}
