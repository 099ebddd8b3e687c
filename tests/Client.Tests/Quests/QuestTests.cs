/*
 * Feeds quest messages to QuestHandler as if a server had sent them, and checks what becomes of
 * the quest data, the board, the menu locks and the rewards. The constructor registers three main
 * quests and a daily one in MetaTable and then takes the handler; tests add further rows of their
 * own. They call the handler's Set methods and read the outcome through Book, GameBoardUI or
 * ContentsOpenManager. Info builds the message record and takes the type from MetaTable, so a
 * quest's row has to be registered before Info is called for it.
 */
using ardo_define;
using ardo_msg_define;
using ardo_msg_quest;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Schema;
using Ardo.Ui;
using contentsmilestone_meta;
using item_meta;
using quest_meta;
using title_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Quests;

public class QuestTests : GameHost
{
    /// <summary>
    /// These ids stay below 10, where ALongStoryLoadsWhole starts its own range, so its rows don't
    /// collide with them.
    /// </summary>
    const int FIRST = 1, SECOND = 2, THIRD = 3, DAILY = 9;

    static Quest Book => DataManager.Instance.Access<Quest>();

    /// <summary>
    /// Taken once, in the constructor. After QuestManager.Destroy the manager hands out another
    /// handler, and this field still points to the earlier one.
    /// </summary>
    readonly QuestHandler m_Handler;

    public QuestTests()
        : base(patched: true)
    {
        // Order equals the id, which gives the main quests a sequence: with SECOND current, FIRST
        // counts as done. The target 300 and the count 3 match the objective that Info builds.
        quest_data Main(int order) => new()
        {
            Meta_id = order, Order = order, Type = QuestType_e.Main, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = 300,
            Objective_count1 = 3,
        };
        MetaTable.Instance.With(
            Main(FIRST),
            Main(SECOND),
            Main(THIRD),
            new quest_data { Meta_id = DAILY, Type = QuestType_e.TermMission, Term_type = QuestTermType_e.Daily });
        m_Handler = QuestManager.Instance.GetQuestHandler;
    }

    /// <summary>
    /// Follows SECOND through its whole life: 1 of 3 on arrival, 3 of 3 after the refresh, then
    /// gone from the book and recorded as complete once its result is in, with THIRD starting at 0.
    /// </summary>
    [Fact]
    public void OneMainQuestFollowsTheOther()
    {
        m_Handler.SetQuestList([Info(SECOND, 1)], [], [], []);
        // The server doesn't list main quests before the current one: the client takes them as completed.
        Assert.Equal((true, false, 1), (Book.IsComplete(FIRST), Book.IsComplete(SECOND), Count(SECOND)));
        m_Handler.SetRefresh(Info(SECOND, 3), null);
        // A full count only marks the entry as complete. The entry itself stays in the book until
        // the result arrives.
        Assert.True(Book.GetQuestInfo(SECOND)!.IsComplete);
        m_Handler.SetResult(SECOND, bSuccess: true, nRepeatCount: 1, bShowResult: true);
        m_Handler.SetNew(Info(THIRD, 0), 0, bWaitLevelUp: false);
        Assert.Equal((true, null, 0), (Book.IsComplete(SECOND), Book.GetQuestInfo(SECOND), Count(THIRD)));
    }

    [Fact]
    public void TheBoardShowsTheMainQuestFirstAndFollowsIt()
    {
        MetaTable.Instance.With(
            new quest_data { Meta_id = 20, Type = QuestType_e.Npc },
            new quest_data { Meta_id = 21, Type = QuestType_e.Achievement });
        Assert.NotNull(UIManager.Instance!.Open(eUI_TYPE.GameBoard));
        GameBoardUI board = UIManager.Instance.Get<GameBoardUI>(eUI_TYPE.GameBoard)!;
        // The main quest is sent last and the achievement before it, so the expected ids 1 and 20
        // show both that the board sorts and that it leaves quest 21 out.
        m_Handler.SetQuestList([Info(20, 0), Info(21, 0), Info(FIRST, 1)], [], [], []);
        Assert.Equal([FIRST, 20], GameBoardQuest.GetQuests().Select(quest => quest.MetaId));
        // The board is already open and isn't opened again, so the refresh alone has to change its
        // first entry from 1 to 2 of 3.
        m_Handler.SetRefresh(Info(FIRST, 2), null);
        Assert.Equal("2/3", board.Node.GetAll<GameBoardQuestItem>(below: true)[0].m_lbCount.Text);
    }

    /// <summary>
    /// After a login the server lists a completed quest separately while its reward is still to be taken. The quest must be shown, and its menu unlocked.
    /// </summary>
    [Fact]
    public void WhatWaitsForThanksIsThereAfterANewStart()
    {
        // Ties the Swap menu to quest 1: Open_value holds the id of the quest that unlocks it.
        MetaTable.Instance.With(new contentsmilestone_data
        {
            Meta_id = 1, Open_type = open_type_e.quest, Open_value = FIRST, Ui_type = DisplayUIType_e.Swap,
        });
        MetaTable.Instance.With(new zone_data { Meta_id = 1, Type = AreaType_e.Town });
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(1);
        ContentsOpenManager.Instance.ResetOpenMileStone();
        UIManager.Instance!.Open(eUI_TYPE.GameBoard);
        // A quest can be finished before its opening dialogue has been shown; the dialogue and the unlocked menu still follow.
        m_Handler.SetNew(Info(FIRST, 3), 0, bWaitLevelUp: false);
        m_Handler.SetRewardable(new() { QuestId = FIRST, Success = true });
        // At this point the reward is already waiting, yet the menu must still be closed. The same
        // message opens it after the list has been set.
        Assert.False(ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Swap));
        // Quest 1 is in none of the four lists, so the SetRewardable call below has to bring it
        // back on its own. That message carries no objectives, and the 3/3 on the board can't come
        // from it.
        m_Handler.SetQuestList([], [], [], []);
        m_Handler.SetRewardable(new() { QuestId = FIRST, Success = true });
        Assert.True(ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Swap));
        GameBoardQuestItem entry = UIManager.Instance.Get<GameBoardUI>(eUI_TYPE.GameBoard)!.Node.GetAll<GameBoardQuestItem>(below: true).Single();
        Assert.Equal(("mark_check", "3/3"), (entry.m_sprSymbol.SpriteName, entry.m_lbCount.Text));
    }

    /// <summary>
    /// Three items are needed. With 2 in the bag the entry shows the count; with 3 it must show a
    /// different text.
    /// </summary>
    [Theory]
    [InlineData(2, "2/3")]
    [InlineData(3, "21875")]
    public void WhatIsToBeGivenCountsInTheBag(int has, string says)
    {
        LocalText.Translate = static _ => "somebody";
        MetaTable.Instance.With(
            new item_data { Meta_id = 7, StackCount = 9 },
            new unit_data { Meta_id = 5, Meta_name_localkey = 1 },
            new quest_data
            {
                Meta_id = 20, Type = QuestType_e.Npc, Objective_type1 = QuestCategory_e.Give, Objective_meta_id1 = 7, Objective_count1 = 3,
                Give_npc_meta_id = 5,
            });
        UIManager.Instance!.Open(eUI_TYPE.GameBoard);
        GameBoardUI board = UIManager.Instance.Get<GameBoardUI>(eUI_TYPE.GameBoard)!;
        // Built without Info, which would add a hunting objective with a count of its own. The
        // message has no count here, so the number shown must come from the bag.
        m_Handler.SetQuestList([new() { QuestId = 20, Type = QuestType_e.Npc }], [], [], []);
        // The item arrives after the quest was listed, so an entry that already exists has to
        // count again.
        DataManager.Instance.Access<Item>().InsertElement(new ItemInfo { Item_db_id = 1, Item_meta_id = 7, Item_count = has }, bNew: false);
        for (int i = 0; i < 30; i++) Step();
        GameBoardQuestItem entry = board.Node.GetAll<GameBoardQuestItem>(below: true)[0];
        // Both labels are joined before the search, so the test doesn't fix which of the two
        // carries the text.
        Assert.Contains(says, entry.m_lbCount.Text + entry.m_lbContents.Text);
    }

    [Fact]
    public void AQuestThatFailedCanBeTriedAgain()
    {
        m_Handler.SetNew(Info(FIRST, 2), 0, bWaitLevelUp: false);
        QuestInfo failed = Info(FIRST, 2);
        failed.Failed = true;
        m_Handler.SetRefresh(failed, null);
        Assert.True(Book.GetQuestInfo(FIRST)!.Fail);
        // No new message comes between the failure and the last check: the restart itself has to
        // clear the Fail mark.
        m_Handler.RestartQuest(FIRST, bFailed: false);
        Assert.False(Book.GetQuestInfo(FIRST)!.Fail);
    }

    [Fact]
    public void ARewardThatWaitsHasADotUntilItIsTaken()
    {
        // The daily quest was never listed as running. SetRewardable alone is enough to make its
        // reward available.
        m_Handler.SetRewardable(new() { QuestId = DAILY, Success = true });
        Assert.True(Book.IsRewardAbleMetaId(DAILY, QuestType_e.TermMission));
        m_Handler.SetRewardComplete(DAILY);
        Assert.False(Book.IsReward(DAILY));
    }

    /// <summary>
    /// Quest 5 is open and quest 6 already received. Asking for both empties the list at once,
    /// before any answer. A refusal brings back 5 but not 6; a success leaves the list empty.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARefusedPremiumRewardCanBeAskedForAgain(bool received)
    {
        Book.SetPremiumRewardData(true, [new() { Quest_meta_id = 5 }, new() { Quest_meta_id = 6, Is_receive = true }]);
        Book.AskPremiumRewards([5, 6]);
        Assert.Empty(Book.GetPremiumRewardableQuests());
        Book.SettlePremiumRewards(received);
        Assert.Equal(received ? [] : [5], Book.GetPremiumRewardableQuests());
    }

    /// <summary>Loads thousands of quests and titles twice, as after a reconnect: this must be fast and list nothing twice.</summary>
    [Fact]
    public void ALongStoryLoadsWhole()
    {
        const int QUESTS = 3000, TITLES = 500;
        MetaTable.Instance.With(Enumerable.Range(10, QUESTS).Select(id => new quest_data
        {
            Meta_id = id, Order = id, Type = QuestType_e.Achievement, Objective_type1 = QuestCategory_e.Hunt, Objective_count1 = 3,
        }));
        MetaTable.Instance.With(Enumerable.Range(1, TITLES).Select(id => new title_data { Meta_id = id, Type = TitleType_e.Normal }));
        // The list is built once, so both rounds hand over the same QuestInfo objects.
        List<QuestInfo> quests = [.. Enumerable.Range(10, QUESTS).Select(id => Info(id, 1))];
        Title titles = DataManager.Instance.Access<Title>();
        Fill();
        Fill();
        Assert.True(Book.GetTryQuestListByType(QuestType_e.Achievement, out List<Quest.QuestElement> list));
        // Two rounds with 3000 quests must leave 3000 entries, not 6000; the same goes for the 500
        // titles.
        Assert.Equal(QUESTS, list.Count);
        Assert.Equal(TITLES, titles.TotalCount);

        void Fill()
        {
            m_Handler.SetQuestList([], quests, [], []);
            titles.SetAcquiredTitles(new()
            {
                Title_list = [.. Enumerable.Range(1, TITLES).Select(id => new title_info { Title_meta_id = id })],
            });
        }
    }

    [Fact]
    public void TheTalksAreKnownAgainAfterTheGameWasLeft()
    {
        MetaTable.Instance.With(new dialogue_meta.dialogue_data { Meta_id = 5, QuestGroup = 4711 });
        QuestManager.Instance.Destroy();
        // This access also makes the manager provide its new handler, before the dialogue of group
        // 4711 is looked up.
        Assert.NotSame(m_Handler, QuestManager.Instance.GetQuestHandler);
        Assert.Equal([5], Book.GetDialogInfo(4711));
    }

    /// <summary>
    /// Reads the first objective only, and throws if the quest isn't in the book.
    /// </summary>
    static int Count(int quest) => Book.GetQuestInfo(quest)!.StateCollect[0].Count;

    static QuestInfo Info(int id, int count) => new()
    {
        QuestId = id, Type = MetaTable.Instance.Get<quest_data>(id)!.Type,
        Objectives = [new() { Type2 = QuestCategory_e.Hunt, Id = 300, Count = count, Max_count = 3 }],
    };
}
