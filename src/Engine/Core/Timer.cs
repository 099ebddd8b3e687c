namespace Ardo.Engine;

sealed class Timer(Component owner, float seconds, Action action, bool realTime, bool repeated) : Routine(owner)
{
    double _due = Now(realTime) + seconds;

    static double Now(bool real) => (real ? App.Loop.Clock.RealTime : App.Loop.Clock.Time) + Wait.Slack;

    private protected override void Run()
    {
        double now = Now(realTime) + Wait.Slack;
        while (!Done && _due <= now)
        {
            if (!repeated)
                Stop();
            else
                _due = seconds > 0 ? _due + seconds : double.BitIncrement(now);
            action();
        }
    }
}
