namespace Ardo.Engine;

/// <summary>The messages of one run. Equal warnings and errors stand there once, with their number.</summary>
sealed class LogBook : EngineSystem
{
    const int MostKept = 10_000;

    readonly Dictionary<string, LogEntry> _known = [];
    readonly List<LogEntry> _entries = [];

    /// <summary>Where each message is written as it comes; a test reads the entries instead.</summary>
    public TextWriter? Output { get; set; } = Console.Error;

    public LogEntry[] Entries
    {
        get
        {
            lock (_entries)
                return [.. _entries];
        }
    }

    public void Write(LogLevel level, string text)
    {
        lock (_entries)
        {
            if (level != LogLevel.Info && _known.TryGetValue(text, out LogEntry? known))
            {
                known.Count++;
                if (known.Count is 10 or 100 or 1000)
                    Output?.WriteLine($"{known.Count} times so far: {FirstLine(text)}");
                return;
            }
            LogEntry entry = new(level, text);
            if (level != LogLevel.Info)
                _known[text] = entry;
            if (_entries.Count < MostKept)
                _entries.Add(entry);
            Output?.WriteLine(entry);
        }
    }

    /// <summary>Gives the errors so far and forgets them.</summary>
    public LogEntry[] TakeErrors()
    {
        lock (_entries)
        {
            LogEntry[] errors = [.. _known.Values.Where(entry => entry.Level == LogLevel.Error)];
            foreach (LogEntry error in errors)
                _known.Remove(error.Text);
            _entries.RemoveAll(entry => entry.Level == LogLevel.Error);
            return errors;
        }
    }

    static string FirstLine(string text) => text.Split('\n', 2)[0];
}
