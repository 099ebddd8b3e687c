namespace Ardo.Commerce;

// The banners on the shop's front page.
public sealed partial class StoreManager
{
    /// <summary>Length of the seconds at the end of a date, such as ":00".</summary>
    const int SECONDS = 3;

    /// <summary>Shows the banners whose display period includes the present time.</summary>
    public static void UpdateHotAndNew(string? strJson)
    {
        if (string.IsNullOrEmpty(strJson)) return;
        Store.EventPages pages = Json.Read<Store.EventPages>($$"""{"list":{{strJson}}}""") ?? new();
        DateTime now = TimeManager.Instance.GetCurrentTime(isLocalTime: false);
        // A banner without a valid start date is shown at once; a banner without a valid end date is never shown.
        pages.list.RemoveAll(page => TimeOf(page.start_date) > now || TimeOf(page.end_date) < now);
        MessageSender.Instance.StoreUpdateBanner(pages);
    }

    /// <summary>Parses a date of the server such as "2024-05-01T06:00:00"; the smallest date if it isn't valid.</summary>
    internal static DateTime TimeOf(string text) => text.Length > SECONDS ? StringEx.GetDatetime(text[..^SECONDS].Replace('T', ' ')) : DateTime.MinValue;
}
