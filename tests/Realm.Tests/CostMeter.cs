namespace Ardo.Tests;

/// <summary>What something takes by itself: the least of some rounds, since the machine and the runtime have other things to do too.</summary>
static class CostMeter
{
    /// <summary>Milliseconds of work, not of waiting. What follows each round isn't counted.</summary>
    public static double Work(Action action, Action? after = null) => Enumerable.Range(0, 9).Min(_ =>
    {
        TimeSpan before = Environment.CpuUsage.TotalTime;
        action();
        TimeSpan work = Environment.CpuUsage.TotalTime - before;
        after?.Invoke();
        return work.TotalMilliseconds;
    });

    /// <summary>Bytes that are asked for, however soon they are let go.</summary>
    public static long Memory(Action action) => Enumerable.Range(0, 3).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
