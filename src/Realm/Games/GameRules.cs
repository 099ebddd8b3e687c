using System.Text.Json.Serialization;

namespace Ardo.Realm.Games;

/// <summary>What the configuration says of the small games.</summary>
public sealed record GameRules
{
    [JsonPropertyName("hideandseek")]
    public HidingRules Hiding { get; init; } = new();

    [JsonPropertyName("racing")]
    public RaceRules Race { get; init; } = new();
}
