namespace Ardo.Platform;

/// <summary>Whether the player wants one kind of message.</summary>
public sealed class VyxPushPolicy
{
    public string key = "", name = "";
    public bool enable;
}
