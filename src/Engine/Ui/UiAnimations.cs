/*
 * Keeps each animation listed once and moves it in the Routines phase until Move returns false or
 * throws, or its component is destroyed.
 */
namespace Ardo.Engine;

/// <summary>Advances the running UI animations once a frame.</summary>
sealed class UiAnimations : EngineSystem
{
    readonly List<IUiAnimation> m_moving = [];

    public void Add(IUiAnimation motion)
    {
        if (!m_moving.Contains(motion))
            m_moving.Add(motion);
    }

    public override void Run(Phase phase)
    {
        if (phase != Phase.Routines)
            return;
        // Runs backwards so that removing the current entry skips none; animations added during
        // Move land at the end and wait for the next run.
        for (int i = m_moving.Count - 1; i >= 0; i--)
        {
            IUiAnimation motion = m_moving[i];
            if (!Goes(motion))
                m_moving.Remove(motion);
        }
    }

    static bool Goes(IUiAnimation motion)
    {
        try
        {
            return motion is not Component { Destroyed: true } && motion.Move(Clock.RealDelta);
        }
        catch (Exception e)
        {
            Log.Fault(e, motion, "motion");
            return false;
        }
    }
}
