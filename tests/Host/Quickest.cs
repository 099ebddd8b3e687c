using System.Diagnostics;

namespace Ardo.Host;

/// <summary>Measures work where other programs take their share of the machine.</summary>
public static class Quickest
{
    /// <summary>Repeats the work until one run stays within the limit, and gives the milliseconds of the quickest run.</summary>
    public static double Of(double limit, Action work)
    {
        double best = double.MaxValue;
        for (long start = Stopwatch.GetTimestamp(); best > limit && Stopwatch.GetElapsedTime(start).TotalSeconds < 30;)
        {
            long begin = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        return best;
    }
}
