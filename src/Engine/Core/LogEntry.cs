namespace Ardo.Engine;

/// <summary>A log entry, with the number of times that it was logged.</summary>
public sealed class LogEntry(LogLevel level, string text)
{
    public LogLevel Level { get; } = level;

    public string Text { get; } = text;

    public int Count { get; internal set; } = 1;

    public override string ToString() => Count == 1 ? $"{Level}: {Text}" : $"{Level}: {Text} ({Count} times)";
}
