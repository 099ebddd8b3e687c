/*
 * Turns arguments into one text and sends it to one of two outputs: Write puts diagnostic messages
 * on standard error, while Tell hands warnings, errors, exceptions and failed assertions to the
 * engine's log, all at warning level. The Conditional attributes decide by the symbols of the
 * calling code whether a call is compiled at all. A dropped call doesn't evaluate its arguments
 * either, so these must not do work that the program needs.
 */
using System.Diagnostics;

namespace Ardo.Core;

/// <summary>Logging for developers. Warnings and errors are only compiled into debug builds; other messages only with <c>-p:Diagnostics=true</c>.</summary>
public static class Debug
{
    internal const string ON = "DIAGNOSTICS", FOR_DEVELOPERS = "DEBUG";

    [Conditional(ON)]
    public static void Log(params object?[] args) => Write(Message(args));

    [Conditional(FOR_DEVELOPERS)]
    public static void LogWarning(params object?[] args) => Tell(Message(args));

    [Conditional(FOR_DEVELOPERS)]
    public static void LogError(params object?[] args) => Tell(Message(args));

    [Conditional(ON)]
    public static void LogFormat(string format, params object?[] args) => Write(Format(format, args));

    [Conditional(FOR_DEVELOPERS)]
    public static void LogWarningFormat(string format, params object?[] args) => Tell(Format(format, args));

    [Conditional(FOR_DEVELOPERS)]
    public static void LogErrorFormat(string format, params object?[] args) => Tell(Format(format, args));

    /// <summary>
    /// The colour is accepted but has no effect on the output.
    /// </summary>
    [Conditional(FOR_DEVELOPERS)]
    public static void LogErrorFormat(Color color, string format, params object?[] args) => Tell(Format(format, args));

    [Conditional(FOR_DEVELOPERS)]
    public static void LogException(Exception exception) => Tell(exception.ToString());

    [Conditional(FOR_DEVELOPERS)]
    public static void Assert(bool condition)
    {
        // Only reports, with the call stack; execution goes on after a failed condition.
        if (!condition) Tell("This should hold: " + Environment.StackTrace);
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

    /// <summary>
    /// Joins without separators, and null counts as empty: "a", null and 3 give "a3".
    /// </summary>
    static string Message(object?[] args) => string.Concat(args);

    static string Format(string format, object?[] args)
    {
        try
        {
            return string.Format(format, args);
        }
        catch (FormatException)
        {
            // A bad format must not make logging throw. "{0} {1}" with only the value 5 becomes
            // "{0} {1}5", so the value still shows.
            return format + Message(args);
        }
    }

    static void Write(string text) => Console.Error.WriteLine(text);

    static void Tell(string text) => Engine.Log.Warning(text);
}
