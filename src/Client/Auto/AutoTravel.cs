namespace Ardo.Auto;

/// <summary>A journey that the player has started by hand, until the character arrives.</summary>
sealed class AutoTravel
{
    /// <summary>Seconds to wait for the server before the journey counts as failed.</summary>
    const float PATIENCE = 10;

    double m_dUntil;
    bool m_bAsksAgain;

    /// <summary>The travel point and its zone. The point is 0 if only the server knows the destination.</summary>
    (int Point, int Zone) m_goal;

    /// <summary>Whether the character has arrived or the journey has failed.</summary>
    public bool IsOver => Clock.RealTime > m_dUntil;

    static Data.World World => Data.DataManager.Instance.Access<Data.World>();

    public void Begin(int point = 0, int zoneMetaId = 0) =>
        (m_dUntil, m_goal, m_bAsksAgain) = (Clock.RealTime + PATIENCE, (point, zoneMetaId), false);

    public void End() => (m_dUntil, m_goal, m_bAsksAgain) = (0, default, false);

    /// <summary>Called when the character has been moved to another place. Returns whether that is the destination of the journey.</summary>
    public bool Arrive()
    {
        if (IsOver || (m_goal.Point != 0 && m_goal.Zone != World.ZoneMetaID)) return false;
        End();
        return true;
    }

    /// <summary>
    /// Called after a zone change. If the new zone isn't the destination, the request to travel was lost during the change. It is then sent again once the zone
    /// is loaded.
    /// </summary>
    public void OnZoneChanged()
    {
        m_bAsksAgain = m_goal.Point != 0 && !IsOver && World.IsFieldOrTown;
        if (!m_bAsksAgain) End();
    }

    /// <summary>
    /// Returns the destination if the request to travel there has to be sent again, and null otherwise. Each destination is returned only once.
    /// </summary>
    public (int Point, int Zone)? TakePendingGoal()
    {
        (int Point, int Zone)? goal = m_bAsksAgain ? m_goal : null;
        m_bAsksAgain = false;
        return goal;
    }
}
