using System.Diagnostics;

namespace Ardo.Realm.Net;

/// <summary>The realm's log. The same line is written at most once a minute, so that nobody can flood the log.</summary>
static class RealmLog
{
    const int MaxKnown = 1000;

    static readonly TimeSpan s_pause = TimeSpan.FromMinutes(1);
    static readonly Dictionary<string, long> s_told = [];

    public static void Write(string line)
    {
        lock (s_told)
        {
            if (s_told.TryGetValue(line, out long told) && Stopwatch.GetElapsedTime(told) < s_pause)
                return;
            if (s_told.Count >= MaxKnown)
                s_told.Clear();
            s_told[line] = Stopwatch.GetTimestamp();
        }
        try
        {
            Console.Error.WriteLine("realm: " + line);
        }
        catch (IOException)
        {
            // The terminal of the client that started the realm is closed, so nobody can read the log.
        }
    }
}
