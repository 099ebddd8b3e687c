namespace Ardo.Engine;

/// <summary>Texts by key and language, from a table whose first line contains the languages.</summary>
public sealed class WidgetTexts : EngineSystem
{
    readonly Dictionary<string, string[]> m_texts = [];
    string[] m_languages = [];

    /// <summary>The language of the returned texts. If it is empty or unknown, the table's first language is used.</summary>
    public string Language { get; set; } = "";

    /// <summary>Replaces all texts by those of a table, which is indexed by column and line.</summary>
    public void Load(string?[,] sheet)
    {
        m_texts.Clear();
        m_languages = Line(0);
        for (int line = 1; line < sheet.GetLength(1); line++)
            if (sheet[0, line] is { Length: > 0 } key)
                m_texts[key] = Line(line);

        string[] Line(int line) => [.. Enumerable.Range(1, Math.Max(0, sheet.GetLength(0) - 1)).Select(column => sheet[column, line] ?? "")];
    }

    /// <summary>Returns the text, or the key itself if there is no text.</summary>
    public string Get(string key) =>
        m_texts.TryGetValue(key, out string[]? texts) && texts.Length > 0
            && texts[Language == "" ? 0 : Math.Max(0, Array.IndexOf(m_languages, Language))] is { Length: > 0 } text ? text : key;
}
