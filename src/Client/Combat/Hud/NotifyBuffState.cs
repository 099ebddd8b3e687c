/*
 * Shows a buff's name that rises and fades, then hides its own node.
 */
namespace Ardo.Combat;

/// <summary>Tells over a unit which buff it has just got.</summary>
public sealed class NotifyBuffState : Component
{
    const float TIME = 1.6f, FADES = 0.5f, RISES = 26;

    public Label m_buffName = null!;

    public void Set(string strName, Color color)
    {
        Node.Active = true;
        (m_buffName.Text, m_buffName.Color) = (strName, color);
        // Y restarts at 0; otherwise a repeated call would begin where the last rise left the
        // label.
        Vector3 start = m_buffName.Node.LocalPosition with { Y = 0 };
        Tween.Run(this, 0, 1, TIME, way =>
        {
            m_buffName.Node.LocalPosition = start + new Vector3(0, RISES * way, 0);
            // Stays at 1 until way passes 0.6875, then drops to 0.
            m_buffName.Alpha = Math.Clamp((1 - way) * TIME / FADES, 0, 1);
        }, () => Node.Active = false, name: "notice");
    }
}
