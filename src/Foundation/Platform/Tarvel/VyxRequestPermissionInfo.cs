namespace Ardo.Platform;

/// <summary>A request for permissions, which are listed by name.</summary>
public sealed class VyxRequestPermissionInfo
{
    public string title = "", cautionText = "";
    public bool visiblePrefix, visibleImage;
    public Dictionary<string, VyxPermission> requestPermissionsHashMap = [];
}
