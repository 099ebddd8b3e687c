using System.Text.Json.Serialization;

namespace Ardo.Realm.Guilds;

/// <summary>What more places in a guild's store cost.</summary>
public sealed record GuildStorageRules
{
    /// <summary>How many can be bought in all.</summary>
    [JsonPropertyName("expansion_max_size")]
    public int Most { get; init; } = 40;

    [JsonPropertyName("size_per_expansion")]
    public int Step { get; init; } = 10;

    /// <summary>What each step costs, in diamonds.</summary>
    [JsonPropertyName("cost_per_expansion")]
    public int Cost { get; init; } = 20;
}
