using Ardo.Options;

namespace Ardo.World;

/// <summary>Measures in the game world whether the device is fast enough, and lowers or raises the graphics level.</summary>
public sealed class AdaptiveGraphics : Component
{
    GraphicsLevelFinder? m_finder;

    protected override void Update()
    {
        if (!AutoGraphicsLevel.IsOn)
        {
            m_finder = null;
            return;
        }
        // When the player restores the defaults, the level changes, and the search begins again from there.
        if (m_finder is null || m_finder.Level != AutoGraphicsLevel.Level) m_finder = new(AutoGraphicsLevel.ProvenLevel, AutoGraphicsLevel.Most);
        // While a menu covers the world or the device sleeps, the frame rate says nothing about the device's speed.
        if (UnitManager.Instance is not { PC: not null } || CameraHandler.Instance is not { MainCamera.Enabled: true })
        {
            m_finder.Settle();
            return;
        }
        m_finder.Follow(Clock.RealDelta, Clock.WorkTime * Clock.FrameRate > 1);
        AutoGraphicsLevel.Apply(m_finder.Level, m_finder.ProvenLevel);
    }
}
