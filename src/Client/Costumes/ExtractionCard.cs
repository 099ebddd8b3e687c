/*
 * Shows one extracted stat as a card: the grade picks the frame and the colour of the value, and a
 * marker shows whether the card is chosen. The result window first fills the cards, then calls
 * Appear on each with a growing delay.
 */
using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>One of the three extracted stats.</summary>
public sealed class ExtractionCard : Row<ExtractionValue>
{
    const float COMES = 0.25f;

    public Sprite m_ground = null!, m_sign = null!, m_objSelect = null!;
    public Label m_labelStatName = null!, m_labelStatValue = null!, m_range = null!;

    /// <summary>Fades in after a delay in seconds.</summary>
    public void Appear(float delay)
    {
        if (Node.Get<Widget>() is not { } card) return;
        // Hidden at once, so that the card can't be seen during the delay.
        card.Alpha = 0;
        Tween.Run(this, 0, 1, COMES, alpha => card.Alpha = alpha, delay: delay, name: "appear");
    }

    protected override void Show(ExtractionValue value)
    {
        m_ground.SpriteName = GameDataFunc.GetItemCardFrame2SpriteName(value.Grade);
        m_sign.SpriteName = GameDataFunc.GetStatMark(value.Line.Type);
        (m_labelStatName.Text, m_labelStatValue.Text, m_range.Text) = (value.Line.Title, "+" + value.Line.Text, value.Range);
        m_labelStatValue.Color = GameDataFunc.GetItemGradeColor(value.Grade);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;
}
