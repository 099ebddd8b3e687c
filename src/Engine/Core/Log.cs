namespace Ardo.Engine;

/// <summary>The game's log. Never write a password or a key to it.</summary>
public static class Log
{
    /// <summary>All entries so far, the oldest first.</summary>
    public static LogEntry[] Entries => App.System<LogBook>().Entries;

    public static void Info(string text) => App.System<LogBook>().Write(LogLevel.Info, text);

    /// <summary>Logs that something is missing or invalid, and that the game goes on without it.</summary>
    public static void Warning(string text) => App.System<LogBook>().Write(LogLevel.Warning, text);

    public static void Error(string text) => App.System<LogBook>().Write(LogLevel.Error, text);

    /// <summary>Logs an exception that a single callback has thrown.</summary>
    public static void Fault(Exception e, object? where, string? what = null)
    {
        string place = where switch
        {
            Component component => component.FullName,
            Node node => node.Path,
            null => "static",
            _ => where.GetType().Name,
        };
        Error($"{place}, {what}: {e}");
    }
}
