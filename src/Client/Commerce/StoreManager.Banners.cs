using System.Globalization;

namespace Ardo.Commerce;

// The banners on the shop's front page.
public sealed partial class StoreManager
{
    /// <summary>Length of the time zone's name at the end of a date.</summary>
    const int ZONE = 3;

    /// <summary>Shows the banners whose display period includes the present time.</summary>
    public static void UpdateHotAndNew(string? strJson)
    {
        if (string.IsNullOrEmpty(strJson)) return;
        Store.EventPages pages = Json.Read<Store.EventPages>($$"""{"list":{{strJson}}}""") ?? new();
        DateTime now = TimeManager.Instance.GetCurrentTime(isLocalTime: false);
        // A banner without a valid start date is shown at once; a banner without a valid end date is never shown.
        pages.list.RemoveAll(page => TimeOf(page.start_date) > now || !(now <= TimeOf(page.end_date)));
        MessageSender.Instance.StoreUpdateBanner(pages);
    }

    /// <summary>Parses a date of the server; null if it isn't valid.</summary>
    internal static DateTime? TimeOf(string text) =>
        text.Length > ZONE && DateTime.TryParse(text[..^ZONE].Replace('T', ' '), CultureInfo.InvariantCulture, out DateTime time) ? time : null;
}
