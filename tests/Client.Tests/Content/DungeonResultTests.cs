/*
 * Opens the result windows of dungeons and lets time pass, with the server's answer given at once,
 * later or not at all. `Open` shows the main window, `MessageSender` delivers late answers, and
 * `Window` fetches the open window again for the checks. Whether the player is being led out is
 * read from `RunExit.IsAsked`. The times in the tests are bounds: one check before the limit, one
 * after it.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>The result of a dungeon. The server's answers may arrive in any order, twice, or never.</summary>
public sealed class DungeonResultTests : GameHost
{
    /// <summary>
    /// The seconds after opening, or after a late answer, by which the window has to show its
    /// contents.
    /// </summary>
    const float DARK = 1.2f;

    /// <summary>
    /// Contains entries that must not be shown: of the two rewards the one with value 0 is dropped,
    /// and of the four rankings two become cards.
    /// </summary>
    static readonly sa_dungeon_complete s_done = new()
    {
        Rank_point_64 = 640,
        Reward = new() { Asset_rewards = [new() { Reward_type = RewardType_e.gold, Value = 5 }, new() { Reward_type = RewardType_e.exp, Value = 0 }] },
        Local_rank_infos = [Deed(Dungeon_rank_point_type_e.attack, 1), Deed(Dungeon_rank_point_type_e.time, 2), Deed(Dungeon_rank_point_type_e.vote, 0),
            Deed(Dungeon_rank_point_type_e.total, 1)],
    };

    public DungeonResultTests()
        : base(patched: true)
    {
        // The window takes the type of the dungeon and the size of the party from here, so both
        // have to be set before it opens. Tests for a nest or a party overwrite them.
        Run.DungeonMeta = new() { Meta_id = 1, Type = DungeonType_e.Abyss, Title = "Abyss" };
        Run.DungeonStepMeta = new() { Max_player_count = 1 };
    }

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    static DungeonResultUI Window => UIManager.Instance!.Get<DungeonResultUI>(eUI_TYPE.DungeonResult)!;

    [Theory]
    [InlineData(-1)]
    [InlineData(0.5f)]
    [InlineData(4)]
    public void Whenever_the_answer_comes_each_thing_is_shown_once(float after)
    {
        // A negative time means that the answer is there on opening. Otherwise the window opens
        // without one and gets it after the given seconds.
        Open(isSuccess: true, after < 0 ? s_done : null);
        if (after >= 0)
        {
            Pass(after);
            MessageSender.Instance.DungeonResult(s_done);
        }
        Pass(DARK);
        Assert.Equal((2, 1), (Window.m_uiSuccess.m_rootRankCard.Data.Count, Window.m_uiSuccess.m_rootRewardItem.Data.Count));
        Assert.True(Window.m_objButtons.Active && Window.m_btnExit.isEnabled);
        Assert.Equal("640DP", Window.m_uiSuccess.m_lbPoint.Text);
        // The refresh concerns another participant, so the player's own points must stay as they
        // are.
        MessageSender.Instance.DungeonVoteRefresh(new() { Instantid = 99, Rank_point_64 = 1 });
        Assert.Equal("640DP", Window.m_uiSuccess.m_lbPoint.Text);
    }

    /// <summary>Eight scores don't fit beside each other, and the list has fewer rows than scores.</summary>
    [Fact]
    public void The_list_scrolls_to_scores_beyond_its_edge()
    {
        // Eight different types with a good rank, so that none of them is left out and the last
        // card has the index 7.
        Open(isSuccess: true, new() { Local_rank_infos = [.. Enumerable.Range(1, 8).Select(type => Deed((Dungeon_rank_point_type_e)type, 1))] });
        RowPool<DungeonResultUI_RankItem.Entry> cards = Window.m_uiSuccess.m_rootRankCard;
        Pass(DARK + 1);
        // The last card is still more than 100 units out of view here. Four seconds later the list
        // has scrolled by itself and hides at most half a unit of it.
        Assert.True(cards.HiddenPartOf(7) > 100);
        Pass(4);
        Assert.False(Window.m_uiSuccess.Appears);
        Assert.InRange(cards.HiddenPartOf(7), 0, 0.5f);
        // Rows are reused for other entries while scrolling, so the check goes by `Index` and not
        // by the place in the pool. The cards that came in late must be visible too.
        Assert.All(cards.Rows.Where(row => row.Index > 3), row => Assert.True(row.Node.ActiveInTree));
        Assert.Contains(cards.Rows, row => row.Index == 7);
    }

    /// <summary>The party may also go on in the seconds between the end of the fight and its result.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_party_takes_along_whoever_still_sees_his_result(bool beforeTheResult)
    {
        new Node("run").Add<AbyssProcessor>();
        // The message may precede the window. It has to be remembered until the result is open,
        // and must not cut the result short.
        if (beforeTheResult) GoOn();
        Pass(DARK);
        Open(isSuccess: true, s_done);
        Pass(DARK);
        if (!beforeTheResult) GoOn();
        // The player keeps his result for the whole of `m_moveFieldTime`, and is led out within
        // the 5 seconds after it.
        Pass(Window.m_moveFieldTime);
        Assert.False(RunExit.IsAsked);
        Pass(5);
        Assert.True(RunExit.IsAsked);
        // The invitation itself arrives outside.
        Assert.Null(DataManager.Instance.Access<Party>().Search);

        static void GoOn() =>
            FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.MatchingStart, Zone_meta_id = 5, Party_match_member_count = 2 });
    }

    [Fact]
    public void Nobody_is_kept_where_no_answer_comes()
    {
        Open(isSuccess: true, null);
        // Without an answer the window holds out for more than 11.2 seconds and gives up before
        // 17.2.
        Pass(DARK + 10);
        Assert.False(RunExit.IsAsked);
        Pass(6);
        Assert.True(RunExit.IsAsked);
    }

    [Fact]
    public void A_lost_nest_is_left_by_itself_and_the_back_key_leads_out_only_when_the_door_is_there()
    {
        Run.DungeonMeta!.Type = DungeonType_e.Nest;
        Open(isSuccess: false, null);
        // Directly after opening there is no way out yet, so the back key is refused and must not
        // trigger the exit.
        Assert.Equal(eBACK_TYPE.FALSE, Window.Back());
        Assert.False(RunExit.IsAsked);
        Pass(DARK);
        Assert.True(Window.m_uiFail.Node.Active);
        Assert.False(Window.m_uiSuccess.Node.Active);
        // With no waiting time left, the 9 seconds just have to cover what the window itself needs
        // before it leaves.
        Window.m_moveFieldTime = 0;
        Pass(9);
        Assert.True(RunExit.IsAsked);
    }

    /// <summary>After the vote the player has all the time to read his result, unless he repeats the nest automatically.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_way_out_counts_down_after_a_vote_if_the_nest_is_repeated(bool again)
    {
        (Run.DungeonMeta!.Type, Run.DungeonStepMeta!.Max_player_count) = (DungeonType_e.Nest, 4);
        // Repeating needs to know which dungeon was played before, so this is set along with the
        // automatic mode.
        DungeonManager.Instance.SetPrevDungeonInfo(1, 1, useTicket: false);
        DungeonManager.Instance.bNestAutoPlay = again;
        Open(isSuccess: true, s_done);
        MessageSender.Instance.DungeonShowVote(new());
        Pass(DARK + 3);
        Assert.True(Window.m_objButtons.Active);
        // The remaining seconds stand in brackets on the exit button, so a bracket in the text
        // shows that the countdown runs.
        Assert.Equal(again, Window.m_lblExit.Text.Contains('('));
    }

    [Fact]
    public void A_closed_box_keeps_its_secret()
    {
        MetaTable.Instance.With(new reward_data { Meta_id = 1, Reward_type_value_list = [new() { Type = RewardType_e.exp, Value = 5 }] });
        DungeonUI_DarklairRewardPopup boxes = UIManager.Instance!.Open<DungeonUI_DarklairRewardPopup, DungeonUI_DarklairRewardPopup.Param>(
            eUI_TYPE.DarklairRewardPopup, new(new(new(), DarkLairFloorSteps.Clear, new() { Reward_meta_ids = [1, 1] })))!;
        // Fetches the row anew at each call, so the second check sees the box that the list shows
        // at that time.
        DarklairRewardBoxController First() => (DarklairRewardBoxController)boxes.m_grpRewardBox.Rows.First();
        Assert.True(First().m_attachedUI.Node.Active);
        Pass(6);
        Assert.False(First().m_attachedUI.Node.Active);
    }

    [Fact]
    public void Only_the_chosen_card_of_the_dark_lair_is_turned()
    {
        MetaTable.Instance.With(new reward_data { Meta_id = 1, Reward_type_value_list = [new() { Type = RewardType_e.exp, Value = 5 }] });
        DungeonDarklairResultGroup cards = UIManager.Instance!.Open<DungeonDarklairResultUI, DungeonDarklairResultUI.Param>(
            eUI_TYPE.DarklairResult, new(isSuccess: false, 0, null, null, null))!.m_grpCurrent;
        Assert.False(cards.Node.Active);
        // After a failure the group is hidden. It is switched on by hand, because this test is
        // about the cards and not about the window around them.
        cards.Node.Active = true;
        // Reward 2 has no row in the table. Its group gets no card, so three groups make two
        // cards.
        choice_reward_infos known = new() { Infos = [new() { Reward_meta_id = 1 }] }, unknown = new() { Infos = [new() { Reward_meta_id = 2 }] };
        cards.ShowReward(new() { Choice_reward_group = [known, unknown, known] }, preview: false);
        // The index counts the cards that are shown: 1 is the second card, although it comes from
        // the third group.
        cards.SetChoiceReward(1, RewardItem.RewardTypeData.GetRewardType(new RewardInfo { Reward_type = RewardType_e.gold, Value = 5 }));
        Assert.Equal([false, true], cards.m_trGrid.Rows.Select(row => ((DungeonDarklairResultCard)row).m_rewardItem.Node.Active));
    }

    /// <summary>
    /// Without `done` the window opens as if the server had not answered yet.
    /// </summary>
    static void Open(bool isSuccess, sa_dungeon_complete? done) =>
        UIManager.Instance!.Open<DungeonResultUI, DungeonResultUI.Param>(eUI_TYPE.DungeonResult, new(isSuccess, 90_000, null, null, done, null));

    static dungeon_local_rank_info Deed(Dungeon_rank_point_type_e type, int rank) => new() { Type = type, Rank = rank, Point = 5, Value = 10 };
}
