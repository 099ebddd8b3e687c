namespace Ardo.Builder;

/// <summary>Clears used buffers away early. On a machine with much memory they would pile up to several gigabytes before anybody did.</summary>
public static class MemoryWatchdog
{
    const long Much = 200 << 20;

    /// <summary>Goes on until the program ends, on a thread of its own, as all others are busy.</summary>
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
