using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Brings the complaints of the drawing library into the game's own log.</summary>
static unsafe class DriverLog
{
    /// <summary>No OpenGL at all, too old a version, no fitting format of pixels.</summary>
    static readonly string[] s_noWindow = ["Error: 65542", "Error: 65543", "Error: 65545"];

    static string? s_lastWords;

    /// <summary>Until <see cref="Opened"/> a driver that can't draw ends the program with this line: the library would go on and crash.</summary>
    public static void Follow(string lastWords)
    {
        s_lastWords = lastWords;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    public static void Opened() => s_lastWords = null;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments).Trim();
        if (s_lastWords is { } words && s_noWindow.Any(message.Contains))
        {
            Console.Error.WriteLine(words);
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Error)
            Log.Error(message);
        else
            Log.Warning(message);
    }
}
