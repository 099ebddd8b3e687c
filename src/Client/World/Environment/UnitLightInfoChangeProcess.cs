namespace Ardo.World;

/// <summary>Changes a unit's light from that of one area to that of the next, over the next area's transition time.</summary>
public sealed class UnitLightInfoChangeProcess
{
    readonly UnitLightInfo m_current, m_next;
    readonly Action m_complateCallback;

    float m_duration, m_timeLeft;

    public UnitLightInfoChangeProcess(
        List<Renderer> targetUnitRenders, EnvironmentInfo current, EnvironmentInfo next, Action compateCallback)
    {
        (m_current, m_next, m_complateCallback) = (new(current, targetUnitRenders), new(next, targetUnitRenders), compateCallback);
        m_duration = next.EnvVolumeEnterDuration;
        if (!IsProcessing) Show(1);
    }

    public bool IsProcessing => m_duration > m_timeLeft;

    public void Update()
    {
        if (!IsProcessing) return;
        m_timeLeft = Math.Min(m_timeLeft + Clock.Delta, m_duration);
        Show(m_timeLeft / m_duration);
    }

    /// <summary>Stops the change. The light stays as it is.</summary>
    public void Release() => m_duration = 0;

    void Show(float part)
    {
        UnitLightInfo.Lerp(m_current, m_next, part).Apply();
        if (!IsProcessing) m_complateCallback();
    }
}
