namespace Ardo.Platform;

/// <summary>What the player allows, permission by permission.</summary>
public sealed class VyxPermissionResult : VyxResult
{
    public int requestCode;
    public string[] permissions = [];
    public int[] grantResults = [];
}
