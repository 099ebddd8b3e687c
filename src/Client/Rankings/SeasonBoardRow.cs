using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>A leaderboard of the season. The player can choose one leaderboard that the quest list shows after the last main quest.</summary>
public sealed class SeasonBoardRow : Row<rank_type_e>
{
    public Label m_lbBoard = null!;
    public SeasonRankingUI m_season = null!;

    /// <summary>The button to follow this leaderboard, and the mark that the player follows it.</summary>
    public Button m_btnWatch = null!;
    public Node m_objWatched = null!;

    protected override void Show(rank_type_e board)
    {
        m_lbBoard.Text = SeasonRankingPopup.NameOf(board);
        m_season.UpdateInfo(board, rank_second_type_e.RANK_POINT);
        m_btnWatch.Active = RankingManager.WatchIndexOf(board) >= 0;
        m_objWatched.Active = RankingManager.WatchIndexOf(board) == RankingManager.Instance.selectSeasonRankViewIndex;
    }

    [Bound]
    void OnWatch()
    {
        RankingManager.Instance.selectSeasonRankViewIndex = RankingManager.WatchIndexOf(Data);
        Node.GetAbove<SeasonTotalRankingUI>()?.m_seasonRankingUIs.Refresh();
        MessageSender.Instance.QuestGameBoardRefresh();
    }
}
