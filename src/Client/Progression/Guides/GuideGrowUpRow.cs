/*
 * Shows a growth area with its score and links its buttons to the first entries of the area's
 * Hurdle_list.
 */
using Ardo.Ui;
using growth_meta;

namespace Ardo.Progression;

/// <summary>Shows an area of growth with the two quickest ways to improve it.</summary>
public sealed class GuideGrowUpRow : Row<GrowthArea>
{
    public Label m_lbName = null!, m_lbScore = null!, m_lbGrade = null!;
    public Bar m_pbGrowth = null!;
    public List<Button> m_btnWays = [];
    public List<Label> m_lbWays = [];

    protected override void Show(GrowthArea area)
    {
        m_lbName.Text = area.Row?.Meta_name ?? "";
        m_lbScore.Text = UiFormat.Ratio(area.Score, area.Max);
        m_lbGrade.ShowGrade(area.Grade);
        m_pbGrowth.Value = area.Ratio;
        // Index i joins a button, its label and a hurdle, so m_lbWays needs at least as many
        // entries as m_btnWays. With two buttons and one hurdle, the second lookup gives null and
        // that button is hidden.
        for (int i = 0; i < m_btnWays.Count; i++)
        {
            growth_link_data? way = area.Row?.Hurdle_list?.ElementAtOrDefault(i);
            m_btnWays[i].Active = way is not null;
            m_lbWays[i].Text = way?.Display_ui_name ?? "";
            m_btnWays[i].DisabledReason = CharacterGrowthPopupUI.LinkProblem(way?.Display_ui_type ?? 0);
        }
    }

    /// <summary>
    /// Relies on Show having hidden the buttons that have no hurdle.
    /// </summary>
    [Bound]
    void OnClickWay(int i) => CharacterGrowthPopupUI.OnClickMove(Data.Row!.Hurdle_list![i]);
}
