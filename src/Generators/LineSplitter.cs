namespace Ardo.Generators;

/// <summary>Splits lines of the text tables.</summary>
static class LineSplitter
{
    /// <summary>Returns the parts before and after the first separator, or the whole text if there is none.</summary>
    public static string[] Halves(string text, string mark)
    {
        int place = text.IndexOf(mark, StringComparison.Ordinal);
        return place < 0 ? [text.Trim()] : [text.Substring(0, place).Trim(), text.Substring(place + mark.Length).Trim()];
    }

    public static string[] Split(string text, string by) => [.. text.Split([by], StringSplitOptions.None).Select(part => part.Trim())];

    /// <summary>Returns the text inside the first pair of brackets; empty if there is none.</summary>
    public static string Inside(string text)
    {
        int open = text.IndexOf('('), end = text.IndexOf(')');
        return open < 0 ? "" : end < open ? throw new TableException("A bracket is missing.") : text.Substring(open + 1, end - open - 1);
    }

    /// <summary>Splits at commas, except for those inside angle brackets.</summary>
    public static IEnumerable<string> Items(string text)
    {
        int start = 0, depth = 0;
        for (int i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] == '<') depth++;
            if (i < text.Length && text[i] == '>') depth--;
            if (i < text.Length && (text[i] != ',' || depth > 0)) continue;
            if (i > start) yield return text.Substring(start, i - start).Trim();
            start = i + 1;
        }
    }
}
