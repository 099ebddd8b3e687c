using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Asks the system for a display first: opening a window without one ends the whole process.</summary>
static partial class Display
{
    const int Tries = 10;

    /// <summary>Kept for as long as the program runs: a virtual screen starts anew whenever its last client leaves, and refuses others meanwhile.</summary>
    static nint s_connection;

    /// <summary>0 where the system has none.</summary>
    public static nint Connection => s_connection;

    public static bool Exists()
    {
        if (!OperatingSystem.IsLinux() || s_connection != 0)
            return true;
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            return false;
        try
        {
            for (int i = 0; i < Tries && (s_connection = XOpenDisplay(0)) == 0; i++)
                Thread.Sleep(100);
        }
        catch (DllNotFoundException)
        {
            return false;
        }
        return s_connection != 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);
}
