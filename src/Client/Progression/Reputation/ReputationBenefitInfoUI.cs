/*
 * Fills two panels from a town's benefit list: Set picks the entries for a grade and the one after
 * it, and Show writes each to its panel. Grades are list indexes from 0, but are displayed from 1.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using reputation_meta;

namespace Ardo.Progression;

/// <summary>Shows the benefits of the current and the next reputation grade in a town.</summary>
public sealed class ReputationBenefitInfoUI : UIBase2D, IUIParam<ReputationBenefitInfoUI.BenefitParam>
{
    const int GRADE = 85700, LAST = 85702;

    public BenefitAbility m_currentAbility = null!, m_nextAbility = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ReputationBenefit;

    public void Set(BenefitParam param)
    {
        List<Benefit> grades = MetaTable.Instance.Get<reputation_data>(param.nReputationMetaId)?.Benefit_list ?? [];
        // The grade is kept within the list: with five entries, 7 becomes 4. For an empty list,
        // last is -1, and Math.Max keeps the upper bound at 0, because Math.Clamp throws if it is
        // below the lower one.
        int last = grades.Count - 1, grade = Math.Clamp(param.nGrade, 0, Math.Max(0, last));
        // The first grade gives no benefits.
        Show(m_currentAbility, LocalizeText.Translation(GRADE, grade + 1), grade == 0 ? null : grades.ElementAtOrDefault(grade));
        // At the highest grade the index is past the end, so the benefit is null and the panel
        // appears empty under the LAST text.
        Show(m_nextAbility, grade >= last ? LocalizeText.Translation(LAST) : LocalizeText.Translation(GRADE, grade + 2), grades.ElementAtOrDefault(grade + 1));
    }

    static void Show(BenefitAbility part, string grade, Benefit? benefit)
    {
        part.m_lbStep.Text = grade;
        part.m_objEmpty.Active = benefit is null;
        part.m_grid.Fill(benefit is null ? []
            : Stat.GetDicStatValue(benefit.Benefit_ability_meta_id).Select(value => new StatLine(value.Key, "", value.Value)));
    }

    /// <summary>A grade with its stats.</summary>
    public sealed class BenefitAbility
    {
        public Label m_lbStep = null!;
        public RowPool<StatLine> m_grid = null!;
        public Node m_objEmpty = null!;
    }

    public readonly record struct BenefitParam(int nReputationMetaId, int nGrade);
}
