using System.Text.Json.Serialization;

namespace Ardo.Realm.Contests;

/// <summary>How two fight each other at the roadside.</summary>
public sealed record DuelRules
{
    /// <summary>Whoever goes further from the middle has lost.</summary>
    [JsonPropertyName("radius")]
    public int Radius { get; init; } = 12;

    [JsonPropertyName("ask_distance")]
    public int AskDistance { get; init; } = 10;

    /// <summary>In seconds.</summary>
    [JsonPropertyName("match_time")]
    public int Time { get; init; } = 180;

    /// <summary>In seconds.</summary>
    [JsonPropertyName("countdown_time")]
    public int CountDown { get; init; } = 5;
}
