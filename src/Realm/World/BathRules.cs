using System.Text.Json.Serialization;

namespace Ardo.Realm.World;

/// <summary>How long one sits for each step of a bath's blessing.</summary>
public sealed record BathRules
{
    [JsonPropertyName("list")]
    public IReadOnlyList<BathStep> Steps { get; init; } = [];

    /// <summary>Milliseconds for which the water keeps what is poured in.</summary>
    [JsonPropertyName("bathitem_duration")]
    public int ItemLasts { get; init; }

    public sealed record BathStep
    {
        [JsonPropertyName("stay_time_sec")]
        public int Seconds { get; init; }
    }
}
