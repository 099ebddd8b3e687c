using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Checks whether there is a display before a window is opened, since opening a window without one would end the process.</summary>
static partial class Display
{
    const int Tries = 10;

    /// <summary>
    /// Connection to the X server. It stays open until the program ends, since a virtual X server restarts when its last client disconnects, and refuses
    /// connections meanwhile.
    /// </summary>
    static nint s_connection;

    /// <summary>Connection to the X server; 0 if there is none.</summary>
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
