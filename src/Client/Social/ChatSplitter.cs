using System.Globalization;

namespace Ardo.Social;

/// <summary>Says what is longer than one line of the chat in several, which end between words.</summary>
public static class ChatSplitter
{
    const int LENGTH = ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT;

    /// <summary>What one says at once.</summary>
    public const int MOST = 2;

    /// <summary>"/name words" is meant for that one; anything else for nobody alone.</summary>
    /// <param name="text">All that stands in the field.</param>
    /// <param name="begun">What stood there before the player wrote: it gives way to a name of his own.</param>
    public static (string Target, string Words) Address(string text, string begun = "")
    {
        if (begun.Length > 0 && text.StartsWith(begun, StringComparison.Ordinal)
            && Address(text[begun.Length..].TrimStart()) is { Target.Length: > 0 } other) return other;
        int blank = text.StartsWith('/') && text.Length > 2 ? text.IndexOf(' ', 2) : -1;
        return blank < 0 ? ("", text) : (text[1..blank], text[(blank + 1)..]);
    }

    /// <summary>A name alone is no beginning.</summary>
    public static bool HasWords(string text) => !string.IsNullOrWhiteSpace(Address(text).Words);

    /// <summary>What begins a line for somebody alone.</summary>
    public static string To(string name) => name.Length == 0 ? "" : $"/{name} ";

    public static List<string> Of(string text)
    {
        List<string> pieces = [];
        for (text = text.Trim(); text.Length > 0 && pieces.Count < MOST; text = text[pieces[^1].Length..].TrimStart()) pieces.Add(First(text));
        return pieces;
    }

    static string First(string text)
    {
        if (text.Length <= LENGTH) return text;
        int end = text.LastIndexOf(' ', LENGTH);
        if (end > 0) return text[..end].TrimEnd();
        // A word without an end may be cut, but no letter.
        for (int next = 0; next <= LENGTH; next += StringInfo.GetNextTextElementLength(text, next)) end = next;
        return text[..Math.Max(end, 1)];
    }
}
