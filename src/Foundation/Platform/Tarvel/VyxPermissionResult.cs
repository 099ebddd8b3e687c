namespace Ardo.Platform;

/// <summary>The player's answer to a permission request. grantResults contains the answer for the permission at the same index.</summary>
public sealed class VyxPermissionResult : VyxResult
{
    public int requestCode;
    public string[] permissions = [];
    public int[] grantResults = [];
}
