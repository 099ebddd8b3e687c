/*
 * Holds two sets of effect and gradient settings for one label, and SetEnable writes the matching
 * set to it. Each Option can also be filled from a label with Set, the reverse of ApplyTo.
 */
namespace Ardo.Ui;

/// <summary>A label whose effect and gradient depend on whether its button is enabled.</summary>
public sealed class EnableLabel : IEnable
{
    public Label? m_Label;
    public Option m_Normal = new();
    public Option m_Disabled = new();

    public void SetEnable(bool bValue)
    {
        // Without a label the call does nothing.
        if (m_Label is not null) (bValue ? m_Normal : m_Disabled).ApplyTo(m_Label);
    }

    /// <summary>The label's appearance in one of the two states.</summary>
    public sealed class Option
    {
        public LabelEffect m_EffectStyle;
        public Color m_EffectColor = Color.Black;
        public bool m_bApplyGradient;
        public Color m_GradientTop = Color.White;
        public Color m_GradientBottom = new(0.7f, 0.7f, 0.7f);

        public void ApplyTo(Label label)
        {
            (label.Effect, label.EffectColor, label.Gradient) = (m_EffectStyle, m_EffectColor, m_bApplyGradient);
            // The gradient colours are written only if the gradient is on; otherwise the label
            // keeps its previous ones.
            if (m_bApplyGradient) (label.GradientTop, label.GradientBottom) = (m_GradientTop, m_GradientBottom);
        }

        /// <summary>
        /// Takes over the label's current look, including its gradient colours even while the
        /// gradient is off.
        /// </summary>
        public void Set(Label label)
        {
            (m_EffectStyle, m_EffectColor, m_bApplyGradient) = (label.Effect, label.EffectColor, label.Gradient);
            (m_GradientTop, m_GradientBottom) = (label.GradientTop, label.GradientBottom);
        }
    }
}
