using System.Text.Json.Serialization;

namespace Ardo.Realm.Games;

/// <summary>What the configuration says of the race: its line, the gauge, and how things that are thrown work.</summary>
public sealed record RaceRules
{
    [JsonPropertyName("track")]
    public List<double> Track { get; init; } = [];

    /// <summary>Milliseconds from the throw to the hit.</summary>
    [JsonPropertyName("attackitem_apply_delay")]
    public int Flight { get; init; }

    /// <summary>The effect of a hit.</summary>
    [JsonPropertyName("hit_debuff_meta_id")]
    public int HitEffect { get; init; }

    /// <summary>Milliseconds that the others have left when the first one is in.</summary>
    [JsonPropertyName("complete_count_down")]
    public int LastCall { get; init; }

    [JsonPropertyName("boost")]
    public BoostRules Boost { get; init; } = new();

    public sealed record BoostRules
    {
        [JsonPropertyName("max_size")]
        public double Size { get; init; }

        [JsonPropertyName("default_size")]
        public double AtStart { get; init; }

        /// <summary>A second, while it is used.</summary>
        [JsonPropertyName("decrease")]
        public double Burns { get; init; }

        /// <summary>A second, otherwise.</summary>
        [JsonPropertyName("increase")]
        public double Fills { get; init; }

        [JsonPropertyName("gaugeup_size")]
        public double Pad { get; init; }

        [JsonPropertyName("speedup_buff_meta_id")]
        public int Effect { get; init; }
    }
}
