/*
 * Shows rank data when SetData is called, but refreshes the speed in each frame from the player's
 * unit, independently of the race messages.
 */
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>The player's rank and speed, and the ranking of all racers.</summary>
public sealed class RacingGameBoardUI_Ranking : Component
{
    const float SPEED = 10, GLIDE = 12;

    public Label m_lbRank = null!, m_lbRankDesc = null!, m_lbSpeed = null!;
    public RowPool<RacingUserData> m_listRankSlot = null!;

    float m_fCurrentSpeedDisplayValue;

    public static string EndingOf(int rank) => rank switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" };

    public void SetData(List<RacingUserData> racers)
    {
        m_listRankSlot.Fill(racers);
        // Without the player in the list, his rank labels keep their last text.
        if (racers.Find(racer => UnitManager.Instance?.IsPc(racer.GetInstancID) == true) is not { } own) return;
        (m_lbRank.Text, m_lbRankDesc.Text) = (own.Rank == 0 ? "-" : $"{own.Rank}", own.Rank == 0 ? "" : EndingOf(own.Rank));
    }

    protected override void Update()
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        float target = pc.p_UnitState.IsMove() ? pc.p_UnitData.p_MoveSpeed * SPEED : 0;
        // Closes a share of the gap per frame: at 60 frames per second a fifth, so 0 goes to 10
        // and then 18 for a target of 50. The limit of 1 prevents overshooting in long frames.
        m_fCurrentSpeedDisplayValue += (target - m_fCurrentSpeedDisplayValue) * Math.Min(1, GLIDE * Clock.Delta);
        m_lbSpeed.Text = $"{(int)m_fCurrentSpeedDisplayValue}";
    }
}
