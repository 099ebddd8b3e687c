namespace Ardo.Builder;

/// <summary>
/// Runs the garbage collector after every 200 MiB of new memory. On machines with much memory, unused image buffers would otherwise grow to several gigabytes.
/// </summary>
public static class MemoryWatchdog
{
    const long Much = 200 << 20;

    /// <summary>Starts the watchdog on a thread of its own, because the build steps use the whole thread pool. It runs until the program ends.</summary>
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
