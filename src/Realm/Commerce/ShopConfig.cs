using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>What the game's configuration says about the shops.</summary>
public sealed record ShopConfig
{
    /// <summary>Products that are drawn for nothing once a day.</summary>
    [JsonPropertyName("free_draws")]
    public int[] FreeDraws { get; init; } = [];

    [JsonPropertyName("coupons")]
    public IReadOnlyList<Coupon> Coupons { get; init; } = [];

    /// <summary>What the front page of the shop shows in its season.</summary>
    [JsonPropertyName("banners")]
    public IReadOnlyList<Banner> Banners { get; init; } = [];

    /// <param name="Code">However somebody writes it.</param>
    /// <param name="Reward">What it brings each account once.</param>
    public sealed record Coupon([property: JsonPropertyName("code")] string Code, [property: JsonPropertyName("reward_meta_id")] int Reward);

    /// <param name="Name">The text of its title.</param>
    /// <param name="Image">The name of its picture.</param>
    /// <param name="From">The first day, as "12-01"; it comes again each year.</param>
    /// <param name="To">The last day.</param>
    /// <param name="IsEvent">Stands beside the others.</param>
    public sealed record Banner(
        [property: JsonPropertyName("name_localkey")] int Name, [property: JsonPropertyName("image")] string Image,
        [property: JsonPropertyName("from")] string From, [property: JsonPropertyName("to")] string To,
        [property: JsonPropertyName("show_event")] bool IsEvent = false);
}
