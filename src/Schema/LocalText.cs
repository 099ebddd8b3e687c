namespace Ardo.Schema;

/// <summary>Where table rows look up the texts that they name by id.</summary>
public static class LocalText
{
    /// <summary>Gives the text of an id in the player's language; the game sets it when its texts are loaded.</summary>
    public static Func<int, string> Translate { get; set; } = Untranslated;

    /// <summary>What shows without a text: nothing for id 0, else the id itself.</summary>
    public static string Untranslated(int id) => id == 0 ? "" : id.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
