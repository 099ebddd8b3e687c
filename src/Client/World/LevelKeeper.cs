using Ardo.Options;

namespace Ardo.World;

/// <summary>Notices in the world whether the machine keeps up, and asks for simpler or richer pictures.</summary>
public sealed class LevelKeeper : Component
{
    LevelFinder? m_finder;

    protected override void Update()
    {
        m_finder ??= new(FirstLevel.Held, FirstLevel.Most);
        // Behind a menu or asleep the machine has nothing to draw.
        if (UnitManager.Instance is not { PC: not null } || CameraHandler.Instance is not { MainCamera.Enabled: true })
        {
            m_finder.Settle();
            return;
        }
        m_finder.Follow(Clock.RealDelta, Clock.Busy * Clock.FrameRate > 1);
        FirstLevel.Take(m_finder.Level, m_finder.Held);
    }
}
