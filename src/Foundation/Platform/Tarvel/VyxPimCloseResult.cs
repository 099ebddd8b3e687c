namespace Ardo.Platform;

/// <summary>A page was closed.</summary>
public sealed class VyxPimCloseResult : VyxResult
{
    public string screenName = "";
}
