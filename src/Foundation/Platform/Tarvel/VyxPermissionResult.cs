namespace Ardo.Platform;

/// <summary>The player's answer to a permission request; both arrays have the same order.</summary>
public sealed class VyxPermissionResult : VyxResult
{
    public int requestCode;
    public string[] permissions = [];
    public int[] grantResults = [];
}
