using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ardo.Builder.Texts;

public sealed partial class LanguageTexts
{
    /// <summary>Number of consecutive free ids that the error message about a duplicate suggests, enough for the texts of a new window.</summary>
    const int Few = 20;

    readonly SortedDictionary<int, TextLine> m_texts = [];
    readonly List<TextLine> m_ranges = [], m_twins = [];

    public IReadOnlyDictionary<int, TextLine> Texts => m_texts;

    public void Add(TextLine line, Action<ContentError> report)
    {
        if (!Placeholders(line, out string fault)) report(line.Error(fault));
        // Replaces straight quotes and apostrophes by typographic ones.
        line = line with { Text = Quoted().Replace(line.Text.Replace('\'', '’'), "“$1”") };
        if (line.First != line.Last) m_ranges.Add(line);
        else if (!m_texts.TryAdd(line.First, line)) m_twins.Add(line);
    }

    /// <summary>Reports texts whose id is already used, and suggests free ids.</summary>
    public void CheckDuplicates(Action<ContentError> report)
    {
        foreach (TextLine twin in m_twins)
        {
            TextLine first = m_texts[twin.First];
            int free = twin.First;
            while (Enumerable.Range(free, Few).Any(m_texts.ContainsKey)) free++;
            report(twin.Error($"text {twin.First} stands in {Path.GetFileName(first.File)}({first.Line}) already; {free} to {free + Few - 1} are free"));
        }
    }

    /// <summary>Reports texts that consist only of another text's id.</summary>
    public void CheckNumbers(Action<ContentError> report)
    {
        foreach (TextLine line in m_texts.Values)
            if (line.Text.Length > 4 && int.TryParse(line.Text, CultureInfo.InvariantCulture, out int id) && m_texts.ContainsKey(id))
                report(line.Error($"text {line.First} consists only of {id}, the id of another text: write the words"));
    }

    /// <summary>Gives each id of a range the range's text, unless the id has a text of its own or belongs to a narrower range.</summary>
    public void ExpandRanges()
    {
        foreach (TextLine range in m_ranges.OrderBy(range => range.Last - range.First))
            for (int id = range.First; id <= range.Last; id++)
                m_texts.TryAdd(id, range with { First = id, Last = id });
    }

    /// <summary>Copies the missing texts from another language, and reports texts whose placeholders differ from those of the other language.</summary>
    public void FillFrom(LanguageTexts other, Action<ContentError> report)
    {
        foreach (TextLine own in m_texts.Values)
            if (!other.m_texts.TryGetValue(own.First,
                out TextLine first)) report(own.Error($"text {own.First} doesn't exist in English: add it there first, or delete it here"));
            else if (!Asked(own.Text).SetEquals(Asked(first.Text))) report(own.Error($"text {own.First} must have the same placeholders as in English"));
        foreach ((int id, TextLine line) in other.m_texts) m_texts.TryAdd(id, line);
    }

    /// <summary>Returns the texts in the format that the game reads: id, tab, text, tab, line break.</summary>
    public string Table()
    {
        var text = new StringBuilder();
        foreach ((int id, TextLine line) in m_texts) text.Append(CultureInfo.InvariantCulture, $"{id}\t{line.Text}\t\n");
        return text.ToString();
    }

    static HashSet<string> Asked(string text) => [.. Placeholder().Matches(text).Select(m => m.Groups[1].Value)];

    static bool Placeholders(TextLine line, out string fault)
    {
        string rest = Placeholder().Replace(line.Text.Replace("{{", "").Replace("}}", ""), "");
        rest = BuffValue().Replace(rest, "");
        fault = $"{{ or }} outside a placeholder in “{line.Text}”: write {{0}} for a value, {{{{ or }}}} for a brace";
        return !rest.Contains('{') && !rest.Contains('}');
    }

    [GeneratedRegex("\"([^\"]*)\"")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\{(\d+)(?:,-?\d+)?(?::[^{}]*)?\}")]
    private static partial Regex Placeholder();

    // Matches the placeholders that the game replaces by the values of a buff.
    [GeneratedRegex(@"\{(a:\d|v|d)([*/]-?\d+(\.\d+)?)*\}")]
    private static partial Regex BuffValue();
}
