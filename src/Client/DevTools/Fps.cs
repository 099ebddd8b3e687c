/*
 * Counts updates and publishes their rate in Value, which DevUI polls.
 */
namespace Ardo.DevTools;

/// <summary>Measures the frame rate every second.</summary>
public sealed class Fps : SingletonMB<Fps>
{
    const double INTERVAL = 1;

    double m_dSince;
    int m_nFrames;

    /// <summary>Frames per second.</summary>
    public int Value { get; private set; }

    protected override void Update()
    {
        m_nFrames++;
        double past = Clock.RealTime - m_dSince;
        if (past < INTERVAL) return;
        // Uses the measured span instead of INTERVAL: 63 frames in 1.05 seconds give 60.
        Value = (int)Math.Round(m_nFrames / past);
        (m_dSince, m_nFrames) = (Clock.RealTime, 0);
    }
}
