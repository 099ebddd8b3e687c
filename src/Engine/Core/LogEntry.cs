namespace Ardo.Engine;

/// <summary>One message, or one kind of contained exception, with how often it came.</summary>
public sealed class LogEntry(LogLevel level, string text)
{
    public LogLevel Level { get; } = level;

    public string Text { get; } = text;

    public int Count { get; internal set; } = 1;

    public override string ToString() => Count == 1 ? $"{Level}: {Text}" : $"{Level}: {Text} ({Count} times)";
}
