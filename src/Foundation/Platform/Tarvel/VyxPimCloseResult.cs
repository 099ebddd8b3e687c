namespace Ardo.Platform;

/// <summary>The answer when the player closes one of the platform's pages.</summary>
public sealed class VyxPimCloseResult : VyxResult
{
    public string screenName = "";
}
