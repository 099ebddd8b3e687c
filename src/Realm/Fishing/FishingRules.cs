using System.Text.Json.Serialization;

namespace Ardo.Realm.Fishing;

/// <summary>When fish bite, and how often one hangs on a line that nobody watches.</summary>
public sealed record FishingRules
{
    /// <summary>Of 10,000.</summary>
    [JsonPropertyName("fishing_nomal_hooking_rate")]
    public int Unwatched { get; init; }

    [JsonPropertyName("fishingpointlist")]
    public List<Bite> Bites { get; init; } = [];
}
