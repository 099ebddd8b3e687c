using Ardo.Data;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>One board of the season.</summary>
public sealed class SeasonBoardRow : Row<rank_type_e>
{
    public Label m_lbBoard = null!;
    public SeasonRankingUI m_season = null!;

    protected override void Show(rank_type_e board)
    {
        m_lbBoard.Text = LocalizeText.Translation(SeasonRankingPopup.TITLES + ((int)board / 100 % 100));
        m_season.UpdateInfo(board, rank_second_type_e.RANK_POINT);
    }
}
