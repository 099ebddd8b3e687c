/*
 * Draws one grade in one of three states: with stats, none reached yet, or none left to reach.
 * SetStats, SetNoneGrade and SetMaxGrade go through Show, which rewrites the icon, name,
 * substitute text, combat power and stat rows together, so that nothing of an earlier state stays
 * in them. Show leaves the grade name and the description alone; the caller sets these with
 * SetGradeName and SetDesc, except that SetMaxGrade writes the description itself.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ability_meta;
using levelbonus_meta;

namespace Ardo.Companions;

/// <summary>One grade of the total-level bonus.</summary>
public sealed class TotalBonusGradeViewerUI_Slot : Component
{
    const int STEP = 57368, NOTHING = 57377, MAX_NAME = 54329;

    public Sprite m_spIcon = null!;
    public Label m_lbGradeName = null!, m_lbName = null!, m_lbDesc = null!, m_lbCP = null!;

    /// <summary>Shown instead of the stats if there are none.</summary>
    public Label m_lbNone = null!;

    public RowPool<StatLine> m_bonusStats = null!;

    /// <summary>An icon in the second line, shown if the grade has only one stat.</summary>
    public Node m_objEmpty = null!;

    public void SetGradeName(int nText) => m_lbGradeName.Text = LocalizeText.Translation(nText);

    public void SetDesc(int nText, params object[] values) => m_lbDesc.Text = LocalizeText.Translation(nText, values);

    public void SetStats(bonus_info grade, int nNumber)
    {
        ability_data? ability = MetaTable.Instance.Get<ability_data>(grade.Ability_meta_id);
        Show($"{LocalizeText.Translation(STEP, nNumber)} {grade.Step_name}", grade.Step_symbol_icon_path, "", ability?.Combat_power ?? 0,
            AbilityStatLines.Of(ability));
    }

    public void SetNoneGrade(int nNone, string strIcon) => Show(LocalizeText.Translation(NOTHING), strIcon, LocalizeText.Translation(nNone), 0, []);

    public void SetMaxGrade(int nDesc, int nNone)
    {
        Show(LocalizeText.Translation(MAX_NAME), "", LocalizeText.Translation(nNone), 0, []);
        SetDesc(nDesc);
    }

    void Show(string strName, string strIcon, string strNone, int nPower, IEnumerable<StatLine> lines)
    {
        // SetMaxGrade passes an empty icon name, which hides the sprite.
        m_spIcon.Active = strIcon.Length > 0;
        m_spIcon.SpriteName = strIcon;
        (m_lbName.Text, m_lbNone.Text, m_lbCP.Text) = (strName, strNone, UiFormat.Number(nPower));
        m_bonusStats.Fill(lines);
        // This has to follow Fill, because it counts the new rows; with no stat, or with two or
        // more, the node stays hidden.
        m_objEmpty.Active = m_bonusStats.Data.Count == 1;
    }
}
