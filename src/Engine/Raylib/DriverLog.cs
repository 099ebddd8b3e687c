using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Writes messages of the graphics library to the game's log.</summary>
static unsafe class DriverLog
{
    /// <summary>Errors after which no window can be opened: no OpenGL, a version that is too old, or no suitable pixel format.</summary>
    static readonly string[] s_noWindow = ["Error: 65542", "Error: 65543", "Error: 65545"];

    static string? s_lastWords;

    /// <summary>
    /// Starts logging. Until <see cref="Opened"/> is called, an error after which no window can be opened prints lastWords and ends the program, since the
    /// library would crash.
    /// </summary>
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
