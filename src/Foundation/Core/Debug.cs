using System.Diagnostics;

namespace Ardo.Core;

/// <summary>
/// The game's own diagnostics. Calls cost nothing and do nothing unless the client is built with
/// <c>-p:Diagnostics=true</c>; then they go to the standard error stream.
/// </summary>
public static class Debug
{
    internal const string ON = "DIAGNOSTICS";

    [Conditional(ON)]
    public static void Log(params object?[] args) => Write("", Message(args));

    [Conditional(ON)]
    public static void LogWarning(params object?[] args) => Write("warning: ", Message(args));

    [Conditional(ON)]
    public static void LogError(params object?[] args) => Write("error: ", Message(args));

    [Conditional(ON)]
    public static void LogFormat(string format, params object?[] args) => Write("", Format(format, args));

    [Conditional(ON)]
    public static void LogWarningFormat(string format, params object?[] args) => Write("warning: ", Format(format, args));

    [Conditional(ON)]
    public static void LogErrorFormat(string format, params object?[] args) => Write("error: ", Format(format, args));

    [Conditional(ON)]
    public static void LogErrorFormat(Color color, string format, params object?[] args) => Write("error: ", Format(format, args));

    [Conditional(ON)]
    public static void LogException(Exception exception) => Write("error: ", exception.ToString());

    [Conditional(ON)]
    public static void Assert(bool condition)
    {
        if (!condition) Write("assertion failed: ", Environment.StackTrace);
    }

    [Conditional(ON)]
    public static void DrawLine(Vector3 start, Vector3 end, Color color = default, float duration = 0, bool depthTest = true)
    {
    }

    [Conditional(ON)]
    public static void DrawRay(Vector3 start, Vector3 direction, Color color = default, float duration = 0, bool depthTest = true)
    {
    }

    public static string ColorStartTag(Color color) => "";

    public static string ColorEndTag() => "";

    public static string ColorDecoratedString(Color color, string text) => "";

    static string Message(object?[] args) => string.Concat(args);

    static string Format(string format, object?[] args)
    {
        try
        {
            return string.Format(format, args);
        }
        catch (FormatException)
        {
            return format + Message(args);
        }
    }

    static void Write(string level, string text) => Console.Error.WriteLine(level + text);
}
