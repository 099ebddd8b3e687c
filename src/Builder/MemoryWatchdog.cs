namespace Ardo.Builder;

/// <summary>
/// Runs the garbage collector after every 200 MiB of new memory. On machines with much memory, unused image buffers would otherwise grow to several gigabytes.
/// </summary>
public static class MemoryWatchdog
{
    const long Much = 200 << 20;

    /// <summary>Starts a thread of its own, which runs until the program ends. The thread pool is fully used by the build steps.</summary>
    public static void Start() => new Thread(Watch) { IsBackground = true, Priority = ThreadPriority.AboveNormal }.Start();

    static void Watch()
    {
        for (long kept = 0; ; Thread.Sleep(100))
        {
            kept = Math.Min(kept, GC.GetTotalMemory(false));
            if (GC.GetTotalMemory(false) < kept + Much) continue;
            GC.Collect();
            kept = GC.GetTotalMemory(false);
        }
    }
}
