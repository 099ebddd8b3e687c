/*
 * Draws one line of a ranking that appears in two windows. Show looks for the winner window above
 * the row and picks the number format by that.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>A player in the ranking of a free-for-all match, on the board and beside the winner.</summary>
public sealed class ColosseumFreeForAll_RankItem : Row<team_score_info>
{
    static readonly Color s_Mine = new(242 / 255f, 200 / 255f, 94 / 255f), s_First = new(204 / 255f, 190 / 255f, 155 / 255f),
        s_Others = new(166 / 255f, 148 / 255f, 104 / 255f);

    public Node m_objMvpIcon = null!, m_objMe = null!;
    public Label m_lbName = null!, m_lbKill = null!, m_lbDeath = null!, m_lbAssist = null!, m_lbRank = null!;

    protected override void Show(team_score_info info)
    {
        m_objMvpIcon.Active = info.Rank == 1;
        m_lbName.Text = Label.Escape(info.Unit_name ?? "");
        m_objMe.Active = PvpUnits.IsPlayer(info.Unit_instant_id);
        // Reads the marker that was set just before, so the order of these lines matters.
        m_lbName.Color = m_objMe.Active ? s_Mine : Color.White;
        m_lbRank.Color = info.Rank == 1 ? s_First : s_Others;
        bool over = Node.GetAbove<ColosseumWinnerFreeForAllUI>() is not null;
        // Place 2 becomes a translated text in the winner window and a plain 2 on the board. In
        // the same way, 3 kills are shown as 03 or 3.
        m_lbRank.Text = over ? LocalizeText.Translation(ColosseumWinnerFreeForAllUI.PLACE, info.Rank) : $"{info.Rank}";
        (m_lbKill.Text, m_lbDeath.Text) = over ? ($"{info.Count_kill:00}", $"{info.Count_death:00}") : ($"{info.Count_kill}", $"{info.Count_death}");
        m_lbAssist.Text = PvpUnits.HasAssists ? $"{info.Count_assist}" : "";
    }
}
