using System.Text.Json.Serialization;

namespace Ardo.Realm.Guilds;

/// <summary>What a war brings beside what its row says, and how guilds are rated; their games reckon the same.</summary>
public sealed record WarRules
{
    /// <summary>So many points more make ten to one.</summary>
    [JsonPropertyName("default_elo")]
    public int Scale { get; init; } = 400;

    /// <summary>What an unlikely result brings at most, beside the usual.</summary>
    [JsonPropertyName("guild_point_acc")]
    public int MorePoints { get; init; }

    [JsonPropertyName("guild_contribution_acc")]
    public int MoreContribution { get; init; }

    /// <summary>How likely somebody wins against somebody else.</summary>
    internal double Chance(int rating, int other) => Wire.WarGains.Chance(rating, other, Scale);
}
