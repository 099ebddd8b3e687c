using System.Text.Json.Serialization;

namespace Ardo.Realm.Rules;

/// <summary>How much fighting spirit a character holds, and how much of it burns in a second.</summary>
public sealed record SpiritRules
{
    [JsonPropertyName("Max_Size")]
    public double Size { get; init; }

    [JsonPropertyName("Decrease")]
    public double Decrease { get; init; }
}
