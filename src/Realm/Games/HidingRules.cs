using System.Text.Json.Serialization;

namespace Ardo.Realm.Games;

/// <summary>The times of hide-and-seek, in milliseconds.</summary>
public sealed record HidingRules
{
    /// <summary>How long one stays a thing.</summary>
    [JsonPropertyName("hide_seek_transfer_auto_cooltime")]
    public int Disguise { get; init; } = 30_000;

    /// <summary>And how long one is oneself before the next time.</summary>
    [JsonPropertyName("hide_seek_transfer_cooltime")]
    public int Break { get; init; } = 10_000;

    /// <summary>How long the geese count.</summary>
    [JsonPropertyName("hide_seek_start_wait_time")]
    public int Count { get; init; } = 20_000;

    /// <summary>How often they hear somebody.</summary>
    [JsonPropertyName("hide_seek_runner_alarm_time")]
    public int Alarm { get; init; } = 45_000;
}
