using System.Text.Json.Serialization;

namespace Ardo.Platform;

/// <summary>Information about the player for the help desk.</summary>
public sealed class KvCSInfo
{
    /// <summary>Additional texts, written as top-level properties of the JSON object.</summary>
    [JsonExtensionData]
    public Dictionary<string, object> Texts { get; init; } = [];

    public string[] questionInfos = [];
}
