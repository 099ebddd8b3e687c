/*
 * Presents a completed run in two steps: Show fills all texts and lists at once, then a coroutine
 * hides the elements and reveals them in order, score cards first, then ranking points, then
 * rewards. The ranking board is derived from the current dungeon on each access, and a board of 0
 * turns off points, rules and the popup button. ShowPoints stores the point total that
 * ShowProgress compares with the reward steps, so the progress can be refreshed alone. Appears is
 * true while the coroutine runs.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Rankings;
using Ardo.Ui;
using ardo_msg_dungeon;
using dungeon_meta;
using rank_meta;

namespace Ardo.Content;

/// <summary>Shows the scores, ranking points and rewards of a successful run, one after the other.</summary>
public sealed class DungeonResultUI_Success : Component
{
    /// <summary>Seconds between two elements, and seconds in which a list scrolls to the next one.</summary>
    const float DELAY = 0.3f, SCROLL_MOVE_DELAY = 0.05f;

    const int FIRSTS = 86134, THANKS = 86135;

    public Label m_lbDungeonName = null!, m_lbClearTime = null!;
    public RowPool<DungeonResultUI_RankItem.Entry> m_rootRankCard = null!;
    public RowPool<RewardItem.IRewardData> m_rootRewardItem = null!;

    /// <summary>Shows the player's total ranking points.</summary>
    public Node m_objRankPointDungeon = null!;

    public Label m_lbPoint = null!, m_lbFirst = null!, m_lbVote = null!, m_lbProgressText = null!;
    public Bar m_pbPoint = null!;

    /// <summary>Shown when a ranking reward is available.</summary>
    public Node m_objCompleteDPRank = null!;

    public Button m_btnRankPopup = null!;

    /// <summary>
    /// Kept from the last ShowPoints call so that ShowProgress can be called without arguments.
    /// </summary>
    long m_rankPoint;

    /// <summary>Whether scores and rewards are still appearing.</summary>
    public bool Appears { get; private set; }

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    static rank_type_e Board => RankingManager.GetRankType(Run.DungeonMeta?.Type ?? default);

    /// <summary>
    /// Without a board there is no second board either. Boards not named here are split by the
    /// player's job.
    /// </summary>
    static rank_second_type_e SecondBoard => Board switch
    {
        rank_type_e.abyss => rank_second_type_e.JOB_ALL,
        rank_type_e.wyrmhold => rank_second_type_e.RANK_POINT,
        0 => 0,
        _ => RankingManager.GetJobSecondType(DataManager.Instance.Player?.JobType ?? default),
    };

    public void Show(bool isShow, int playTimeMs, sa_dungeon_complete? dungeonComplete, long rankPoint, int voteCount, int votePoint)
    {
        // Without completion data the window stays hidden even if isShow is true, and the lists
        // keep their old content.
        Node.Active = isShow && dungeonComplete is not null;
        if (!Node.Active || dungeonComplete is not { } done) return;
        m_lbDungeonName.Text = Run.DungeonMeta?.Title ?? "";
        m_lbClearTime.Text = UiFormat.Minutes(playTimeMs / 1000);
        // Total and vote get no card. Leaving them out here also keeps them out of the count of
        // first places below.
        List<dungeon_local_rank_info> deeds =
            [.. (done.Local_rank_infos ?? []).Where(info => info.Type is not (Dungeon_rank_point_type_e.total or Dungeon_rank_point_type_e.vote))];
        m_rootRankCard.Fill(deeds.Select(info => new DungeonResultUI_RankItem.Entry(info, Board == 0 ? "" : RuleOf(info.Type),
            m_lbClearTime.Text, DungeonManager.IsSolo(), Board != 0)));
        m_rootRewardItem.Fill(RewardsOf(done.Reward));
        // Each first place adds a configured bonus: with 2 first places and a bonus of 5, the text
        // contains "2(+10DP)". Without a first place the label is empty.
        int firsts = deeds.Count(info => info.Rank == 1);
        m_lbFirst.Text = firsts == 0 ? ""
            : LocalizeText.Translation(FIRSTS,
            $"{UiFormat.Number(firsts)}(+{UiFormat.Number(firsts * (ConfigManager.Instance?.GetDungeonFirstAddDp() ?? 0))}DP)");
        // The button needs an existing ranking window and a second board to open. Wyrmhold has a
        // second board but still gets no button.
        m_btnRankPopup.Active = UIManager.Instance?.HasWindow(eUI_TYPE.RankingMain) == true && SecondBoard != 0 && Board != rank_type_e.wyrmhold;
        // Must run before coAppear, which reads from m_objRankPointDungeon whether there are
        // points to reveal.
        ShowPoints(rankPoint, voteCount, votePoint);
        StartRoutine(coAppear());
    }

    public void ShowPoints(long rankPoint, int voteCount, int votePoint)
    {
        m_rankPoint = rankPoint;
        m_lbVote.Text = voteCount == 0 ? "" : LocalizeText.Translation(THANKS, $"{UiFormat.Number(voteCount)}(+{UiFormat.Number(votePoint)})");
        ShowProgress();
    }

    /// <summary>Shows the progress to the next ranking reward, or to the last reward if all are received.</summary>
    public void ShowProgress()
    {
        m_lbPoint.Text = $"{UiFormat.Number(m_rankPoint)}DP";
        List<rank_meta.rank_point_info> steps = RankingManager.GetPointInfoList(Board, SecondBoard);
        int taken = RankingManager.Instance.GetRank(Board, SecondBoard)?.Point_reward_recv_index ?? 0;
        // The number of received rewards is the index of the next one. With steps of 100, 300 and
        // 600 points, 1 received gives 300; 3 received would lie past the end, so the clamp keeps
        // 600. An empty list gives 0, which hides the bar.
        long goal = steps.Count == 0 ? 0 : steps[Math.Clamp(taken, 0, steps.Count - 1)].Point;
        m_objRankPointDungeon.Active = Board != 0;
        m_pbPoint.Active = m_lbProgressText.Active = goal > 0;
        // A goal of 0 is caught before the division, and points beyond the goal leave the bar
        // full.
        m_pbPoint.Value = goal == 0 ? 0 : Math.Min(1, (float)m_rankPoint / goal);
        // With all rewards received the goal is still the last step and is usually reached, so
        // taken must be checked too. With the steps above, 350 points show the mark if 1 is
        // received, but not if 2 are.
        m_objCompleteDPRank.Active = goal > 0 && taken < steps.Count && m_rankPoint >= goal;
        m_lbProgressText.Text = UiFormat.Ratio(m_rankPoint, goal);
    }

    [Bound]
    void OnClickRankPopup() => UIManager.Instance?.Open<IWindow, Rankings.RankingUI.RankingParam>(eUI_TYPE.RankingMain, new(Board, SecondBoard));

    /// <summary>Shows scores, points and rewards one after the other. The player can scroll the lists only when all have appeared.</summary>
    IEnumerator coAppear()
    {
        Appears = true;
        ScrollView[] lists = [m_rootRankCard.Node.Get<ScrollView>()!, m_rootRewardItem.Node.Get<ScrollView>()!];
        foreach (ScrollView list in lists) list.Enabled = false;
        // Rows are collected into an array first, so both lists are hidden before the first wait
        // and nothing flashes up early.
        foreach (Node one in (Node[])[.. m_rootRankCard.Rows.Select(row => row.Node), .. m_rootRewardItem.Rows.Select(row => row.Node)]) one.Active = false;
        // Remembered before hiding, because the node's own state is the only record of whether
        // this run has points.
        bool hasPoints = m_objRankPointDungeon.Active;
        m_objRankPointDungeon.Active = false;
        yield return coAppear(m_rootRankCard, lists[0]);
        if (hasPoints)
        {
            yield return Wait.Seconds(DELAY);
            Appear(m_objRankPointDungeon);
        }
        yield return coAppear(m_rootRewardItem, lists[1]);
        foreach (ScrollView list in lists) list.Enabled = true;
        Appears = false;
    }

    /// <summary>Shows the elements of a list one after the other, and scrolls to those beyond its right edge.</summary>
    static IEnumerator coAppear<T>(RowPool<T> rows, ScrollView list)
    {
        for (int place = 0; place < rows.Data.Count; place++)
        {
            yield return Wait.Seconds(DELAY);
            // Width of the element that is still outside the view; at 0 the scroll loop is
            // skipped.
            float way = rows.HiddenPartOf(place), moved = 0;
            for (float passed = Clock.Delta; moved < way; passed += Clock.Delta)
            {
                // The target is a share of the whole way, and only the difference to the last
                // frame is moved. With 60 to go and frames of 0.02 seconds, next is 24, 48 and
                // then 60 instead of 72, so the moves are 24, 24 and 12.
                float next = Math.Min(way, way * passed / SCROLL_MOVE_DELAY);
                list.MoveRelative(new(moved - next, 0, 0));
                moved = next;
                yield return null;
            }
            // Rows are matched by Index, not by their position in the pool. A place that no row
            // holds is passed over.
            if (rows.Rows.FirstOrDefault(row => row.Index == place) is { } row) Appear(row.Node);
        }
    }

    static void Appear(Node one)
    {
        one.Active = true;
        WidgetTween.Replay(one);
    }

    /// <summary>Returns how the points of a category are calculated; empty if the category gives no points.</summary>
    static string RuleOf(Dungeon_rank_point_type_e type)
    {
        // Covers a missing dungeon step, a missing category and a weight of 0, which would
        // otherwise be a divisor below.
        if (Run.DungeonStepMeta?.Rank_point_infos?.Find(info => info.Type == type) is not { Weigth_value: not 0 } rule) return "";
        // A time weight of 0.5 gives 500, a hunt weight of 2.5 gives 3 because halves round away
        // from zero, and any other weight is inverted, so 0.25 gives 4. The cast to long below
        // drops what is left of a fraction.
        double each = type switch
        {
            Dungeon_rank_point_type_e.time => rule.Weigth_value * 1000,
            Dungeon_rank_point_type_e.hunt => Math.Round(rule.Weigth_value, MidpointRounding.AwayFromZero),
            _ => 1 / rule.Weigth_value,
        };
        return DungeonResultUI_RankItem.GetRule(type) is not 0 and var text ? LocalizeText.Translation(text, UiFormat.Number((long)each)) : "";
    }

    /// <summary>
    /// Assets come before items, and assets without a positive value are left out. A missing reward
    /// gives an empty list.
    /// </summary>
    static IEnumerable<RewardItem.IRewardData> RewardsOf(Reward? reward) =>
    [
        .. (reward?.Asset_rewards ?? []).Where(asset => asset.Value > 0).Select(RewardItem.RewardTypeData.GetRewardType),
        .. (reward?.Items ?? []).Select(RewardItem.RewardItemData.GetRewardItemData),
    ];
}
