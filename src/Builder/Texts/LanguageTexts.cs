using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ardo.Builder.Texts;

/// <summary>The texts of one language.</summary>
public sealed partial class LanguageTexts
{
    /// <summary>As many texts a new window may need.</summary>
    const int Few = 20;

    readonly SortedDictionary<int, TextLine> m_texts = [];
    readonly List<TextLine> m_ranges = [], m_twins = [];

    public IReadOnlyDictionary<int, TextLine> Texts => m_texts;

    public void Add(TextLine line, Action<ContentError> report)
    {
        if (!Placeholders(line, out string fault)) report(line.Error(fault));
        // However they were typed, the player sees one kind of apostrophe and of quotation marks.
        line = line with { Text = Quoted().Replace(line.Text.Replace('\'', '’'), "“$1”") };
        if (line.First != line.Last) m_ranges.Add(line);
        else if (!m_texts.TryAdd(line.First, line)) m_twins.Add(line);
    }

    /// <summary>Refuses a number that another text has, and names the next free ones.</summary>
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

    /// <summary>Refuses a text that is only the number of another one.</summary>
    public void CheckNumbers(Action<ContentError> report)
    {
        foreach (TextLine line in m_texts.Values)
            if (line.Text.Length > 4 && int.TryParse(line.Text, CultureInfo.InvariantCulture, out int id) && m_texts.ContainsKey(id))
                report(line.Error($"text {line.First} consists only of {id}, the id of another text: write the words"));
    }

    /// <summary>Gives every id of a range its text where it has none of its own, nor one of a narrower range.</summary>
    public void ExpandRanges()
    {
        foreach (TextLine range in m_ranges.OrderBy(range => range.Last - range.First))
            for (int id = range.First; id <= range.Last; id++)
                m_texts.TryAdd(id, range with { First = id, Last = id });
    }

    /// <summary>Takes the texts of another language where this one has none, and checks that the others ask for the same values.</summary>
    public void FillFrom(LanguageTexts other, Action<ContentError> report)
    {
        foreach (TextLine own in m_texts.Values)
            if (!other.m_texts.TryGetValue(own.First,
                out TextLine first)) report(own.Error($"text {own.First} doesn't exist in English: add it there first, or delete it here"));
            else if (!Asked(own.Text).SetEquals(Asked(first.Text))) report(own.Error($"text {own.First} must have the same placeholders as in English"));
        foreach ((int id, TextLine line) in other.m_texts) m_texts.TryAdd(id, line);
    }

    /// <summary>The form that the game reads: id, tab, text, tab, line break.</summary>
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

    // The game fills these into the descriptions of buffs by itself.
    [GeneratedRegex(@"\{(a:\d|v|d)([*/]-?\d+(\.\d+)?)*\}")]
    private static partial Regex BuffValue();
}
