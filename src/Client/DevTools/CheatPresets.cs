using System.Text.Json.Serialization;

namespace Ardo.DevTools;

/// <summary>Predefined cheat commands from a file, by the name of their button.</summary>
sealed class CheatPresets
{
    /// <summary>By button name: the command that enters a zone, and the command that runs after the zone has loaded.</summary>
    [JsonPropertyName("존입장")]
    public Dictionary<string, string[]> Zones = [];

    [JsonPropertyName("커스텀")]
    public Dictionary<string, string> Lines = [];
}
