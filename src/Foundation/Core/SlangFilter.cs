namespace Ardo.Core;

/// <summary>A list of forbidden words. Upper and lower case are equal.</summary>
public sealed class SlangFilter
{
    const char MASK = '*';

    readonly SlangNode m_Root = new();

    public void AddSlang(string? slang)
    {
        if (string.IsNullOrEmpty(slang)) return;
        SlangNode node = m_Root;
        foreach (char letter in ConversionString(slang)) node = node.AddChild(letter);
        node.IsLeafNode = true;
    }

    /// <summary>Returns the length of the longest forbidden word at the start of a text; 0 if there is none.</summary>
    public int Match(string text) => Match(ConversionString(text), 0);

    /// <summary>Returns the text with all forbidden words replaced by asterisks.</summary>
    public string Filter(string text)
    {
        string folded = ConversionString(text);
        char[]? masked = null;
        for (int i = 0; i < folded.Length;)
        {
            int length = Match(folded, i);
            if (length > 0) (masked ??= text.ToCharArray()).AsSpan(i, length).Fill(MASK);
            i += Math.Max(length, 1);
        }
        return masked is null ? text : new string(masked);
    }

    public bool isExist(string text)
    {
        string folded = ConversionString(text);
        return Enumerable.Range(0, folded.Length).Any(i => Match(folded, i) > 0);
    }

    public static string ConversionString(string text) => text.ToUpperInvariant();

    int Match(string folded, int start)
    {
        int longest = 0;
        SlangNode? node = m_Root;
        for (int i = start; i < folded.Length && node is not null; i++)
        {
            node = node.FindChild(folded[i]);
            if (node is { IsLeafNode: true }) longest = i + 1 - start;
        }
        return longest;
    }
}
