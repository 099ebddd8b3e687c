using System.Text.Json.Serialization;

namespace Ardo.Realm.Crafts;

/// <summary>How many things can be made at once, and what it costs to have more or not to wait.</summary>
public sealed record MakingRules
{
    /// <summary>What a second of waiting costs.</summary>
    [JsonPropertyName("time_diamond")]
    public float DiamondsPerSecond { get; init; } = 0.01f;

    [JsonPropertyName("default_room_count")]
    public int Rooms { get; init; } = 2;

    [JsonPropertyName("max_room_count")]
    public int MaxRooms { get; init; } = 6;

    /// <summary>What one more room costs.</summary>
    [JsonPropertyName("room_diamond")]
    public int RoomPrice { get; init; } = 100;

    /// <summary>What it costs to have something at once; the game shows the same number.</summary>
    public long PriceOf(TimeSpan wait) => wait < TimeSpan.Zero ? 0 : (int)(wait.TotalSeconds * DiamondsPerSecond) + 1L;
}
