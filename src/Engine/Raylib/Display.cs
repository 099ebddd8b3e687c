using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Asks the system for a display first: opening a window without one ends the whole process.</summary>
static partial class Display
{
    public static bool Exists()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        try
        {
            nint display = XOpenDisplay(0);
            if (display != 0)
                _ = XCloseDisplay(display);
            return display != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
