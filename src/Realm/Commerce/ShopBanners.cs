using System.Globalization;
using System.Text.Json;
using ardo_msg_area;

namespace Ardo.Realm.Commerce;

/// <summary>The banners on the shop's front page. Each is shown during a certain part of the year.</summary>
public sealed class ShopBanners(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.On<cq_product_hotnew>((player, _) => player.Send(new sa_product_hotnew { Json_data = Pages() }));

    string Pages() => JsonSerializer.Serialize(server.Data.Config.Shop.Banners.Select((banner, i) => new
    {
        index = i,
        name_localkey = banner.Name,
        show_event = banner.IsEvent,
        start_date = Text(Begin(banner)),
        end_date = Text(End(banner)),
        image = banner.Image,
    }));

    /// <summary>Returns the most recent start of the banner's season.</summary>
    DateTime Begin(ShopConfig.Banner banner) =>
        Day(banner.From, server.Now.Year) is var begin && begin <= server.Now ? begin : Day(banner.From, server.Now.Year - 1);

    /// <summary>Returns the end of the season whose start <see cref="Begin"/> returns.</summary>
    DateTime End(ShopConfig.Banner banner)
    {
        DateTime begin = Begin(banner), end = Day(banner.To, begin.Year).AddDays(1);
        return end > begin ? end : end.AddYears(1);
    }

    static DateTime Day(string day, int year) => DateTime.ParseExact($"{year}-{day}", "yyyy-MM-dd", CultureInfo.InvariantCulture);

    static string Text(DateTime time) => time.ToString("yyyy-MM-ddTHH:mm:ss", CultureInfo.InvariantCulture);
}
