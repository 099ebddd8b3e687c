namespace Ardo.Auto;

/// <summary>The player has asked to be taken elsewhere. Once he is there, only the round arrow leads on.</summary>
sealed class AutoTravel
{
    /// <summary>Seconds that the server gets to take him there.</summary>
    const float PATIENCE = 10;

    double m_dUntil;
    bool m_bAsksAgain;

    /// <summary>The travel point; 0 when the server knows the place.</summary>
    (int Point, int Zone) m_goal;

    /// <summary>He is there, or nobody takes him there any more.</summary>
    public bool IsOver => Clock.RealTime > m_dUntil;

    static Data.World World => Data.DataManager.Instance.Access<Data.World>();

    public void Begin(int point = 0, int zoneMetaId = 0) =>
        (m_dUntil, m_goal, m_bAsksAgain) = (Clock.RealTime + PATIENCE, (point, zoneMetaId), false);

    public void End() => (m_dUntil, m_goal, m_bAsksAgain) = (0, default, false);

    /// <summary>The character is somewhere else at once; whether that is the place.</summary>
    public bool Arrive()
    {
        if (IsOver || (m_goal.Point != 0 && m_goal.Zone != World.ZoneMetaID)) return false;
        End();
        return true;
    }

    /// <summary>Another zone has come in between. Nobody has heard his wish on the way here, so he asks again once this one stands.</summary>
    public void OnZoneChanged()
    {
        m_bAsksAgain = m_goal.Point != 0 && !IsOver && World.IsFieldOrTown;
        if (!m_bAsksAgain) End();
    }

    /// <summary>Where he still wants to go; none in most cases.</summary>
    public (int Point, int Zone)? TakePendingGoal()
    {
        (int Point, int Zone)? goal = m_bAsksAgain ? m_goal : null;
        m_bAsksAgain = false;
        return goal;
    }
}
