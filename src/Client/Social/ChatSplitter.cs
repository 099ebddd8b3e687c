using System.Globalization;

namespace Ardo.Social;

/// <summary>Splits long chat texts into several lines at word boundaries, and finds the receiver in whispers.</summary>
public static class ChatSplitter
{
    const int LENGTH = ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT;

    /// <summary>
    /// Capacity of the input field on the game screen, in full chat lines. The text may need one line more, because it is split between words.
    /// </summary>
    public const int FULL_LINES = 2;

    /// <summary>Splits a whisper such as "/name text" into receiver and text. For any other text the receiver is empty.</summary>
    /// <param name="text">The content of the input field.</param>
    /// <param name="begun">The "/name " that the client has put into the field. If the player has typed another "/name " after it, the whisper goes to that
    /// player.</param>
    public static (string Target, string Words) Address(string text, string begun = "")
    {
        if (begun.Length > 0 && text.StartsWith(begun, StringComparison.Ordinal)
            && Address(text[begun.Length..].TrimStart()) is { Target.Length: > 0 } other) return other;
        int blank = text.StartsWith('/') && text.Length > 2 ? text.IndexOf(' ', 2) : -1;
        return blank < 0 ? ("", text) : (text[1..blank], text[(blank + 1)..]);
    }

    /// <summary>Whether the field contains more than the name of a receiver.</summary>
    public static bool HasWords(string text) => !string.IsNullOrWhiteSpace(Address(text).Words);

    /// <summary>Returns the beginning of a whisper to this player; empty if the name is empty.</summary>
    public static string To(string name) => name.Length == 0 ? "" : $"/{name} ";

    public static List<string> Of(string text)
    {
        List<string> pieces = [];
        for (text = text.Trim(); text.Length > 0; text = text[pieces[^1].Length..].TrimStart()) pieces.Add(First(text));
        return pieces;
    }

    static string First(string text)
    {
        if (text.Length <= LENGTH) return text;
        int end = text.LastIndexOf(' ', LENGTH);
        if (end > 0) return text[..end].TrimEnd();
        // A word that is longer than a line is cut, but never inside a character.
        for (int next = 0; next <= LENGTH; next += StringInfo.GetNextTextElementLength(text, next)) end = next;
        return text[..Math.Max(end, 1)];
    }
}
