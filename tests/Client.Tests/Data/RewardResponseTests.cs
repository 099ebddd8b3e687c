/*
 * Feeds made-up server messages to the client and checks the models, badge dots and windows that
 * follow from them. Each test first adds the table rows its messages refer to, then hands the
 * messages to FakeServerMessages.Take, and reads the result from the shared managers. The
 * constructor supplies one row of reward steps that several tests point to. HasDot asks the badge
 * manager whether a kind of badge has any entry.
 */
using Ardo.Badges;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_event;
using ardo_msg_quest;
using ardo_msg_web;
using Ardo.Commerce;
using Ardo.Quests;
using Ardo.Social;
using Ardo.Ui;
using event_meta;
using npcgift_meta;
using npcgiftcollection_meta;
using npclike_meta;
using quest_meta;
using questInfo_meta;
using reward_meta;
using rewardstep_meta;
using timeContactKeep_meta;

namespace Ardo.Data;

/// <summary>A reward that was taken is marked as taken, whichever window is open.</summary>
public class RewardResponseTests : GameHost
{
    /// <summary>
    /// STEPS serves as the ID of the row of steps and also as that of the reward, which is possible
    /// because they are in different tables.
    /// </summary>
    const int STEPS = 900, GROUP = 901;

    /// <summary>
    /// The test framework makes a new object for each case, so the steps at counts 1, 2 and 5 are
    /// added again every time, after the base class has set up the host.
    /// </summary>
    public RewardResponseTests()
        : base(patched: true) => Tables.With(new rewardstep_data
        {
            Meta_id = STEPS, Step_list = [.. new[] { 1, 2, 5 }.Select(count => new step_info { Complete_count = count, Reward_meta_id = STEPS })],
        });

    static MetaTable Tables => MetaTable.Instance;

    static UIManager Ui => UIManager.Instance!;

    /// <summary>
    /// Two titles reach the steps at 1 and 2. With one step taken the second is still open and the
    /// dot stays; with two taken the next one needs 5 titles and the dot goes.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void TheDotOfTitlesStaysOnlyWhileAStepIsOpen(int taken, bool dot)
    {
        ConfigManager.Instance.config.titlereward_meta = STEPS;
        FakeServerMessages.Take(new sa_title_list { Title_list = [new() { Title_meta_id = 1 }, new() { Title_meta_id = 2 }] });
        FakeServerMessages.Take(new sa_conduct_reward { Conduct_type = ConductReward_e.TitleList, Conduct_meta_id = STEPS, Step = taken });
        Assert.Equal((taken, dot), (DataManager.Instance.Access<Title>().Step, HasDot(eBadgeType.TitleMyInfoTab)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStepOfTheJournalIsTakenOnce(bool inThisRun)
    {
        Tables.With(
            new quest_data { Meta_id = 1, Type = QuestType_e.Local },
            new questInfo_data
            {
                Meta_id = GROUP, Zone_type = zonetype_e.Local, Group_num = 3, Rewardstep_meta_id = STEPS, Quest_lists = [new() { Quest_meta_id = 1 }],
            });
        // One success reaches the step at count 1 but not the one at 2, so a single reward is
        // open.
        FakeServerMessages.Take(new sn_quest_result { QuestId = 1, Success = true, Repeat_count = 1 });
        QuestJournalData group = QuestManager.Instance.GetLocalJournalData(GROUP)!;
        Assert.True(group.IsReward() && HasDot(eBadgeType.LocalQuestItem));

        // The step can be reported as the answer to a claim or in a list of rewards taken earlier.
        // Both ways must close it.
        FakeServerMessages.Take(inThisRun
            ? new sa_conduct_reward { Conduct_type = ConductReward_e.QuestList, Conduct_meta_id = GROUP, Step = 1 }
            : new sn_conduct_list { Conduct_rewards = [new() { Type = ConductReward_e.QuestList, Conduct_meta_id = GROUP, Step = 1 }] });
        Assert.False(group.IsReward() || HasDot(eBadgeType.LocalQuestItem));
    }

    [Fact]
    public void TheRewardForPlayingMovesOnToTheNext()
    {
        // Reward 1 is due after a play time of 10 and reward 2 after 30.
        Tables.With(new[] { 10, 30 }.Select((time, i) => new timeContactKeep_data { Meta_id = i + 1, Time = time }));
        AccessReward rewards = DataManager.Instance.Access<AccessReward>();
        // With reward 1 taken, the time of 30 just reaches reward 2, so the limit itself counts.
        FakeServerMessages.Take(new sa_play_time_reward_receive { Receive_meta_id = 1, TodayPlayTime = 30 });
        Assert.True(rewards.IsAccessRewardAble() && HasDot(eBadgeType.AccessPlayTimeTab));
        // A Receive_meta_id of 0 means that none was taken yet, so 20 is enough for reward 1. Once
        // that is taken, the same 20 is too little for reward 2.
        FakeServerMessages.Take(new sa_play_time_reward_info { Receive_meta_id = 0, TodayPlayTime = 20 });
        Assert.True(rewards.IsAccessRewardAble());
        FakeServerMessages.Take(new sa_play_time_reward_receive { Receive_meta_id = 1, TodayPlayTime = 20 });
        Assert.False(rewards.IsAccessRewardAble() || HasDot(eBadgeType.AccessPlayTimeTab));
        // No row follows reward 2, so however long the play time is, nothing more is due.
        FakeServerMessages.Take(new sa_play_time_reward_receive { Receive_meta_id = 2, TodayPlayTime = 99 });
        Assert.False(rewards.IsAccessRewardAble());
    }

    /// <summary>Events can last for months. A visit on the fifth of one month must not count as one on the fifth of the next.</summary>
    [Fact]
    public void AVisitToAnEventCountsForItsDayOnly()
    {
        // The event spans a century, so both visits fall within it and only the day can make the
        // difference.
        Tables.With(new event_data
        {
            Meta_id = 1, Event_type = (int)eventType_e.LOMARA_Event2, Npc_unit_meta_id = 100, Start_date = "2000-01-01 00:00", End_date = "2100-01-01 00:00",
        });
        UtcNow = new(2027, 1, 5, 12, 0, 0);
        Assert.True(AsksForAVisit());
        Assert.NotNull(AccessReward.NoteVisit(100));
        Assert.False(AsksForAVisit());
        UtcNow = new(2027, 2, 5, 12, 0, 0);
        Assert.True(AsksForAVisit());

        static bool AsksForAVisit()
        {
            // The badge is worked out again before it is read, because the clock and the noted
            // visit have changed since the last time.
            AccessReward.RefreshLomaraEventBadge();
            return HasDot(eBadgeType.AccessEventLomara_2);
        }
    }

    [Fact]
    public void PresentsAreShownOneAfterTheOther()
    {
        Tables.With(new npclike_data
        {
            Meta_id = 1, Like_exp = 100, Npc_unit_meta_id = "100",
            Like_rewards = [new() { Like_num = 50, Gift_meta_id = 7 }, new() { Like_num = 100, Gift_meta_id = 8 }],
        });
        // No text exists for these IDs, so the window shows the number itself. Gift 8 gives 8 *
        // 200,000,001 = 1,600,000,008, which still fits an int.
        Tables.With(new[] { 7, 8 }.Select(id => new npcgift_data { Meta_id = id, Tip_name_localkey = id * 200_000_001 }));
        Tables.With(
            new npcgiftcollection_data
            {
                Meta_id = 5, Rewardstep_meta_id = STEPS, Npcgift_list = [new() { Npcgift_meta_id = 7 }, new() { Npcgift_meta_id = 8 }],
            },
            new reward_data { Meta_id = STEPS, Reward_type_value_list = [new() { Type = RewardType_e.emoticon }] });
        Favorability likes = DataManager.Instance.Access<Favorability>();
        // The first list already stands at 50, where gift 7 is due. Loading it must not open the
        // window; only a later rise does.
        likes.UpdateList([new() { Meta_id = 1, Favor_value = 50 }]);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.LibraryBookReward));

        FakeServerMessages.Take(new sa_npclike_update { Npc_meta_id = 1, Favor_value = 100 });
        // This second present arrives while the window shows gift 8. It has to wait, and the icon,
        // which belongs to it, stays hidden until Back is called.
        FakeServerMessages.Take(new sa_conduct_reward { Conduct_type = ConductReward_e.NpcLike, Conduct_meta_id = 5 });
        LibraryBookRewardUI window = Ui.Get<LibraryBookRewardUI>(eUI_TYPE.LibraryBookReward)!;
        Assert.Equal(("1600000008", false), (window.m_lbName.Text, window.m_spricon.Node.Active));
        window.Back();
        Assert.True(window.m_spricon.Node.Active);
        // Nothing is waiting any more, so this Back closes the window. The second that passes next
        // gives it time to do so.
        window.Back();
        Pass(1);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.LibraryBookReward));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAPurchaseWithoutAnswerEndsTheWaitLater(bool answered)
    {
        Store store = DataManager.Instance.Access<Store>();
        store.AddProduct(new() { Instance_id = 1, Storeproduct_meta_id = 4, Buy_limit_count = 2 });
        StoreManager.RequestPurchaseConfirm("receipt", "pid", 1, "EUR", PurchaseBase_e.TARVEL);
        // The new wait image appears 25 seconds after the request and is checked at 31. An
        // unanswered request runs out in between and ends the wait; an answered one must leave the
        // newer wait alone.
        Pass(25);
        if (answered) FakeServerMessages.Take(new sa_purchase_confirm { Spd_meta_id = 4 });
        Ui.showWaitImage(UIManager.eLoadingType.UI);
        Pass(6);
        // The answer names the product by its store ID 4, while the lookup uses the instance ID 1.
        // A confirmed purchase lowers the limit from 2 to 1.
        Assert.Equal((answered, answered ? 1 : 2), (Ui.IsWaitReceive(), store.GetProduct(1).Limit));
    }

    static bool HasDot(eBadgeType type) => BadgeManager.Instance.GetBadgeIds(type).Count > 0;
}
