using System.Diagnostics;

namespace Ardo.Benchmarks;

/// <summary>One run of the game in real time, on a data folder of its own; in a window where there is a display.</summary>
sealed class GameRun : IDisposable
{
    const double FRAME = 1 / 60.0;

    readonly Window? m_window;
    readonly Stopwatch m_watch = Stopwatch.StartNew();
    double m_last;

    public GameRun(string dataFolder, Window? window = null)
    {
        App.Forget();
        App.System<LogBook>().Output = null;
        App.System<DeviceState>().DataFolder = dataFolder;
        m_window = window;
        m_window?.Attach();
    }

    public double Seconds => m_watch.Elapsed.TotalSeconds;

    /// <summary>Milliseconds that the longest frame took.</summary>
    public double LongestFrame { get; private set; }

    public void Until(Func<bool> isSo, double atMost = 120)
    {
        for (double start = Seconds; !isSo();)
        {
            if (Seconds - start > atMost) throw new TimeoutException(string.Join('\n', App.System<LogBook>().Entries.Select(entry => entry.ToString())));
            double now = Seconds;
            if (m_window is null) App.Loop.Frame(now - m_last);
            else m_window.Frame(now - m_last);
            m_last = now;
            LongestFrame = Math.Max(LongestFrame, (Seconds - now) * 1000);
            double early = now + FRAME - Seconds;
            if (early > 0) Thread.Sleep(TimeSpan.FromSeconds(early));
        }
    }

    public void Dispose()
    {
        App.Loop.End();
        App.Reset.Invoke();
        App.Forget();
    }
}
