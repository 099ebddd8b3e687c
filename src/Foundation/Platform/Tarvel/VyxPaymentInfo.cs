namespace Ardo.Platform;

/// <summary>A purchase that the player asks for.</summary>
public sealed class VyxPaymentInfo
{
    public string productId = "", itemId = "", characterId = "";
    public Dictionary<string, string> meta = [], servicePayload = [];
    public bool isServerless;
}
