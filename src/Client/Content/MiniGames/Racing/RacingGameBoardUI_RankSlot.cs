/*
 * Fills one row of the race ranking and highlights the player's own row by colour and by m_objMe.
 */
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>A racer in the ranking.</summary>
public sealed class RacingGameBoardUI_RankSlot : Row<RacingUserData>
{
    static readonly Color s_own = new(0.949f, 0.784f, 0.369f, 1), s_others = new(1, 0.953f, 0.839f, 1);

    public Label m_lbRank = null!, m_lbName = null!;
    public Node m_objFirst = null!, m_objMe = null!;

    public static Color ColorOf(RacingUserData racer) => UnitManager.Instance?.IsPc(racer.GetInstancID) == true ? s_own : s_others;

    /// <summary>
    /// Rank 0 and ranks from NO_RANK upwards appear as a dash. Rank 1 also switches on m_objFirst.
    /// </summary>
    protected override void Show(RacingUserData racer)
    {
        (m_lbRank.Text, m_lbName.Text) = (racer.Rank is 0 or >= RacingUserData.NO_RANK ? "-" : $"{racer.Rank}", racer.UnitName);
        m_lbRank.Color = m_lbName.Color = ColorOf(racer);
        (m_objFirst.Active, m_objMe.Active) = (racer.Rank == 1, UnitManager.Instance?.IsPc(racer.GetInstancID) == true);
    }
}
