using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>Overview of the season: the player's rank on each of its leaderboards.</summary>
public sealed class SeasonTotalRankingUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    static readonly rank_type_e[] s_boards = [rank_type_e.colosseum, rank_type_e.making, rank_type_e.wyrmhold, rank_type_e.donation];

    public RowPool<rank_type_e> m_seasonRankingUIs = null!;

    /// <summary>The node that is shown while a season is running, and the node that is shown between two seasons.</summary>
    public Node m_objPlayingSeason = null!, m_objEndSeason = null!;

    /// <summary>Number and remaining time of the season, for all leaderboards.</summary>
    public Label m_lblSeasonRemainTime = null!, m_lblRemainTimeNumber = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SeasonTotalRank;

    public void Set(UIEmptyParam param)
    {
        bool runs = RankingManager.Instance.GetSeasonInfo is not null;
        (m_objPlayingSeason.Active, m_objEndSeason.Active) = (runs, !runs);
        SeasonTime.Show(m_lblSeasonRemainTime, m_lblRemainTimeNumber);
        // A leaderboard without a row in the table hasn't been released yet.
        m_seasonRankingUIs.Fill(s_boards.Where(board => RankingManager.GetRankMeta(board) is not null));
    }
}
