/*
 * Fills one row of the race result from a racer's data, with a placeholder where rank or time is
 * missing.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>A racer in the result: rank, time and reward.</summary>
public sealed class RacingGameResultUI_Slot : Row<RacingUserData>
{
    const int NOT_THERE = 23511;

    public Label m_lbName = null!, m_lbScore = null!, m_lbReward = null!, m_lbRank = null!;
    public Node m_objMe = null!, m_objFirst = null!;

    protected override void Show(RacingUserData racer)
    {
        (m_lbName.Text, m_lbReward.Text) = (racer.UnitName, $"{racer.RewardPoint}");
        // SetRanks turns a server rank of 0 into NO_RANK (9), so such a racer gets a dash and is
        // sorted after ranks 1 to 8.
        m_lbRank.Text = racer.Rank >= RacingUserData.NO_RANK ? "-" : $"{racer.Rank}";
        // A time of 0 means that the goal wasn't reached, so a text replaces it.
        m_lbScore.Text = racer.PlayTime == 0 ? LocalizeText.Translation(NOT_THERE) : UiFormat.Split(TimeSpan.FromMilliseconds(racer.PlayTime));
        m_lbName.Color = RacingGameBoardUI_RankSlot.ColorOf(racer);
        (m_objMe.Active, m_objFirst.Active) = (UnitManager.Instance?.IsPc(racer.GetInstancID) == true, racer.Rank == 1);
    }
}
