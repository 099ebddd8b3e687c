using System.Globalization;
using Ardo.Data;

namespace Ardo.CutScenes;

/// <summary>The subtitles of a film, sorted by time. Each subtitle is followed by an empty entry at the time when it ends.</summary>
public sealed class SMIModel
{
    readonly List<int> m_TimeLine = [];
    readonly List<string> m_Subtitles = [];

    /// <summary>Index of the last subtitle found. The next search starts there, since films mostly play forward.</summary>
    int m_Index;

    /// <summary>Loads the subtitles of a film. Until they are loaded, or if there are none, the film has no subtitles.</summary>
    public async void Init(string path)
    {
        try
        {
            if (await CSVLoader.Load<MovieSMI>(path) is { } rows) Set(rows);
        }
        catch (Exception e) when (e is IOException or FormatException or InvalidCastException)
        {
            Log.Warning($"The lines of the film {path} can't be read: {e.Message}");
        }
    }

    internal void Set(IEnumerable<MovieSMI> rows)
    {
        m_Index = 0;
        m_TimeLine.Clear();
        m_Subtitles.Clear();
        Add("0", "");
        foreach (MovieSMI row in rows)
        {
            Add(row.StartTime, int.TryParse(row.Text, out int text) ? LocalizeText.Translation(text) : row.Text);
            Add(row.EndTime, "");
        }
    }

    /// <summary>Returns the subtitle at a time in milliseconds; empty if there is none.</summary>
    public string GetSubtitle(int seek)
    {
        int next = seek < 0 ? -1 : m_TimeLine.FindIndex(Math.Max(m_Index, 0), time => time > seek);
        if (next < 0) return "";
        m_Index = next - 1;
        return m_Index < 0 ? "" : m_Subtitles[m_Index];
    }

    void Add(string time, string words)
    {
        m_TimeLine.Add((int)double.Parse(time, CultureInfo.InvariantCulture));
        m_Subtitles.Add(words);
    }
}
