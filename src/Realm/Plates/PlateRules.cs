using System.Text.Json.Serialization;

namespace Ardo.Realm.Plates;

/// <summary>What the game's configuration says about plates.</summary>
public sealed record PlateRules
{
    /// <summary>The chance that three plates become a misspelt one, in percent.</summary>
    [JsonPropertyName("special_plate_default_per")]
    public int Special { get; init; }

    /// <summary>What each misspelt plate among the three adds to it.</summary>
    [JsonPropertyName("special_plate_per")]
    public int SpecialEach { get; init; }

    /// <summary>What the second page costs, the third, and so on.</summary>
    [JsonPropertyName("listPageCost")]
    public IReadOnlyList<PageCost> Pages { get; init; } = [];

    [JsonPropertyName("plateslot_rate_meta_id_slot_1")]
    public int Rate1 { get; init; }

    [JsonPropertyName("plateslot_rate_meta_id_slot_2")]
    public int Rate2 { get; init; }

    [JsonPropertyName("plateslot_rate_meta_id_slot_3")]
    public int Rate3 { get; init; }

    [JsonPropertyName("plateslot_rate_meta_id_slot_4")]
    public int Rate4 { get; init; }

    [JsonPropertyName("plateslot_rate_meta_id_slot_5")]
    public int Rate5 { get; init; }

    [JsonPropertyName("plateslot_rate_meta_id_slot_6")]
    public int Rate6 { get; init; }

    /// <summary>Which carvings each place of a page may get.</summary>
    [JsonIgnore]
    public IReadOnlyList<int> Rates => [Rate1, Rate2, Rate3, Rate4, Rate5, Rate6];

    /// <param name="Diamonds">The price of one page.</param>
    public sealed record PageCost([property: JsonPropertyName("cost_add_page")] int Diamonds);
}
