namespace Ardo.Platform;

/// <summary>For whom undelivered purchases are looked up.</summary>
public sealed class VyxRestoreInfo
{
    public string characterId = "";
    public Dictionary<string, string> meta = [], servicePayload = [];
}
