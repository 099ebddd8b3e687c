using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>Which product is the pass for a month, and what it pays each day.</summary>
public sealed record PassRules
{
    [JsonPropertyName("FixedCharge_storeproduct_meta_ID")]
    public int Product { get; init; }

    [JsonPropertyName("FixedCharge_reward_meta_ID")]
    public int Reward { get; init; }
}
