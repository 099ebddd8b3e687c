/*
 * Holds a name and a value label and measures them lazily: the first read of Size measures, and
 * later reads reuse the result until a subclass clears m_sizeCalculated.
 */
namespace Ardo.Items;

/// <summary>Base of the labels that show a value with its name.</summary>
public abstract class FormattedValueLabelBase : Component
{
    internal const string INVALID = "invalid inspector setting";

    public Label? m_valueNameLabel;
    public Label? m_valueLabel;

    protected Vector2 m_size;
    protected bool m_sizeCalculated;

    public Vector2 Size
    {
        get
        {
            if (!m_sizeCalculated) CalculateSize();
            return m_size;
        }
    }

    public float Width => Size.X;

    public float Height => Size.Y;

    public virtual void CalculateSize()
    {
        // With a label missing, the flag stays false, so the next read of Size checks and warns
        // again.
        if (!Verification()) return;
        // The width is the value label's X plus its own width: X 120 and width 40 give 160.
        m_size = new(m_valueLabel!.Node.LocalPosition.X + m_valueLabel.Width, Math.Max(m_valueNameLabel!.Height, m_valueLabel.Height));
        m_sizeCalculated = true;
    }

    /// <summary>Updates name and value.</summary>
    public virtual void Refresh()
    {
    }

    public virtual bool Verification(bool condition, string warningMsg)
    {
        if (!condition) Debug.LogWarning(warningMsg);
        return condition;
    }

    public virtual bool Verification() => Verification(m_valueNameLabel is not null && m_valueLabel is not null, INVALID);
}
