/*
 * Moves the widgets below a common pivot on creation, and Refresh then places the visible ones one
 * after another from the pivot. Refresh isn't called here, so callers must repeat it after a
 * widget is shown, hidden or resized.
 */
namespace Ardo.Ui;

/// <summary>Lines up widgets in one direction; hidden ones take no space.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class KUIWeigetPositionSorter : Component
{
    public Transform? m_pivot;
    public Widget[] m_widgetList = [];
    public ESortDirection m_sortDirection;

    /// <summary>Space between two widgets.</summary>
    public float m_offset;

    /// <summary>
    /// Set only if there is a pivot, a direction and at least one widget; until then Refresh does
    /// nothing.
    /// </summary>
    bool m_validity;

    public enum ESortDirection
    {
        INVALID = 0,
        UP = 1,
        DOWN = 2,
        LEFT = 3,
        RIGHT = 4,
    }

    public void Refresh()
    {
        if (!m_validity) return;
        float sum = 0;
        foreach (Widget widget in m_widgetList)
        {
            if (!widget.Node.ActiveInTree) continue;
            bool upright = m_sortDirection is ESortDirection.UP or ESortDirection.DOWN;
            // With DOWN, heights 30 and 20 and an offset of 5, three widgets get Y = 0, -35 and
            // -60.
            float place = m_sortDirection is ESortDirection.UP or ESortDirection.RIGHT ? sum : -sum;
            Vector3 old = widget.Node.LocalPosition;
            widget.Node.LocalPosition = upright ? old with { Y = place } : old with { X = place };
            sum += m_offset + (upright ? widget.Height : widget.Width);
        }
    }

    protected override void OnCreated()
    {
        if (m_pivot is null || m_sortDirection == ESortDirection.INVALID) return;
        foreach (Widget widget in m_widgetList)
        {
            widget.Node.SetParent(m_pivot, keepWorld: false);
            // Refresh changes one axis only, so the other keeps the value from this reset.
            widget.Node.ResetTransform();
        }
        m_validity = m_widgetList.Length > 0;
    }
}
