/*
 * Shows a level by resizing the foreground billboard to a share of the width it had at creation.
 */
namespace Ardo.Combat;

/// <summary>A bar in the world, made of two billboards.</summary>
public sealed class SimpleGauge : Component
{
    public Billboard m_Foreground = null!, m_Background = null!;

    /// <summary>The fill level, from 0 to 1.</summary>
    public float m_Value = 1;

    float m_fWidth;

    public void SetValue(float value)
    {
        m_Value = Math.Clamp(value, 0, 1);
        UpdateGauge();
    }

    public void Active(bool bActive) => Node.Active = bActive;

    public void UpdateGauge()
    {
        // SetWidth never goes below 0.01, so an empty bar hides its foreground instead.
        m_Foreground.Node.Active = m_Value != 0;
        if (m_Value != 0) m_Foreground.SetWidth(m_Value * m_fWidth);
    }

    protected override void OnCreated()
    {
        // Read before UpdateGauge overwrites it: at level 0.5, a width of 2 becomes 1.
        m_fWidth = m_Foreground.Width;
        UpdateGauge();
    }

    protected override void LateStep() => Billboard.TurnToCamera(Node);
}
