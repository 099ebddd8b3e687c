using Ardo.Data;

namespace Ardo.Social;

/// <summary>In which language the player wants to read lines; by default in all of them.</summary>
static class ChatLanguage
{
    const string KEY = "ChatLanguage";
    const int ALL = 88640;

    static readonly SystemLanguage[] s_languages =
        [SystemLanguage.English, SystemLanguage.Indonesian, SystemLanguage.Korean, SystemLanguage.Thai, SystemLanguage.Vietnamese];

    /// <summary>What can be chosen; the first one is everything.</summary>
    public static IReadOnlyList<string> Names => [LocalizeText.Translation(ALL), .. s_languages.Select(Options.ItemLanguage.NameOf)];

    /// <summary>Its place among the names.</summary>
    public static int Chosen
    {
        get => 1 + Array.FindIndex(s_languages, language => language.ToString() == Preferences.GetString(KEY));
        set => Preferences.Set(KEY, value == 0 ? nameof(SystemLanguage.Unknown) : s_languages[value - 1].ToString());
    }

    /// <summary>In which the player writes.</summary>
    public static ardo_msg_define.SystemLanguage Own => LocalizeText.GetLanguage(LocalizeText.ms_Language);

    /// <summary>The lines that he wants to read; what is in none of these languages is for everybody.</summary>
    public static IReadOnlyList<Chat.Cache> Filter(IReadOnlyList<Chat.Cache> lines) =>
        Chosen is not 0 and int chosen
            ? [
                .. lines.Where(line => Array.IndexOf(s_languages, line.languageType) is var own
                    && (own < 0 || own == chosen - 1))] : lines;
}
