using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>A grade of the ranking: which ranks have it, and its weekly and season rewards.</summary>
public sealed class RankGradeRow : Row<rank_grade_info>
{
    const int RANK = 51917;

    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbRank = null!;
    public RowPool<RewardItem.IRewardData> m_gridWeek = null!, m_gridSeason = null!;

    /// <summary>Marks the player's own grade.</summary>
    public Node m_objMine = null!;

    /// <summary>Returns the ranks that belong to a grade, as a single rank or a range such as "No. 2~No. 3".</summary>
    public static string RanksOf(rank_grade_info grade) => (grade.Grade_rank_min == grade.Grade_rank_max ? "" : $"{NameOf(grade.Grade_rank_min)}~")
        + NameOf(grade.Grade_rank_max);

    static string NameOf(int rank) => LocalizeText.Translation(RANK, rank);

    protected override void Show(rank_grade_info grade)
    {
        (m_sprIcon.SpriteName, m_lbName.Text) = (grade.Iconpath ?? "", RankingManager.GetGradeName(grade.Grade));
        m_lbRank.Text = RanksOf(grade);
        m_gridWeek.Fill(Rewards(grade.Week_reward_meta_id));
        m_gridSeason.Fill(Rewards(grade.Season_reward_meta_id));
    }

    protected override void ShowChosen(bool chosen) => m_objMine.Active = chosen;

    internal static IEnumerable<RewardItem.IRewardData> Rewards(int id) => RewardItem.RewardTypeData.Of(id);
}
