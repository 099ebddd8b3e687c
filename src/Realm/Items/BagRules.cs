using System.Text.Json.Serialization;

namespace Ardo.Realm.Items;

/// <summary>How large a bag can become, and what that costs.</summary>
public sealed record BagRules
{
    [JsonPropertyName("max_inventory")]
    public int Largest { get; init; }

    /// <summary>Places that are sold at once.</summary>
    [JsonPropertyName("expansion_inventory")]
    public int Step { get; init; }

    /// <summary>Diamonds for each step.</summary>
    [JsonPropertyName("cost_add_inventory")]
    public int Cost { get; init; }

    /// <summary>How many pets a character keeps.</summary>
    [JsonPropertyName("max_inventory_pet")]
    public int Pets { get; init; } = int.MaxValue;
}
