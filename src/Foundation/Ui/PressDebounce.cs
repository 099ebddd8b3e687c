namespace Ardo.Ui;

/// <summary>Ignores the second click of a double click. For buttons that change their function after a click or cost something each time.</summary>
public struct PressDebounce
{
    const double HABIT = 0.5;

    double m_until;

    /// <summary>Returns whether this click counts; false if it follows too quickly on the last one.</summary>
    public bool Take()
    {
        if (Clock.RealTime < m_until) return false;
        m_until = Clock.RealTime + HABIT;
        return true;
    }
}
