namespace Ardo.Engine;

/// <summary>Texts by key and language, from a sheet whose first line names the languages.</summary>
public sealed class WidgetTexts : EngineSystem
{
    readonly Dictionary<string, string[]> m_texts = [];
    string[] m_languages = [];

    /// <summary>The column that is read; an unknown one stands for the first.</summary>
    public string Language { get; set; } = "";

    /// <summary>Takes a sheet in the place of the last one: columns first, then lines.</summary>
    public void Load(string?[,] sheet)
    {
        m_texts.Clear();
        m_languages = Line(0);
        for (int line = 1; line < sheet.GetLength(1); line++)
            if (sheet[0, line] is { Length: > 0 } key)
                m_texts[key] = Line(line);

        string[] Line(int line) => [.. Enumerable.Range(1, Math.Max(0, sheet.GetLength(0) - 1)).Select(column => sheet[column, line] ?? "")];
    }

    /// <summary>The text, or the key itself where there is none.</summary>
    public string Get(string key) =>
        m_texts.TryGetValue(key, out string[]? texts) && texts.Length > 0
            && texts[Language == "" ? 0 : Math.Max(0, Array.IndexOf(m_languages, Language))] is { Length: > 0 } text ? text : key;
}
