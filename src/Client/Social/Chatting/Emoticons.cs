using System.Globalization;
using Ardo.Data;
using emoticon_meta;

namespace Ardo.Social;

/// <summary>Converts emoticons to chat lines and back. Such a line contains only a prefix and the emoticon's meta id.</summary>
public static class Emoticons
{
    const string SIGN = ":&";

    public static string Write(int nMetaId) => $"{SIGN}{nMetaId}";

    /// <summary>Returns the emoticon that a line stands for; null if it is a normal text, or if the emoticon is unknown.</summary>
    public static emoticon_data? Read(string strMessage) =>
        strMessage.StartsWith(SIGN, StringComparison.Ordinal)
            && int.TryParse(strMessage.AsSpan(SIGN.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            ? MetaTable.Instance.Get<emoticon_data>(id) : null;
}
