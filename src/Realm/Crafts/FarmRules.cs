using System.Text.Json.Serialization;

namespace Ardo.Realm.Crafts;

/// <summary>The gardens of the town.</summary>
public sealed record FarmRules
{
    /// <summary>What it costs to have one more bed.</summary>
    [JsonPropertyName("open_diamond")]
    public int BedPrice { get; init; } = 100;
}
