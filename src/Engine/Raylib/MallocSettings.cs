using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Settings of the C library's memory allocation. They matter without a graphics card, since textures are then in main memory.</summary>
static partial class MallocSettings
{
    const int TrimThreshold = -1;
    const int MmapThreshold = -3;
    const int Large = 1 << 18;

    /// <summary>
    /// The C library keeps up to this many free bytes for reuse. With many characters on the screen, requesting the memory from the system in each frame would
    /// take a third of the frame time.
    /// </summary>
    const int OfAFrame = 1 << 22;

    /// <summary>Makes the C library return large blocks to the system as soon as they are freed, which avoids fragmentation.</summary>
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
            // Another C library without these settings is in use.
        }
    }

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int parameter, int value);
}
