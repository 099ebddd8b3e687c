namespace Ardo.Schema;

/// <summary>Where table rows look up the texts that they name by id.</summary>
public static class LocalText
{
    static Func<int, string> s_translate = Untranslated;
    [ThreadStatic] static bool s_isHidden;

    /// <summary>Gives the text of an id in the player's language; the game sets it when its texts are loaded.</summary>
    public static Func<int, string> Translate
    {
        get => s_isHidden ? Untranslated : s_translate;
        set => s_translate = value;
    }

    /// <summary>What shows without a text: nothing for id 0, else the id itself.</summary>
    public static string Untranslated(int id) => id == 0 ? "" : id.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Does something that has no texts, though a game in the same process may have loaded them.</summary>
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
