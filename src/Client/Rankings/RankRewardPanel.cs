/*
 * Shows the next point reward of a leaderboard and lets the player request it. ShowRankReward
 * combines the reward steps from the tables with the player's record in RankingManager, then sets
 * the labels, bar, buttons and reward items. It also stores the tab and whether all rewards are
 * taken, because the click handlers read both later.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>The next reward for points on a leaderboard, and the player's progress towards it.</summary>
public sealed class RankRewardPanel : Component
{
    const int NOT_YET = 57162, HAS_ALL = 82525, ONLY_PLACES = 82517, OTHER_BOARD = 82507, OWN_CLASS = 82528;
    const float LONG = 0.3f, MIDDLE = 0.2f, SHORT = 0.1f;

    /// <summary>The node that is shown for leaderboards with point rewards, and the node for leaderboards without them.</summary>
    public Node m_objRewardInfo = null!, m_objNoneRewardInfo = null!;

    public Label m_lbNone = null!;

    public Bar m_pbReward = null!;
    public Label m_lbRewardMin = null!, m_lbRewardMax = null!, m_lbRewardPoint = null!;
    public RowPool<RewardItem.IRewardData> m_rewardItems = null!;
    public Button m_btnReward = null!, m_disableRewardBtn = null!;

    RankTab m_tab;
    bool m_bComplete;
    Routine? m_routine;

    public void ShowRankReward(RankTab tab)
    {
        m_tab = tab;
        List<rank_point_info> steps = RankingManager.GetPointInfoList(tab.Type, tab.SecondType);
        (m_objRewardInfo.Active, m_objNoneRewardInfo.Active) = (steps.Count > 0, steps.Count == 0);
        m_lbNone.Text = LocalizeText.Translation(WhereRewardsAre(tab));
        if (steps.Count == 0) return;
        var rank = RankingManager.Instance.GetRank(tab.Type, tab.SecondType);
        (int step, long points) = (Math.Max(0, rank?.Point_reward_recv_index ?? 0), rank?.Point_64 ?? 0);
        // The received index counts the rewards taken, so it is also the index of the next step.
        // With 3 steps, index 3 means all are taken, and the clamp below then keeps the last step,
        // 2, on display.
        m_bComplete = step >= steps.Count;
        step = Math.Min(step, steps.Count - 1);
        int target = steps[step].Point;
        m_lbRewardPoint.Text = $"{UiFormat.Number(points)}RP";
        m_lbRewardMin.Text = UiFormat.Number(step == 0 ? 0 : steps[step - 1].Point);
        m_lbRewardMax.Text = UiFormat.Number(target);
        // The cast prevents integer division, which would give 0 for any points below the target.
        // The comparison caps the bar at 1.
        ShowFill(points < target ? points / (float)target : 1, atOnce: m_bComplete);
        m_btnReward.Active = !m_bComplete && points >= target;
        m_disableRewardBtn.Active = !m_btnReward.Active;
        m_rewardItems.Fill(RewardItem.RewardTypeData.Of(steps[step].Reward_meta_id));
    }

    /// <summary>
    /// Returns the id of the text for a leaderboard without point rewards. If another leaderboard of the same type has such rewards, the text names it.
    /// </summary>
    static int WhereRewardsAre(RankTab tab)
    {
        // The order matters: a leaderboard of all classes is named before the one of the player's
        // own class.
        return HasRewards(rank_second_type_e.JOB_ALL) ? OTHER_BOARD
            : HasRewards(RankingManager.GetJobSecondType(DataManager.Instance.Player?.JobType ?? 0)) ? OWN_CLASS : ONLY_PLACES;

        bool HasRewards(rank_second_type_e second) => RankingManager.GetPointInfoList(tab.Type, second).Count > 0;
    }

    void ShowFill(float fill, bool atOnce)
    {
        // A routine still running would keep overwriting the bar with its older fill.
        m_routine?.Stop();
        if (atOnce) m_pbReward.Value = fill;
        else if (Node.ActiveInTree) m_routine = StartRoutine(coRewardGageEffect(fill));
        else m_pbReward.Value = fill;
    }

    IEnumerator coRewardGageEffect(float fill)
    {
        // Longer fills take longer: 0.5 runs for 0.2, 0.7 for 0.3.
        float duration = fill < 0.33f ? SHORT : fill < 0.66f ? MIDDLE : LONG;
        for (float elapsed = 0; elapsed < duration; elapsed += Clock.Delta)
        {
            m_pbReward.Value = fill * elapsed / duration;
            yield return null;
        }
        // The loop's last value lies below the fill, so the exact value is set here.
        m_pbReward.Value = fill;
    }

    [Bound]
    void OnClickReward() => RankingManager.ReqRankReward(m_tab.Type, m_tab.SecondType);

    [Bound]
    void OnClick_DisableReward() => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(m_bComplete ? HAS_ALL : NOT_YET));
}
