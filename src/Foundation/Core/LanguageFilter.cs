/*
 * Holds separate word lists for names and chat, and isNick selects which one a query uses.
 * LoadFilter fills both from text assets and has to run before queries can find those words.
 */
using Ardo.Assets;

namespace Ardo.Core;

/// <summary>Filters forbidden words in names and chat messages, in the player's language and in English.</summary>
public sealed class LanguageFilter : Singleton<LanguageFilter>
{
    const string PATH = "bundle/ardo/manner/manner";

    SlangFilter m_NickSlangFilter = new();
    SlangFilter m_ChatSlangFilter = new();

    /// <summary>
    /// Starts with new filters, so that words of a previously loaded language don't remain.
    /// </summary>
    public void LoadFilter(SystemLanguage language)
    {
        (m_NickSlangFilter, m_ChatSlangFilter) = (new(), new());
        string own = language switch
        {
            SystemLanguage.English => "_en",
            SystemLanguage.Indonesian => "_in",
            SystemLanguage.Korean => "_ko",
            SystemLanguage.Thai => "_th",
            SystemLanguage.Vietnamese => "_vn",
            SystemLanguage.ChineseTraditional => "_tw",
            _ => "",
        };
        // Korean loads the lists for _ko and then _en. Distinct keeps English from loading twice,
        // and a language without a suffix uses the plain path for both filters.
        foreach (string suffix in new[] { own, "_en" }.Distinct())
        {
            loadSlangTextFilter(PATH + (suffix == "" ? "" : suffix + "_nick"), m_NickSlangFilter);
            loadSlangTextFilter(PATH + (suffix == "" ? "" : suffix + "_chat"), m_ChatSlangFilter);
        }
    }

    public bool isExist(string str, bool isNick) => Of(isNick).isExist(str);

    /// <summary>Returns the text with forbidden words replaced by asterisks.</summary>
    public string filter(string str, bool isNick) => Of(isNick).Filter(str);

    /// <summary>
    /// Adds one word per line. A missing list is logged and LoadFilter ignores the result, so the
    /// remaining lists still load.
    /// </summary>
    static bool loadSlangTextFilter(string txtFileName, SlangFilter slangFilter)
    {
        if (AssetBundleManager.LoadAsset<DataAsset>(txtFileName) is not { } file)
        {
            Debug.LogError($"There is no list of words [{txtFileName}]");
            return false;
        }
        foreach (string word in file.Text.Split(['\r', '\n'])) slangFilter.AddSlang(word);
        return true;
    }

    SlangFilter Of(bool isNick) => isNick ? m_NickSlangFilter : m_ChatSlangFilter;
}
