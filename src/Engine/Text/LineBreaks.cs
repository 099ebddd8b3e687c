namespace Ardo.Engine;

/// <summary>Determines where a word that is wider than its line may be broken.</summary>
static class LineBreaks
{
    public static bool IsSpace(char letter) => letter is ' ' or '\t' or '\u200B' or '\u3000';

    public static bool IsThai(char letter) => letter is >= '\u0E00' and <= '\u0E7F';

    public static bool IsHangul(char letter) => letter is >= '\uAC00' and <= '\uD7A3' or >= '\u1100' and <= '\u11FF' or >= '\u3130' and <= '\u318F';

    /// <summary>Whether a line may end between two characters. after must be the first character of a cluster.</summary>
    public static bool Allowed(char before, char after)
    {
        if (IsLeadingVowel(before) || IsThaiFollower(after) || IsCombining(after)) return false;
        if (after is '.' or ',' or '!' or '?' or ')' or ']' or ':' or ';' or '%' or '\u2026' or '\u3002' or '\u3001') return false;
        return before is not ('(' or '[');
    }

    static bool IsLeadingVowel(char letter) => letter is >= '\u0E40' and <= '\u0E44';

    static bool IsThaiFollower(char letter) => letter is '\u0E2F' or >= '\u0E30' and <= '\u0E3A' or >= '\u0E45' and <= '\u0E4E';

    static bool IsCombining(char letter) => letter is >= '\u0300' and <= '\u036F' || char.IsLowSurrogate(letter);
}
