using System.Text.Json.Serialization;

namespace Ardo.DevTools;

/// <summary>What developers have ready in a file, by the names of its buttons.</summary>
sealed class CheatPresets
{
    /// <summary>The way into a zone, and what is said there.</summary>
    [JsonPropertyName("존입장")]
    public Dictionary<string, string[]> Zones = [];

    [JsonPropertyName("커스텀")]
    public Dictionary<string, string> Lines = [];
}
