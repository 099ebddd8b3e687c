using System.Text.Json.Serialization;

namespace Ardo.Platform;

/// <summary>A page to show, and what its special links do.</summary>
public sealed class VyxWebInfo
{
    public string url = "", title = "", postData = "";
    public bool fullScreen, eventWeb;
    public Dictionary<string, string> headers = [];

    /// <summary>By the link's scheme; each is told the rest of the link.</summary>
    [JsonIgnore]
    public Dictionary<string, Action<string>> Actions { get; } = [];

    public IEnumerable<string> schemeActions => Actions.Keys;
}
