namespace Ardo.Platform;

/// <summary>A permission, with the reason that the player is shown.</summary>
public sealed class VyxPermission
{
    public string name = "", description = "";
    public int option;
}
