namespace Ardo.Ui;

/// <summary>On a button that only wants to hear that one has read something: the keys that turn the pages of a talk press it, too.</summary>
public sealed class PassedByKeys : Component
{
    /// <summary>Seconds before that. Whoever turns pages in haste hasn't seen what came after the last one.</summary>
    const float GLANCE = 0.5f;

    double m_since;

    public bool IsSeen => Clock.RealTime - m_since > GLANCE;

    protected override void OnEnabled() => m_since = Clock.RealTime;
}
