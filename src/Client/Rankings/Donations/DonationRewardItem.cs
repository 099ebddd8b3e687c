/*
 * Shows one range of ranks with its rewards, and a mark if the player's rank lies in it.
 */
using Ardo.Items;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>A range of ranks and their reward for donations.</summary>
public sealed class DonationRewardItem : Row<DonationRewardItem.Data>
{
    public Label m_lbRank = null!;
    public RowPool<RewardItem.IRewardData> m_rewardItems = null!;
    public Node m_objMyReward = null!;

    public new readonly record struct Data(rank_grade_info Grade, int Reward, bool IsMine);

    protected override void Show(Data row)
    {
        m_lbRank.Text = RankGradeRow.RanksOf(row.Grade);
        m_rewardItems.Fill(RankGradeRow.Rewards(row.Reward));
        m_objMyReward.Active = row.IsMine;
    }

    /// <summary>
    /// Choosing a row changes nothing here, because the mark comes from IsMine in Show.
    /// </summary>
    protected override void ShowChosen(bool chosen)
    {
    }
}
