namespace Ardo.Ui;

/// <summary>For a button that does something else after each press, or does the same again for a price: of two quick ones only the first counts.</summary>
public struct PressDebounce
{
    const double HABIT = 0.5;

    double m_until;

    /// <summary>False for the second of them.</summary>
    public bool Take()
    {
        if (Clock.RealTime < m_until) return false;
        m_until = Clock.RealTime + HABIT;
        return true;
    }
}
