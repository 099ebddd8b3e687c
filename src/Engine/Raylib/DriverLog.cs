using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Brings the complaints of the drawing library into the game's own log.</summary>
static unsafe class DriverLog
{
    public static void Follow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments).Trim();
        if (level >= (int)TraceLogLevel.Error)
            Log.Error(message);
        else
            Log.Warning(message);
    }
}
