using System.Text;

namespace Ardo.Core;

/// <summary>Validates text that players type: account names, character names and chat messages.</summary>
public static class UtilStream
{
    public static byte[] combine(byte[] a, byte[] b) => [.. a, .. b];

    public static string trimAll(string arg) => arg.Trim().Replace(" ", "");

    public static bool isKebordKey(string strText) => strText.All(IsKey);

    public static bool isWhiteSpace(string strText) => strText.Any(char.IsWhiteSpace);

    public static bool isSpecialChars(string strText) =>
        strText.Any(letter => IsKey(letter) && letter != ' ' && !char.IsAsciiLetterOrDigit(letter));

    public static bool IsLetterOrDigit(string strText) => strText.All(char.IsAsciiLetterOrDigit);

    public static bool isVaildLetterNumber(string strText) => strText.All(IsName);

    public static bool isVaildInputKeyBorad(string strText) =>
        strText.All(letter => IsName(letter)
            || letter is '\n' or (>= '\u0E00' and <= '\u0E7F') or (>= '\u1100' and <= '\u11FF') or (>= '\u3131' and <= '\u318E'));

    /// <summary>
    /// Returns 0 if the text is valid, 1 for white space, 2 if it has fewer than minLength bytes in UTF-8, 3 for a character that isn't allowed, 4 for a
    /// forbidden word.
    /// </summary>
    public static int isVaildID(string id, int minLength) => isWhiteSpace(id) ? 1 : Check(id, minLength, IsLetterOrDigit, isNick: true);

    /// <inheritdoc cref="isVaildID"/>
    public static int isVaildName(string nickName, int minLength) =>
        isWhiteSpace(nickName) ? 1 : Check(nickName, minLength, isVaildLetterNumber, isNick: true);

    /// <summary>Validates the name of a guild or similar group. Unlike other names it may consist of several words with single spaces.</summary>
    public static int isVaildHouseName(string name, int minLength) =>
        name.Split(' ').Contains("") ? 1 : Check(name, minLength, isVaildLetterNumber, isNick: true);

    /// <summary>Validates a chat message. Returns the same codes as <see cref="isVaildID"/>, but never 1, since white space is allowed.</summary>
    public static int isVaildChat(string chat, int minLength) => Check(chat, minLength, isVaildInputKeyBorad, isNick: false);

    static int Check(string text, int minLength, Func<string, bool> allowed, bool isNick) =>
        Encoding.UTF8.GetByteCount(text) < minLength ? 2 : !allowed(text) ? 3 : LanguageFilter.Instance.isExist(text, isNick) ? 4 : 0;

    static bool IsKey(char letter) => letter is >= ' ' and <= '~';

    /// <summary>Whether a name may contain the character: ASCII, or a Vietnamese or Korean letter.</summary>
    static bool IsName(char letter) => IsKey(letter) || letter is (>= '\u00C0' and <= '\u012F') or (>= '\u0160' and <= '\u016F')
        or (>= '\u01A0' and <= '\u01BF') or (>= '\u1EA0' and <= '\u1EFF') or (>= '\uAC00' and <= '\uD7AF');
}
