using Ardo.Ui;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>A player in the ranking of a free-for-all match.</summary>
public sealed class ColosseumFreeForAll_RankItem : Row<team_score_info>
{
    static readonly Color s_Mine = new(242 / 255f, 200 / 255f, 94 / 255f);

    public Node m_objMvpIcon = null!;
    public Label m_lbName = null!, m_lbKill = null!, m_lbDeath = null!, m_lbAssist = null!, m_lbRank = null!;

    protected override void Show(team_score_info info)
    {
        m_objMvpIcon.Active = info.Rank == 1;
        m_lbName.Text = Label.Escape(info.Unit_name ?? "");
        m_lbName.Color = PvpUnits.IsPlayer(info.Unit_instant_id) ? s_Mine : Color.White;
        (m_lbRank.Text, m_lbKill.Text, m_lbAssist.Text, m_lbDeath.Text) = ($"{info.Rank}", $"{info.Count_kill}", $"{info.Count_assist}", $"{info.Count_death}");
    }
}
