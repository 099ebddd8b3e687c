using System.Text.Json.Serialization;

namespace Ardo.Realm.Social;

/// <summary>How many others somebody may know.</summary>
public sealed record SocialRules
{
    [JsonPropertyName("max_friend")]
    public int MostFriends { get; init; } = 50;
}
