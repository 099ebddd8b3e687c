using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>How the system's C library deals with memory; where the processor draws, textures lie there.</summary>
static partial class MallocSettings
{
    const int TrimThreshold = -1;
    const int MmapThreshold = -3;
    const int Large = 1 << 18;

    /// <summary>What a frame takes and frees again stays at hand: asking for it each time would cost a third of a crowd's frames.</summary>
    const int OfAFrame = 1 << 22;

    /// <summary>Large blocks go back to the system when they are freed, instead of leaving holes.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(MmapThreshold, Large);
            _ = mallopt(TrimThreshold, OfAFrame);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library: it has its own ways.
        }
    }

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int parameter, int value);
}
