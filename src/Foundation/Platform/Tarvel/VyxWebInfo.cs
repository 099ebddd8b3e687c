using System.Text.Json.Serialization;

namespace Ardo.Platform;

/// <summary>A web page to show, with actions for links that the game handles itself.</summary>
public sealed class VyxWebInfo
{
    public string url = "", title = "", postData = "";
    public bool fullScreen, eventWeb;
    public Dictionary<string, string> headers = [];

    /// <summary>Actions by URL scheme. An action gets the rest of the clicked link.</summary>
    [JsonIgnore]
    public Dictionary<string, Action<string>> Actions { get; } = [];

    public IEnumerable<string> schemeActions => Actions.Keys;
}
