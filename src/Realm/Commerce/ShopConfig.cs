using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>The section of the game's configuration for shops.</summary>
public sealed record ShopConfig
{
    /// <summary>Products that can be drawn for free once a day.</summary>
    [JsonPropertyName("free_draws")]
    public int[] FreeDraws { get; init; } = [];

    [JsonPropertyName("coupons")]
    public IReadOnlyList<Coupon> Coupons { get; init; } = [];

    /// <summary>Banners on the shop's front page.</summary>
    [JsonPropertyName("banners")]
    public IReadOnlyList<Banner> Banners { get; init; } = [];

    /// <param name="Code">The code; case doesn't matter.</param>
    /// <param name="Reward">The reward, once per account.</param>
    public sealed record Coupon([property: JsonPropertyName("code")] string Code, [property: JsonPropertyName("reward_meta_id")] int Reward);

    /// <param name="Name">Text id of the title.</param>
    /// <param name="Image">Name of the image.</param>
    /// <param name="From">First day of the season, as "12-01"; repeated every year.</param>
    /// <param name="To">Last day of the season.</param>
    /// <param name="IsEvent">Whether the banner is shown separately as an event.</param>
    public sealed record Banner(
        [property: JsonPropertyName("name_localkey")] int Name, [property: JsonPropertyName("image")] string Image,
        [property: JsonPropertyName("from")] string From, [property: JsonPropertyName("to")] string To,
        [property: JsonPropertyName("show_event")] bool IsEvent = false);
}
