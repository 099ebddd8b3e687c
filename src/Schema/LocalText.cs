namespace Ardo.Schema;

/// <summary>Translates the text IDs in table rows.</summary>
public static class LocalText
{
    static Func<int, string> s_translate = Untranslated;
    [ThreadStatic] static bool s_isHidden;

    /// <summary>The function that returns the text for an ID in the player's language. The client sets it when its texts are loaded.</summary>
    public static Func<int, string> Translate
    {
        get => s_isHidden ? Untranslated : s_translate;
        set => s_translate = value;
    }

    /// <summary>Returns what is shown without a translation: an empty text for ID 0, otherwise the ID itself.</summary>
    public static string Untranslated(int id) => id == 0 ? "" : id.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Runs work with untranslated texts, even if a client in the same process has loaded its texts.</summary>
    public static void Without(Action work)
    {
        bool before = s_isHidden;
        s_isHidden = true;
        try
        {
            work();
        }
        finally
        {
            s_isHidden = before;
        }
    }
}
