/*
 * OnStartPress stores two actions and starts a routine that measures the hold. The routine runs
 * the long action once the threshold is passed; an earlier OnEndPress stops it and chooses by the
 * measured time.
 */
namespace Ardo.Ui;

/// <summary>Distinguishes short presses from long ones. A long press is reported while the button is still held.</summary>
public sealed class PressChecker : Component
{
    public float m_fThresholdTime = 1;

    float m_fPressTime;
    Action? m_shortAction;
    Action? m_longAction;
    Routine? m_coCount;

    public void OnStartPress(Action? shortAction, Action? longAction)
    {
        OnStopCount();
        (m_shortAction, m_longAction) = (shortAction, longAction);
        m_coCount = StartRoutine(coCount());
    }

    public void OnEndPress()
    {
        OnStopCount();
        Action? action = m_fPressTime < m_fThresholdTime ? m_shortAction : m_longAction;
        m_fPressTime = 0;
        // If the routine has already reported a long press, both actions are null and nothing runs
        // twice.
        Run(action);
    }

    public void OnStopCount() => m_coCount?.Stop();

    public bool IsPressing() => m_coCount is { Done: false };

    protected override void OnDisabled() => OnStopCount();

    IEnumerator coCount()
    {
        for (m_fPressTime = 0; m_fPressTime <= m_fThresholdTime; m_fPressTime += Clock.Delta) yield return null;
        Run(m_longAction);
    }

    /// <summary>
    /// Clears the stored actions before the call, so that the action can start a new press without
    /// losing its actions.
    /// </summary>
    void Run(Action? action)
    {
        (m_shortAction, m_longAction) = (null, null);
        action?.Invoke();
    }
}
