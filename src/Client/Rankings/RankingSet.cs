using ardo_msg_define;
using Ardo.Data;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>A character's rank and score on one leaderboard, for use in other windows. The button opens the leaderboard.</summary>
public sealed class RankingSet : Component
{
    const int RANK = 51917;

    public rank_type_e m_eRankType;
    public rank_second_type_e m_eSecondType = rank_second_type_e.RANK_POINT;
    public Label m_labelRank = null!, m_labelScore = null!;

    /// <summary>Shown if the character has no rank.</summary>
    public Node m_objNoneRanking = null!;

    public void SetRanking(pc_records? record)
    {
        rank_info? mine = record?.Rank_points?.GetValueOrDefault(RankingManager.Instance.GetKey(m_eRankType, m_eSecondType, record));
        m_labelRank.Text = mine is null ? "" : LocalizeText.Translation(RANK, mine.Rank);
        m_labelScore.Text = mine is null ? "" : $"({UiFormat.Number(mine.Point_64)})";
        m_objNoneRanking.Active = mine is null;
    }

    [Bound]
    void OnClickShowRanking()
    {
        if (m_eRankType < rank_type_e._SEASON_BEGIN)
            UIManager.Instance?.Open<RankingUI, RankingUI.RankingParam>(eUI_TYPE.RankingMain, new(m_eRankType, m_eSecondType));
        else SeasonRankingPopup.Show(m_eRankType, m_eSecondType);
    }
}
