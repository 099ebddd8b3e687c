/*
 * Calls an action once the time passed, plus Wait.Slack, reaches the given seconds.
 */
namespace Ardo.Engine;

sealed class Timer(Component owner, float seconds, Action action, bool realTime, bool repeated) : Routine(owner)
{
    double m_due = Now(realTime) + seconds;

    static double Now(bool real) => (real ? App.Loop.Clock.RealTime : App.Loop.Clock.Time) + Wait.Slack;

    private protected override void Run()
    {
        double now = Now(realTime) + Wait.Slack;
        // After 0.25 s, a repeated 0.1 s timer calls twice; with zero seconds, BitIncrement ends
        // the loop after one call.
        while (!Done && m_due <= now)
        {
            if (!repeated)
                Stop();
            else
                m_due = seconds > 0 ? m_due + seconds : double.BitIncrement(now);
            action();
        }
    }
}
