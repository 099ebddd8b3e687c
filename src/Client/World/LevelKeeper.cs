using Ardo.Options;

namespace Ardo.World;

/// <summary>Notices in the world that the machine can't keep up, and asks for simpler pictures.</summary>
public sealed class LevelKeeper : Component
{
    /// <summary>One long frame is a stall; so many seconds more of them than of others are the machine.</summary>
    const float PATIENCE = 2;

    /// <summary>A new place reads and compiles what it shows.</summary>
    const float SETTLING = 5;

    float m_fHere, m_fSlow;

    protected override void Update()
    {
        if (UnitManager.Instance is not { PC: not null })
        {
            m_fHere = m_fSlow = 0;
            return;
        }
        m_fHere += Clock.RealDelta;
        if (m_fHere < SETTLING) return;
        m_fSlow = Math.Max(0, m_fSlow + (Clock.Busy * FirstLevel.FRAMES > 1 ? Clock.RealDelta : -Clock.RealDelta));
        if (m_fSlow < PATIENCE) return;
        m_fHere = m_fSlow = 0;
        FirstLevel.StepDown();
    }
}
