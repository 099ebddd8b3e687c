namespace Ardo.Platform;

/// <summary>The character whose undelivered purchases are looked up.</summary>
public sealed class VyxRestoreInfo
{
    public string characterId = "";
    public Dictionary<string, string> meta = [], servicePayload = [];
}
