using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>What has happened in the last steps of a random game, and the random numbers of the present step.</summary>
/// <remarks>Each step has random numbers of its own, so that a game can also be played without some of its steps.</remarks>
sealed class StepLog(int seed)
{
    const int MaxLines = 150, MaxText = 240;

    readonly Queue<string> m_lines = [];

    public int Seed => seed;

    /// <summary>The random numbers of the present step.</summary>
    public Random Random { get; private set; } = new(seed);

    /// <summary>The number of the present step; -1 while the game is being prepared.</summary>
    public int Step { get; private set; } = -1;

    public IEnumerable<string> Lines => m_lines;

    public void Begin(int step) => (Step, Random) = (step, new(Mix(step)));

    public void Note(string line)
    {
        m_lines.Enqueue($"{Step,5} {line}");
        if (m_lines.Count > MaxLines)
            m_lines.Dequeue();
    }

    /// <summary>Returns true once in this many calls on average.</summary>
    public bool OneIn(int number) => Random.Next(number) == 0;

    /// <summary>Returns a random element; the default value if there is none.</summary>
    public T? Pick<T>(IEnumerable<T> all)
    {
        T[] list = [.. all];
        return list.Length == 0 ? default : list[Random.Next(list.Length)];
    }

    /// <summary>Returns a random element, heavier ones more often; the default value if there is none.</summary>
    public T? Pick<T>(IEnumerable<T> all, Func<T, int> weight)
    {
        T[] list = [.. all];
        int at = Random.Next(Math.Max(1, list.Sum(weight)));
        return list.FirstOrDefault(one => (at -= weight(one)) < 0);
    }

    /// <summary>Returns random letters for a name.</summary>
    public string Letters(int count) => new([.. Enumerable.Range(0, count).Select(_ => (char)Random.Next('a', 'z' + 1))]);

    /// <summary>Returns the fields of a record that have a value.</summary>
    public static string TextOf(Record record)
    {
        string text = string.Join(' ', record.GetRecordType().Fields.Select(field => (field.Name, Text: TextOf(record.GetField(field.Index))))
            .Where(field => field.Text is not ("" or "0" or "False")).Select(field => $"{field.Name}={field.Text}"));
        return text.Length > MaxText ? text[..MaxText] + "…" : text;
    }

    /// <summary>
    /// Returns a seed for a step. Its bits are mixed, since <see cref="Random"/> gives related numbers for seeds at equal distances: players would do the same
    /// again and again, and other things never.
    /// </summary>
    int Mix(int step)
    {
        ulong bits = unchecked((((ulong)(uint)seed << 32) | (uint)step) * 0x9E3779B97F4A7C15);
        bits = unchecked((bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9);
        bits = unchecked((bits ^ (bits >> 27)) * 0x94D049BB133111EB);
        return (int)(bits >> 33);
    }

    static string TextOf(object? value) => value switch
    {
        null => "",
        string text => text,
        Record record => $"({TextOf(record)})",
        System.Collections.IEnumerable all when string.Join(',', all.Cast<object?>().Select(TextOf)) is var text => text == "" ? "" : $"[{text}]",
        _ => $"{value}",
    };
}
