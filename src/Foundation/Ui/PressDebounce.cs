namespace Ardo.Ui;

/// <summary>
/// Ignores the second click of a double click, for buttons that undo their own effect or cost something at the next click. Not needed if the first click shows
/// another button in the same place, or another action on the same button (<see cref="ActionButtons"/>).
/// </summary>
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
