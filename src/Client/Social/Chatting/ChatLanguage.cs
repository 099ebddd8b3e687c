using Ardo.Data;

namespace Ardo.Social;

/// <summary>The language in which the player wants to read chat lines; all languages by default.</summary>
static class ChatLanguage
{
    const string KEY = "ChatLanguage";
    const int ALL = 88640;

    static readonly SystemLanguage[] s_languages =
        [SystemLanguage.English, SystemLanguage.Indonesian, SystemLanguage.Korean, SystemLanguage.Thai, SystemLanguage.Vietnamese];

    /// <summary>The options to choose from; the first one is all languages.</summary>
    public static IReadOnlyList<string> Names => [LocalizeText.Translation(ALL), .. s_languages.Select(Options.ItemLanguage.NameOf)];

    /// <summary>Index of the chosen option in <see cref="Names"/>.</summary>
    public static int Chosen
    {
        get => 1 + Array.FindIndex(s_languages, language => language.ToString() == Preferences.GetString(KEY));
        set => Preferences.Set(KEY, value == 0 ? nameof(SystemLanguage.Unknown) : s_languages[value - 1].ToString());
    }

    /// <summary>The language of the player's own lines.</summary>
    public static ardo_msg_define.SystemLanguage Own => LocalizeText.GetLanguage(LocalizeText.ms_Language);

    /// <summary>Returns the lines in the chosen language. Lines in a language that can't be chosen are always included.</summary>
    public static IReadOnlyList<Chat.Cache> Filter(IReadOnlyList<Chat.Cache> lines) =>
        Chosen is not 0 and int chosen
            ? [
                .. lines.Where(line => Array.IndexOf(s_languages, line.languageType) is var own
                    && (own < 0 || own == chosen - 1))] : lines;
}
