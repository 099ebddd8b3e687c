namespace Ardo.Engine;

/// <summary>What was clicked last, and where. A quick second press there is meant for it, not for what has come in its place since.</summary>
sealed class MisclickGuard
{
    /// <summary>Seconds until the player has seen what came of a click.</summary>
    const double Glance = 0.5;

    Node? m_target;
    Vector2 m_place = new(float.MinValue);
    double m_time = double.MinValue;
    bool m_gone, m_plays;

    /// <param name="target">None where no window was.</param>
    /// <param name="place">In pixels of the screen.</param>
    public void Take(Node? target, Vector2 place) =>
        (m_target, m_place, m_time, m_gone, m_plays) = (target, place, Clock.RealTime, false, IsSteady(target));

    /// <summary>Whether a press in this circle comes too soon for what lies there now; an answer of the server may have brought it later.</summary>
    public bool IsHasty(TouchArea? met, Vector2 place, float reach)
    {
        if (Vector2.Distance(place, m_place) > reach || !m_gone && ReferenceEquals(met?.Node, m_target))
            return false;
        // Whoever plays knows what comes back there; only what lay over the game has to be out of his mind first.
        bool steady = IsSteady(met?.Node);
        return !(steady && m_plays) && Clock.RealTime - (steady ? m_time : Math.Max(m_time, met?.Since ?? m_time)) <= Glance;
    }

    /// <summary>A press came too soon. Whoever presses on hasn't looked yet; whoever strikes on, or clicks on in the world, means to play.</summary>
    public void Refuse(TouchArea? met)
    {
        if (IsSteady(met?.Node))
            m_plays = true;
        else
            m_time = Clock.RealTime;
    }

    /// <summary>Once a frame: what comes back later is something new.</summary>
    public void Look() => m_gone |= m_target is { ActiveInTree: false };

    /// <summary>What lies at or below this object says something else from now on.</summary>
    public void Renew(Node shown)
    {
        for (Node? node = m_target; node != null && !m_gone; node = node.Parent)
            m_gone = ReferenceEquals(node, shown);
    }

    /// <summary>The world and the buttons of play are never new: the player strikes there again and again.</summary>
    static bool IsSteady(Node? node) => node == null || node.Get<Button>() is { Steady: true };
}
