namespace Ardo.Tests;

/// <summary>Measures time and memory. Takes the minimum of several rounds, since other programs and the runtime can slow down single rounds.</summary>
static class CostMeter
{
    /// <summary>Returns the processor time of `action` in milliseconds. `after` runs after each round and isn't measured.</summary>
    public static double Work(Action action, Action? after = null) => Enumerable.Range(0, 9).Min(_ =>
    {
        TimeSpan before = Environment.CpuUsage.TotalTime;
        action();
        TimeSpan work = Environment.CpuUsage.TotalTime - before;
        after?.Invoke();
        return work.TotalMilliseconds;
    });

    /// <summary>Returns the bytes that `action` allocates, including those that are freed again.</summary>
    public static long Memory(Action action, int rounds = 3) => Enumerable.Range(0, rounds).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
