/*
 * Starts a delay when a press begins and runs the long action when it ends, or the short one if
 * the finger lifts first.
 */
namespace Ardo.Ui;

/// <summary>Tells a short press from a long one, which counts while the finger is still down.</summary>
public sealed class PressChecker : Component
{
    public float m_fThresholdTime = 1;

    Action? m_shortAction;
    Action? m_longAction;
    Routine? m_coCount;

    public void OnStartPress(Action? shortAction, Action? longAction)
    {
        OnStopCount();
        (m_shortAction, m_longAction) = (shortAction, longAction);
        m_coCount = After(m_fThresholdTime, () => Run(m_longAction));
    }

    public void OnEndPress()
    {
        OnStopCount();
        Run(m_shortAction);
    }

    public void OnStopCount() => m_coCount?.Stop();

    public bool IsPressing() => m_coCount is { Done: false };

    protected override void OnDisabled() => OnStopCount();

    void Run(Action? action)
    {
        (m_shortAction, m_longAction) = (null, null);
        // Both fields are already null here, so a release after a long press runs nothing, and the
        // action itself may start a new press.
        action?.Invoke();
    }
}
