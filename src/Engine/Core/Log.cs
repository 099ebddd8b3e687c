namespace Ardo.Engine;

/// <summary>Messages for those who look after the game. Never write a password or a key here.</summary>
public static class Log
{
    /// <summary>What was written so far, the oldest first.</summary>
    public static LogEntry[] Entries => App.System<LogBook>().Entries;

    public static void Info(string text) => App.System<LogBook>().Write(LogLevel.Info, text);

    /// <summary>Something is missing or odd, and the game goes on without it.</summary>
    public static void Warning(string text) => App.System<LogBook>().Write(LogLevel.Warning, text);

    public static void Error(string text) => App.System<LogBook>().Write(LogLevel.Error, text);

    /// <summary>An exception that ended one callback only.</summary>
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
