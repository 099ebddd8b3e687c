namespace Ardo.Platform;

/// <summary>What the player is asked to allow, by the permissions' names.</summary>
public sealed class VyxRequestPermissionInfo
{
    public string title = "", cautionText = "";
    public bool visiblePrefix, visibleImage;
    public Dictionary<string, VyxPermission> requestPermissionsHashMap = [];
}
