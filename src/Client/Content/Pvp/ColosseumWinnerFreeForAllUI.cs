using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>Shows the winner of a free-for-all match, and the ranking of all players.</summary>
public sealed class ColosseumWinnerFreeForAllUI : ColosseumWinnerUI
{
    /// <summary>Id of the text for a player's rank.</summary>
    internal const int PLACE = 23365;

    public RowPool<team_score_info> m_listRanks = null!;

    /// <summary>The winner's rank.</summary>
    public Label m_lbMyRank = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumWinnerFreeForAll;

    protected override IEnumerable<(PlayerView.Param Look, bool Won)> Figures(ColosseumWinnerParam param)
    {
        List<team_score_info> scores = param.TeamScoreInfos ?? [];
        m_listRanks.Fill(scores);
        m_lbMyRank.Text = scores.Count > 0 ? LocalizeText.Translation(PLACE, scores[0].Rank) : "";
        if (scores.Count > 0 && PvpManager.Instance?.GetPlayerViewParam(scores[0].Unit_instant_id, out PlayerView.Param look) == true)
            yield return (look, true);
    }
}
