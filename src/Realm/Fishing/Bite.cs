using System.Text.Json.Serialization;

namespace Ardo.Realm.Fishing;

/// <summary>A moment in which a fish may bite.</summary>
public sealed record Bite
{
    /// <summary>Milliseconds from when the line is out.</summary>
    [JsonPropertyName("occurrenceTime")]
    public int Time { get; init; }

    [JsonPropertyName("weighRate")]
    public int Weight { get; init; }
}
