namespace Ardo.Engine;

/// <summary>
/// Ignores presses that come right after a click at the same place, if another control has appeared there meanwhile. Such presses were meant for the old
/// control.
/// </summary>
sealed class MisclickGuard
{
    /// <summary>Seconds after a click during which presses on a new control at the same place are ignored.</summary>
    const double Glance = 0.5;

    Node? m_target;
    Vector2 m_place = new(float.MinValue);
    double m_time = double.MinValue;
    bool m_gone, m_plays;

    /// <param name="target">The clicked node; null for the world.</param>
    /// <param name="place">Screen position in pixels.</param>
    public void Take(Node? target, Vector2 place) =>
        (m_target, m_place, m_time, m_gone, m_plays) = (target, place, Clock.RealTime, false, IsSteady(target));

    /// <summary>
    /// Whether a press comes too soon after a click at the same place, or after the appearance of the control that it would hit. The server's answer may show
    /// that control some time after the click.
    /// </summary>
    public bool IsHasty(TouchArea? met, Vector2 place, float reach)
    {
        if (Vector2.Distance(place, m_place) > reach || !m_gone && ReferenceEquals(met?.Node, m_target))
            return false;
        // Presses on skill buttons and the world are only ignored after a click on a window that covered them, since they often follow each other quickly.
        bool steady = IsSteady(met?.Node);
        return !(steady && m_plays) && Clock.RealTime - (steady ? m_time : Math.Max(m_time, met?.Since ?? m_time)) <= Glance;
    }

    /// <summary>
    /// Called for an ignored press. On a window, the press restarts the waiting time. On a skill button or the world, it makes the next press there count,
    /// since the player has noticed that the window is gone.
    /// </summary>
    public void Refuse(TouchArea? met)
    {
        if (IsSteady(met?.Node))
            m_plays = true;
        else
            m_time = Clock.RealTime;
    }

    /// <summary>Called once a frame: notes whether the clicked node has disappeared. If it appears again, it counts as a new control.</summary>
    public void Look() => m_gone |= m_target is { ActiveInTree: false };

    /// <summary>Must be called when this node or one below it shows something else. The clicked node then counts as a new control.</summary>
    public void Renew(Node shown)
    {
        for (Node? node = m_target; node != null && !m_gone; node = node.Parent)
            m_gone = ReferenceEquals(node, shown);
    }

    /// <summary>Whether the node is the world or a button that is pressed repeatedly during play. These never count as new.</summary>
    static bool IsSteady(Node? node) => node == null || node.Get<Button>() is { Steady: true };
}
