/*
 * Each frame, Update turns the time since the cycle began into a phase: up to 1 the opacity rises
 * to m_MaxAlpha, after that it falls towards m_MinAlpha.
 */
namespace Ardo.Ui;

/// <summary>Makes a widget pulse by changing its opacity.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class TweeningAlpha : Component
{
    public Widget m_Target = null!;
    public float m_Time = 1;
    public float m_MaxAlpha = 1;
    public float m_MinAlpha = 0.1f;

    float m_fTick;
    float m_fRate;

    protected override void Start()
    {
        if (m_Time <= 0) m_Time = 1;
        m_fRate = 1 / m_Time;
    }

    protected override void Update()
    {
        // With the default values, a tick of 0.75 gives 1.5, so the opacity is 0.1 + 0.5 * 0.9 =
        // 0.55.
        float way = m_fRate * m_fTick * 2;
        m_Target.Alpha = way <= 1 ? way * m_MaxAlpha : m_MinAlpha + ((2 - way) * (m_MaxAlpha - m_MinAlpha));
        if (m_fTick > m_Time) m_fTick = 0;
        m_fTick += Clock.Delta;
    }
}
