namespace Ardo.World;

/// <summary>Gives one unit the light of the area in which it stands.</summary>
public sealed class EnvironmentVolumeBasedUnitLightManagement(IReadOnlyList<Renderer> m_targetRenderers, Node m_targetTransform, bool m_staticObject)
{
    /// <summary>Metres beyond the border of its area at which a unit takes the next one's light.</summary>
    const float BORDER = 1;

    EnvironmentManager.InfoSet? m_currentEnviInfoSet;
    UnitLightInfo m_current, m_next;
    float m_duration, m_timeLeft;
    int m_nWeatherMetaId, m_nLit;

    /// <summary>Once a frame. Who never moves only follows the weather.</summary>
    public void Update()
    {
        if (m_timeLeft < m_duration) Blend();
        else if (EnvironmentManager.Instance is { } environment && m_targetTransform.Live() is { } target)
        {
            if (m_currentEnviInfoSet is not { } area || m_nWeatherMetaId != environment.ShownWeatherMetaId || (!m_staticObject && !Holds(area.rtPos, target.Position))) Enter(environment, target.Position);
            else if (m_nLit != m_targetRenderers.Count) Apply(m_next); // it has put something on
        }
    }

    static bool Holds(Rect area, Vector3 place) =>
        new Rect(area.X - BORDER, area.Y - BORDER, area.Width + 2 * BORDER, area.Height + 2 * BORDER).Contains(new(place.X, place.Z));

    /// <summary>The first light is simply there; outside of all areas the last one stays.</summary>
    void Enter(EnvironmentManager environment, Vector3 place)
    {
        if (m_targetRenderers.Count == 0 || environment.GetInfoSet(place) is not { } next) return;
        (m_current, m_next) = (m_next, new(next.enviInfo));
        (m_duration, m_timeLeft) = (m_currentEnviInfoSet is null ? 0 : next.enviInfo.m_envVolumeEnterDuration, 0);
        (m_currentEnviInfoSet, m_nWeatherMetaId) = (next, environment.ShownWeatherMetaId);
        if (m_duration <= 0) Apply(m_next);
    }

    void Blend()
    {
        m_timeLeft = Math.Min(m_timeLeft + Clock.Delta, m_duration);
        Apply(UnitLightInfo.Lerp(m_current, m_next, m_timeLeft / m_duration));
    }

    void Apply(in UnitLightInfo light)
    {
        light.Apply(m_targetRenderers);
        m_nLit = m_targetRenderers.Count;
    }
}
