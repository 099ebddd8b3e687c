/*
 * Fills a list row with one costume set step: its required pieces, stat title and value, coloured
 * by the step's state.
 */
using Ardo.Ui;

namespace Ardo.Costumes;

public sealed class CostumeSetStepRow : Row<CostumeSetStep>
{
    static readonly Color s_active = new(1, 0.953f, 0.839f), s_inactive = new(0.565f, 0.545f, 0.424f), s_next = new(0.62f, 0.89f, 0.24f);

    public Label m_setLevelLabel = null!, m_name = null!, m_value = null!;

    protected override void Show(CostumeSetStep step)
    {
        (m_setLevelLabel.Text, m_name.Text, m_value.Text) = (step.SetLevel.ToString(), step.Line.Title, "+" + step.Line.Text);
        // IsNext is tested first, so a step with both flags set gets s_next.
        m_setLevelLabel.Color = m_name.Color = m_value.Color = step.IsNext ? s_next : step.IsActiveStat ? s_active : s_inactive;
    }
}
