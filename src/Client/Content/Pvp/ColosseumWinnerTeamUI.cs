/*
 * Colours the winner bar, names the winning team and supplies its members to the base class, which
 * puts them on the stage. Figures is an iterator, so the bar and text are set only when the base
 * class enumerates it in Set.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Shows the team that has won, in its colour.</summary>
public sealed class ColosseumWinnerTeamUI : ColosseumWinnerUI
{
    const int WON = 23373, RED = 23374, BLUE = 23375;

    static readonly Color s_Blue = new(1 / 255f, 71 / 255f, 143 / 255f), s_Red = new(144 / 255f, 35 / 255f, 35 / 255f);

    public Sprite m_WinnerBar = null!;
    public Label m_WinnerText = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumWinnerTeam;

    protected override IEnumerable<(PlayerView.Param Look, bool Won)> Figures(ColosseumWinnerParam param)
    {
        // Blue is recognised by the team id of blue member 0. If there is no such member, the
        // comparison with null is false and red is shown.
        bool blue = DataManager.Instance.Access<Matching>().GetColossumBlueMember(0)?.Team_id == param.WinTeamId;
        m_WinnerBar.Color = blue ? s_Blue : s_Red;
        m_WinnerText.Text = LocalizeText.Translation(WON, LocalizeText.Translation(blue ? BLUE : RED));
        // Members without a stored look are skipped.
        foreach (UnitController unit in UnitManager.Instance?.GetUnitByTeamId(param.WinTeamId) ?? [])
            if (PvpManager.Instance?.GetPlayerViewParam(unit.p_UnitData.InstantID, out PlayerView.Param look) == true) yield return (look, true);
    }
}
