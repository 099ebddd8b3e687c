namespace Ardo.Engine;

/// <summary>The log of one run of the engine. A repeated warning or error is stored once, with a count.</summary>
sealed class LogBook : EngineSystem
{
    const int MostKept = 10_000;

    readonly Dictionary<string, LogEntry> m_known = [];
    readonly List<LogEntry> m_entries = [];

    /// <summary>Receives each entry as soon as it is logged. Null for no output: tests read the entries instead.</summary>
    public TextWriter? Output { get; set; } = Console.Error;

    public LogEntry[] Entries
    {
        get
        {
            lock (m_entries)
                return [.. m_entries];
        }
    }

    public void Write(LogLevel level, string text)
    {
        lock (m_entries)
        {
            if (level != LogLevel.Info && m_known.TryGetValue(text, out LogEntry? known))
            {
                known.Count++;
                if (known.Count is 10 or 100 or 1000)
                    Print($"{known.Count} times so far: {FirstLine(text)}");
                return;
            }
            LogEntry entry = new(level, text);
            if (level != LogLevel.Info)
                m_known[text] = entry;
            if (m_entries.Count < MostKept)
                m_entries.Add(entry);
            Print(entry);
        }
    }

    /// <summary>Returns all errors so far and removes them from the log.</summary>
    public LogEntry[] TakeErrors()
    {
        lock (m_entries)
        {
            LogEntry[] errors = [.. m_known.Values.Where(entry => entry.Level == LogLevel.Error)];
            foreach (LogEntry error in errors)
                m_known.Remove(error.Text);
            m_entries.RemoveAll(entry => entry.Level == LogLevel.Error);
            return errors;
        }
    }

    void Print(object line)
    {
        try
        {
            Output?.WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal in which the game was started is closed, so nobody can read the log.
        }
    }

    static string FirstLine(string text) => text.Split('\n', 2)[0];
}
