using System.Text.Json.Serialization;

namespace Ardo.Platform;

/// <summary>What the help desk is told of the player.</summary>
public sealed class KvCSInfo
{
    /// <summary>Free texts by name; they stand beside the questions.</summary>
    [JsonExtensionData]
    public Dictionary<string, object> Texts { get; init; } = [];

    public string[] questionInfos = [];
}
