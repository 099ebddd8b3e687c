using System.Globalization;
using Ardo.Data;
using emoticon_meta;

namespace Ardo.Social;

/// <summary>Pictures that are said: a line that is nothing but one stands for it by its number.</summary>
public static class Emoticons
{
    const string SIGN = ":&";

    public static string Write(int nMetaId) => $"{SIGN}{nMetaId}";

    /// <summary>Null for words, and for a picture that this game doesn't know.</summary>
    public static emoticon_data? Read(string strMessage) =>
        strMessage.StartsWith(SIGN, StringComparison.Ordinal)
            && int.TryParse(strMessage.AsSpan(SIGN.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            ? MetaTable.Instance.Get<emoticon_data>(id) : null;
}
