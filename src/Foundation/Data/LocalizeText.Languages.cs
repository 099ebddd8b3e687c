using System.Text.Json;

namespace Ardo.Data;

// Languages, and server notices with texts in several languages.
public sealed partial class LocalizeText
{
    /// <summary>Returns the protocol's number for a device language.</summary>
    public static ardo_msg_define.SystemLanguage GetLanguage(SystemLanguage systemLanguage)
    {
        if (Enum.TryParse(systemLanguage.ToString(), out ardo_msg_define.SystemLanguage language)) return language;
        Debug.LogFormat("Error GetLanguage Parse {0}", systemLanguage);
        return ardo_msg_define.SystemLanguage.Unknown;
    }

    /// <summary>Returns the text of a notice in the player's language, or otherwise its text for all languages; "" if strDesc isn't such a notice.</summary>
    public static string GetCurLanguage(string strDesc)
    {
        List<NoticeText>? texts;
        try
        {
            texts = Json.Read<List<NoticeText>>(strDesc);
        }
        catch (JsonException)
        {
            return "";
        }
        string Last(int language) => texts?.FindLast(text => int.TryParse(text.Lang, out int number) && number == language)?.Msg ?? "";
        return Last((int)LocalizeText.ms_Language) is { Length: > 0 } own ? own : Last((int)SystemLanguage.Unknown);
    }

    /// <summary>The text of a notice in one language.</summary>
    sealed class NoticeText
    {
        public string Msg = "";
        public string Lang = "";
    }
}
