using System.Text.Json;

namespace Ardo.Data;

// Languages, and notices that bring their text in several.
public sealed partial class LocalizeText
{
    /// <summary>The protocol's number of a device language.</summary>
    public static ardo_msg_define.SystemLanguage GetLanguage(SystemLanguage systemLanguage)
    {
        if (Enum.TryParse(systemLanguage.ToString(), out ardo_msg_define.SystemLanguage language)) return language;
        Debug.LogFormat("Error GetLanguage Parse {0}", systemLanguage);
        return ardo_msg_define.SystemLanguage.Unknown;
    }

    /// <summary>The text of a notice in the player's language, else the one for all; empty when it is no such notice.</summary>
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

    /// <summary>One language of a notice.</summary>
    sealed class NoticeText
    {
        public string Msg = "";
        public string Lang = "";
    }
}
