using Ardo.Options;

namespace Ardo.World;

/// <summary>Notices in the world whether the machine keeps up, and asks for simpler or richer pictures.</summary>
public sealed class AdaptiveGraphics : Component
{
    GraphicsLevelFinder? m_finder;

    protected override void Update()
    {
        m_finder ??= new(AutoGraphicsLevel.ProvenLevel, AutoGraphicsLevel.Most);
        // Behind a menu or asleep the machine has nothing to draw.
        if (UnitManager.Instance is not { PC: not null } || CameraHandler.Instance is not { MainCamera.Enabled: true })
        {
            m_finder.Settle();
            return;
        }
        m_finder.Follow(Clock.RealDelta, Clock.WorkTime * Clock.FrameRate > 1);
        AutoGraphicsLevel.Apply(m_finder.Level, m_finder.ProvenLevel);
    }
}
