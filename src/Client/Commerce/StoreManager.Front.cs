using System.Globalization;

namespace Ardo.Commerce;

// The pictures on the shop's front page.
public sealed partial class StoreManager
{
    /// <summary>Behind the time stands a zone of three letters.</summary>
    const int ZONE = 3;

    /// <summary>Takes those whose time it is.</summary>
    public static void UpdateHotAndNew(string? strJson)
    {
        if (string.IsNullOrEmpty(strJson)) return;
        Store.EventPages pages = Json.Read<Store.EventPages>($$"""{"list":{{strJson}}}""") ?? new();
        DateTime now = TimeManager.Instance.GetCurrentTime(isLocalTime: false);
        // Without a beginning that can be read it has begun.
        pages.list.RemoveAll(page => TimeOf(page.start_date) > now || !(now <= TimeOf(page.end_date)));
        MessageSender.Instance.StoreUpdateBanner(pages);
    }

    /// <summary>A time that can't be read never is.</summary>
    internal static DateTime? TimeOf(string text) =>
        text.Length > ZONE && DateTime.TryParse(text[..^ZONE].Replace('T', ' '), CultureInfo.InvariantCulture, out DateTime time) ? time : null;
}
