namespace Ardo.Platform;

/// <summary>Whether the player wants a category of push messages.</summary>
public sealed class VyxPushPolicy
{
    public string key = "", name = "";
    public bool enable;
}
