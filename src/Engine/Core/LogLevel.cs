/*
 * Grades log entries by severity, rising from Info to Error.
 */
namespace Ardo.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
