using System.Diagnostics;

namespace Ardo.Benchmarks;

/// <summary>Base class of all benchmarks. The program finds and runs every class that derives from it.</summary>
abstract class Benchmark
{
    /// <summary>Number of measurements that exceeded their limit.</summary>
    public int Failed { get; private set; }

    public abstract void Run();

    /// <summary>Returns the median duration of a call in milliseconds, after a warm-up.</summary>
    protected static double Median(Action action, int times = 400)
    {
        for (int i = 0; i < times / 4; i++)
            action();
        double[] all = new double[times];
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            all[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(all);
        return all[times / 2];
    }

    /// <summary>Returns the average number of bytes that one call allocates.</summary>
    protected static double Allocated(Action action, int times = 100)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
            action();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)times;
    }

    /// <summary>Prints a figure and whether it stays within its limit.</summary>
    protected void Tell(string what, double figure, string unit, double limit)
    {
        bool kept = figure <= limit;
        Failed += kept ? 0 : 1;
        Console.WriteLine($"  {(kept ? "ok  " : "SLOW")} {what}: {figure:0.###} {unit} (at most {limit:0.###})");
    }

    /// <summary>Prints a figure that has no limit.</summary>
    protected static void Tell(string what, double figure, string unit) => Console.WriteLine($"       {what}: {figure:0.###} {unit}");
}
