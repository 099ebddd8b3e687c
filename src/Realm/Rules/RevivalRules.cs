using System.Text.Json.Serialization;

namespace Ardo.Realm.Rules;

/// <summary>What it takes to get up again on the spot.</summary>
public sealed record RevivalRules
{
    [JsonPropertyName("NormalReviveItemID")]
    public int Stone { get; init; }

    /// <summary>Diamonds, for whoever has no stone.</summary>
    [JsonPropertyName("ReviveCost")]
    public int Cost { get; init; }
}
